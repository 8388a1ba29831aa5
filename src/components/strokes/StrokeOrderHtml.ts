import { AppColors } from '#/common/theme';
import { siteLink } from '#/common/utils/urls';
import { strokeLibrary } from '#/platform/strokeLibrary';
import { colors } from './colors';

/** The folder of the site that holds the strokes, a file for each character. It is a copy of this package. */
const STROKES = '/hanzi-writer-data/';
/** The same files, for when the site doesn't answer. */
const PUBLIC_COPY = 'https://cdn.jsdelivr.net/npm/hanzi-writer-data@2.0.1/';

/** What a page says when it can't get the strokes just now. */
export const NO_STROKES = 'nostrokes';
/** What it says when nobody has drawn this character. All else that it says is about the writing. */
export const UNKNOWN_CHARACTER = 'unknowncharacter';

/** A value as a page's script writes it: nothing in it can end the text or the script. */
const inScript = (value: unknown) =>
  JSON.stringify(value).replace(
    /[<\u2028\u2029]/g,
    (sign) => `\\u${sign.charCodeAt(0).toString(16).padStart(4, '0')}`,
  );

type Page = {
  /** The side of the square, which shrinks in a narrower or lower place. */
  size: number;
  isCentered?: boolean;
  /** For the stroke library. */
  options: object;
  /** Says with `writer` what the page does. */
  script: string;
};

/** A square with its guide lines, in which one character is drawn. */
const buildPage = ({ size, isCentered = false, options, script }: Page) => `<!doctype html>
<html lang="en">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<style>
html, body { height: 100%; margin: 0 }
body { display: flex; justify-content: center; align-items: ${isCentered ? 'center' : 'flex-start'} }
svg { box-sizing: border-box; width: min(${size}px, 100vw, 100vh); height: auto; border: 1px solid ${colors.grid};
  touch-action: none; user-select: none; -webkit-user-select: none }
.lines { fill: none; stroke: ${colors.grid}; stroke-dasharray: 7 5 }
#waiting { fill: none; stroke: ${AppColors.accent}; stroke-width: 3; opacity: 0 }
</style>
<script>
// Android 7 may come with a web view that can't read what follows: the page would stay empty.
try { Function('({...{}})'); }
catch (error) { ReactNativeWebView.postMessage('${UNKNOWN_CHARACTER}'); }
</script>
<script>${strokeLibrary}</script>
</head>
<body>
<svg id="grid" viewBox="0 0 ${size} ${size}">
<path class="lines" d="M0 0L${size} ${size}M${size} 0L0 ${size}M${size / 2} 0V${size}M0 ${size / 2}H${size}"/>
<g id="waiting" transform="translate(${size / 2} ${size / 2})">
<path d="M0 -14A14 14 0 0 1 14 0"><animateTransform attributeName="transform" type="rotate"
  from="0" to="360" dur="1s" repeatCount="indefinite"/></path>
<set attributeName="opacity" to="1" begin="0.2s"/>
</g>
</svg>
<script>
const character = %char%;
const tell = (message) => ReactNativeWebView.postMessage(message);

const get = (folder) => new Promise((resolve, reject) => {
  fetch(folder + encodeURIComponent(character) + '.json').then(resolve, reject);
  setTimeout(reject, 10000);
});
const strokes = get(${inScript(siteLink(STROKES))})
  .catch(() => get('${PUBLIC_COPY}'))
  .then((answer) => answer.ok ? answer.text().then(JSON.parse) : Promise.reject(answer.status));
// Not every site says 404 for a missing file: some forbid it, others send their start page.
// On iPhones answer.json() would fail with an error that is no SyntaxError.
const isMissing = (reason) =>
  reason instanceof SyntaxError || (reason >= 400 && reason < 500 && reason !== 408 && reason !== 429);
strokes.then(
  () => document.getElementById('waiting').remove(),
  (reason) => {
    console.log('No strokes for', character, reason);
    tell(isMissing(reason) ? '${UNKNOWN_CHARACTER}' : '${NO_STROKES}');
  },
);

const writer = HanziWriter.create('grid', character, {
  width: ${size},
  height: ${size},
  charDataLoader: () => strokes,
  onLoadCharDataError() {},
  ...${inScript(options)},
});
// A stroke that leaves the page, or is broken off by the system, ends all the same.
const grid = document.getElementById('grid');
grid.addEventListener('pointerdown', ({ pointerId }) => grid.setPointerCapture(pointerId));
grid.addEventListener('lostpointercapture', () => document.dispatchEvent(new Event('mouseup')));
const quiz = () => writer.quiz({
  onMistake: () => tell('fail'),
  onCorrectStroke: () => tell('correct'),
  onComplete: () => tell('complete'),
});
/** What the app may ask for. It happens once the strokes are there. */
const hear = (requests) => addEventListener('message', ({ data }) => strokes.then(requests[data], () => {}));
${script}
</script>
</body>
</html>`;

/**
 * The web pages that draw one character. Each has a place for it, which `putCharacter` fills. `StrokePage` shows them.
 *
 * While the learner writes, they say "fail" after a wrong stroke, "correct" after a right one, and "complete" at the end.
 */
export const StrokeOrderHtml = {
  /** Shows the character. It can be asked to "animate" it, and for a "quiz", which judges how it is written. */
  getWritingBoardHtml: () =>
    buildPage({
      size: 300,
      options: {
        padding: 5,
        strokeColor: colors.stroke,
        outlineColor: colors.outline,
        drawingColor: colors.pen,
        drawingWidth: 36,
        highlightColor: colors.hint,
        highlightCompleteColor: colors.right,
      },
      script: `hear({ animate: () => writer.animateCharacter(), quiz });`,
    }),

  /** The quiz begins at once, and again after each animation, whose end is told as "playend". */
  getPOLA1BaseHtml: (size: number) =>
    buildPage({
      size,
      isCentered: true,
      options: {
        padding: 5,
        showCharacter: false,
        strokeColor: colors.right,
        outlineColor: colors.outline,
        drawingColor: colors.pen,
        drawingWidth: 36,
        highlightColor: colors.hintAtOnce,
        showHintAfterMisses: 1,
        highlightOnComplete: false,
      },
      script: `
let animations = 0;
const animate = () => {
  const own = ++animations;
  writer.animateCharacter({
    onComplete() {
      // Another one has taken its place.
      if (own !== animations) return;
      quiz();
      tell('playend');
    },
  });
};
hear({ animate, quiz });
strokes.then(quiz, () => {});`,
    }),

  /** Draws the character again and again. */
  getBottomPopExplanationBaseHtml: () =>
    buildPage({
      size: 120,
      options: { padding: 8, strokeColor: colors.stroke, outlineColor: colors.outline },
      script: `strokes.then(() => writer.loopCharacterAnimation(), () => {});`,
    }),

  /** The page with the first character of a text, which may come from anywhere. */
  putCharacter(page: string, text: string) {
    const [character = ''] = text;
    return page.replace('%char%', () => inScript(character));
  },
};
