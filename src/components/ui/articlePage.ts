/**
 * Pictures are at most as wide as the page, in their own proportions. One that has only a height keeps it. A table that is
 * too wide takes the page's width, and its texts and pictures share the rows, while a cell's own line breaks stay; other
 * tables stay as they were written.
 */
const defaultCss = `
p { font-size: 17px !important; line-height: 32px !important; box-sizing: border-box }
table { width: 99%; margin: 0 auto; border-collapse: collapse;
  font-size: 17px !important; line-height: 32px !important }
thead th { border-collapse: collapse; border: 1px solid #f5f5f5; padding: 3px 0; background: #d3d3d3;
  text-align: center; color: #333333 }
td { border: 1px solid #f5f5f5; padding: 2px }
img { max-width: 100%; object-fit: contain }
img[width], img[style^="width"], img[style*=" width"], img[style*=";width"] { height: auto !important }
table img { max-width: none }
.zel-wide img { max-width: 100% }
.zel-wide { width: 99% !important; table-layout: auto !important }
.zel-wide td { max-width: 50vw }
.zel-wide td:not([style*="pre"]), .zel-wide [style*="nowrap"] { white-space: normal !important }
.zel-wide [style*="space:pre"], .zel-wide [style*="space: pre"] { white-space: pre-wrap !important }`;

/** A tag of an article that tells of its page could lead to another one. This one does nothing, and isn't seen. */
const withoutMeta = (html: string) => html.replace(/<meta\b/gi, '<wbr');

/**
 * The page around an article's HTML. It forbids the scripts of the article, whoever wrote or pasted them; what the app
 * itself lets run in the page isn't touched by that.
 */
export const autoWidthHtmlFN = (html: string, css?: string) => `<!doctype html>
<html lang="zh-Hans">
<head>
<meta http-equiv="Content-Security-Policy" content="script-src 'none'; frame-src 'none'; object-src 'none'; form-action 'none'">
<meta name="viewport" content="initial-scale=1.0, user-scalable=no">
<style>${css || defaultCss}</style>
</head>
<body>${withoutMeta(html)}</body>
</html>`;

/**
 * Runs in a page and tells the app how high its content is, as the text of a whole number: at once, whenever a picture
 * has come or the page changes its size, and a few times more. Where the page ends before its content, the last line
 * fades: there is more.
 *
 * @param fitsWidth The web view draws a page that is too wide smaller, and its height with it.
 * @param viewport How wide the page is to take itself; empty leaves that to the page.
 */
export const AutoHeightPageScript = (fitsWidth: boolean, viewport: string) => `(function () {
  var WRAPPER = 'zel-auto-wrapper';
  var viewport = ${JSON.stringify(viewport)};
  var wrapper, next, isResizing, height = 0, repeats = 0;

  function prepare() {
    var style = document.createElement('style');
    // What can't break is moved sideways within the wrapper. The page itself may not scroll.
    style.textContent = '* { box-sizing: border-box } p { margin-top: 4px; margin-bottom: 4px }' +
      'body { margin: 0; padding: 0; overflow-wrap: break-word }' +
      '#' + WRAPPER + ' { padding-top: 4px; padding-bottom: 4px; overflow-x: auto; overflow-y: hidden }' +
      'html.zel-more::after { content: ""; position: fixed; left: 0; right: 0; bottom: 0; height: 32px;' +
      ' background: linear-gradient(rgba(255, 255, 255, 0), white); pointer-events: none }';
    document.head.appendChild(style);
    // The body itself grows with the web view.
    wrapper = document.getElementById(WRAPPER);
    if (!wrapper) {
      wrapper = document.createElement('div');
      wrapper.id = WRAPPER;
      while (document.body.firstChild) wrapper.appendChild(document.body.firstChild);
      document.body.appendChild(wrapper);
    }
    if (!viewport) return;
    var meta = document.createElement('meta');
    meta.name = 'viewport';
    meta.content = viewport;
    document.head.appendChild(meta);
  }

  function showWhetherMore() {
    var page = document.documentElement;
    page.classList.toggle('zel-more', page.scrollHeight - page.clientHeight - window.scrollY > 8);
  }

  function measure() {
    clearTimeout(next);
    document.querySelectorAll('table').forEach(function (table) {
      if (table.offsetWidth > table.parentNode.offsetWidth) table.classList.add('zel-wide');
    });
    // What can't break would lie over the next cell.
    document.querySelectorAll('.zel-wide td').forEach(function (cell) {
      if (cell.scrollWidth > cell.clientWidth + 1) cell.style.maxWidth = 'none';
    });
    showWhetherMore();
    var scale = ${fitsWidth} && window.visualViewport ? Math.min(visualViewport.scale, 1) : 1;
    var content = (wrapper && wrapper.offsetHeight) || document.documentElement.offsetHeight;
    var measured = Math.trunc(content * scale);
    ReactNativeWebView.postMessage(String(measured));
    repeats = measured === height ? repeats + 1 : 1;
    height = measured;
    if (repeats <= 5) next = setTimeout(measure, repeats * 1000);
  }

  function measureWhenHeard() {
    if (window.ReactNativeWebView && ReactNativeWebView.postMessage) measure();
    else setTimeout(measureWhenHeard, 200);
  }

  try { prepare(); } catch (error) { /* It is measured as it stands. */ }
  addEventListener('load', measureWhenHeard);
  // The window hears only of the end of the page, which may be long after a picture has come.
  document.addEventListener('load', measureWhenHeard, true);
  addEventListener('scroll', showWhetherMore);
  addEventListener('resize', function () {
    if (isResizing) return;
    isResizing = true;
    setTimeout(function () {
      isResizing = false;
      measureWhenHeard();
    }, 66);
  });
  measureWhenHeard();
})()`;
