import { AppColors } from '#/common/theme';

const HORN = encodeURIComponent(
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24" fill="none" stroke="${AppColors.ground.warning}" stroke-width="2" stroke-linejoin="round"><path d="M3 10v4h4l9 5V5l-9 5zM19 9a4 4 0 0 1 0 6M7 14l1.500 5h2.500l-1-4"/></svg>`,
);

/** Nothing that people write may run here: only what the app itself puts into the page does. */
export const chatPage = `<!doctype html>
<html lang="zh-Hans">
<head>
<meta http-equiv="Content-Security-Policy" content="script-src 'none'">
<meta name="viewport" content="width=device-width, initial-scale=1.0, user-scalable=no">
<style>
body { margin: 0; padding: 10px 15px; font-size: 14px; line-height: 20px; color: ${AppColors.textPrimary};
  overflow-wrap: anywhere; -webkit-text-size-adjust: none }
.tip_div, .msg_div { margin-bottom: 9px }
.tip_msg { color: ${AppColors.textQuiet} }
.tip_notice { padding: 9px 12px 9px 38px; border-radius: 10px; white-space: pre-wrap;
  background: #fff5dc url("data:image/svg+xml,${HORN}") 12px 10px / 18px no-repeat }
.msg_div > div { padding: 0 !important; background: none !important }
.msg_div > div > div, .tip_msg > div > div { min-width: 0; margin-top: 2px !important; font-size: 14px !important }
.user_a { flex: none; margin-right: 8px; text-decoration: none }
div > .user_a:only-child, .user_a:has(> span) { margin-right: 4px }
.user_a > span { font-size: 14px !important; font-weight: 600; color: ${AppColors.textPrimary} !important }
.user_icon { width: 24px; height: 24px; border-radius: 4px; object-fit: cover; background: ${AppColors.avatar} }
</style>
</head>
<body></body>
</html>`;

/**
 * Runs in the page: shows what the app sends, and tells of touched links. The page keeps as many lines as the store.
 */
export const chatPageScript = (maxLines: number) => `(function () {
  var post = function (report) { ReactNativeWebView.postMessage(JSON.stringify(report)); };
  var chat_view = window.chat_view = {
    init: function () { document.body.textContent = ''; },
    addHtml: function (html) {
      var line = document.createElement('div');
      line.innerHTML = html;
      document.body.appendChild(line);
      if (document.body.children.length > ${maxLines}) document.body.firstElementChild.remove();
    },
    scrollToEnd: function () { scrollTo(0, document.documentElement.scrollHeight); },
    queryHeight: function () { post({ new_height: document.body.scrollHeight }); }
  };
  var hear = function (event) {
    var action;
    try { action = JSON.parse(event.data); } catch (error) { return; }
    var data = action.data || {};
    if (action.type === 'INIT' || action.type === 'CLEAR') chat_view.init();
    if (action.type === 'ADD_HTML') chat_view.addHtml(data.html, data.time);
    if (action.type === 'SCROLL_END') chat_view.scrollToEnd();
    if (action.type === 'QUERY_HEIGHT') chat_view.queryHeight();
  };
  addEventListener('message', hear);
  document.addEventListener('click', function (event) {
    var link = event.target.closest('a[href]');
    if (!link) return;
    event.preventDefault();
    post({ type: 'click', x: event.clientX, y: event.clientY, url: link.getAttribute('href') });
  });
})()`;
