// What the measured pages do before their bundle runs. Each function is written into a page as text.

/** Fills the app's databases in the browser, then opens the page to measure. */
export function prepare({ texts, files }, next) {
  const fill = (name, store, options, put) =>
    new Promise((done) => {
      const request = indexedDB.open(name, 1);
      request.onupgradeneeded = () => request.result.createObjectStore(store, options);
      request.onsuccess = () => {
        const transaction = request.result.transaction(store, 'readwrite');
        put(transaction.objectStore(store));
        transaction.oncomplete = () => done(request.result.close());
      };
    });
  const putTexts = (store) => {
    for (const { key, value } of texts) store.put(value, key);
  };
  const putFiles = (store) => {
    for (const { path, isFolder } of files) store.put({ path, blob: isFolder ? null : new Blob(['{}']) });
  };
  Promise.all([
    fill('app', 'texts', {}, putTexts),
    fill('files', 'files', { keyPath: 'path' }, putFiles),
  ]).then(() => setTimeout(() => location.replace(next), 200));
}

/** The other way round: what the databases hold, without the content of files. */
export async function readDevice() {
  const answer = (request) =>
    new Promise((done) => {
      request.onsuccess = () => done(request.result);
    });
  const open = async (name, store) =>
    (await answer(indexedDB.open(name, 1))).transaction(store).objectStore(store);
  const texts = await open('app', 'texts');
  const keys = answer(texts.getAllKeys());
  const values = await answer(texts.getAll());
  const files = await answer((await open('files', 'files')).getAll());
  return {
    texts: (await keys).map((key, i) => ({ key, value: values[i] })),
    files: files.map(({ path, blob }) => ({ path, isFolder: blob === null })),
  };
}

/** Marks when a finger can meet what it looks for. It looks after each change only: looking takes time, too. */
export function awaitTouchable(selector) {
  performance.mark('begin', { startTime: 0 });
  const isTouchable = (element) => {
    const { x, y, width, height } = element.getBoundingClientRect();
    return element.contains(document.elementFromPoint(x + width / 2, y + height / 2));
  };
  const observer = new MutationObserver(() => {
    if (![...document.querySelectorAll(selector)].some(isTouchable)) return;
    observer.disconnect();
    performance.mark('end');
    globalThis.tell(true);
  });
  observer.observe(document, { subtree: true, childList: true, attributes: true });
}

/**
 * Tells how many KB of the browser's scripts had run when the element was there. A module counts whole once it has been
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

/** Marks the next tap, and when it has been painted that this element is there. `painted` tells the end. */
export function watchTap(selector) {
  const end = (done) => {
    const { port1, port2 } = new MessageChannel();
    port1.onmessage = () => done(performance.mark('end'));
    port2.postMessage(0);
  };
  globalThis.painted = new Promise((done) => {
    const begin = ({ timeStamp }) => {
      performance.mark('begin', { startTime: timeStamp });
      const observer = new MutationObserver(() => {
        if (!document.querySelector(selector)) return;
        observer.disconnect();
        requestAnimationFrame(() => end(done));
      });
      observer.observe(document, { subtree: true, childList: true, attributes: true, characterData: true });
    };
    addEventListener('pointerup', begin, { once: true, capture: true });
  });
}
