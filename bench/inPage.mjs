// What the measured pages do before their bundle runs. Each function is written into a page as text.

/** Fills the app's store in the browser, then opens the page to measure. */
export function prepare(records, next) {
  const request = indexedDB.open('app', 1);
  request.onupgradeneeded = () => request.result.createObjectStore('texts');
  request.onsuccess = () => {
    const transaction = request.result.transaction('texts', 'readwrite');
    for (const { key, value } of records) transaction.objectStore('texts').put(value, key);
    transaction.oncomplete = () => {
      request.result.close();
      setTimeout(() => location.replace(next), 200);
    };
  };
}

/** Tells how long it took until a finger could meet what it looks for. */
export function awaitTouchable(selector) {
  const isTouchable = (element) => {
    const { x, y, width, height } = element.getBoundingClientRect();
    return element.contains(document.elementFromPoint(x + width / 2, y + height / 2));
  };
  const look = () => {
    if ([...document.querySelectorAll(selector)].some(isTouchable)) globalThis.tell(performance.now());
    else setTimeout(look);
  };
  look();
}

/**
 * Tells how many KB of the browser's script had run when the element was there. A module counts whole once it has been
 * evaluated, by the length of its code. Phones run the same modules, but for the toolkit's and vendors' own.
 */
export function countEvaluated(selector) {
  let define;
  let evaluated = 0;
  Object.defineProperty(globalThis, '__d', {
    get: () => define,
    set: (original) => {
      define = (factory, ...others) => {
        const run = (...parameters) => {
          evaluated += String(factory).length;
          return factory(...parameters);
        };
        original(run, ...others);
      };
    },
  });
  const look = () => {
    if (document.querySelector(selector)) globalThis.tell(evaluated / 1024);
    else setTimeout(look);
  };
  look();
}
