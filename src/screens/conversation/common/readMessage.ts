import { toServerUrl } from '#/common/utils/urls';
import { readHtml } from '#/platform/xml';
import { EmojiHelper } from './EmojiHelper';
import { honestLink, isOwnAddress } from './sites';

/** What stands in a message: a text, which may lead somewhere, or a picture of the service's that is no emoji. */
export type Piece = { text: string; link?: string } | { picture: string };

const BLOCKS = 'blockquote dd div dt figcaption h1 h2 h3 h4 h5 h6 hr li p pre section td th'.split(' ');
const INLINE = 'a b br em font i img ol rp rt ruby span strike strong sub sup u ul wbr'.split(' ');
/** Comes along when somebody pastes from Word, a table or a web page into the school's own pages. */
const PASTED =
  'col|colgroup|dl|figure|google-sheets-html-origin|table|tbody|tfoot|thead|tr|(?:[movw]|st1):[\\w-]+';
/** None that somebody may type to stand for something, such as <S> or <code>. */
const TAGS = [...BLOCKS, ...INLINE, PASTED].join('|');

/** What is typed travels as it is: in "a<b" and "R&D" nothing of the sort begins. */
const NO_TAG = new RegExp(
  `<(?!!--[^<>]*-->|/?(?:${TAGS})(?:\\s+[\\w:-]+=(?:"[^"]*"|'[^']*'|[^\\s"'<>]+))*\\s*/?>)`,
  'gi',
);
const NO_ENTITY = /&(?!#?\w+;)/g;

/** A quote, a backslash or a sign behind a "#" right after its site may lead browsers and iPhones to another one. */
const isWebAddress = (address = '') => /^https?:\/\/[^"\\/?#]*(?:[/?][^"\\]*|#[\w/?=&-]*)?$/i.test(address);

const shownBy = ({ alt = '', src }: Record<string, string>) =>
  /^:\w+:$/.test(alt) || alt === '' ? EmojiHelper.readPicture(src) : alt;

export function readMessage(html: string): Piece[] {
  const pieces: Piece[] = [];
  let link: string | undefined;
  /** A new line begins with whatever comes next, if anything does. */
  let isNewLine = false;
  const addText = (text: string, to = link) => {
    const last = pieces.at(-1);
    const added = isNewLine && last && !('picture' in last) ? `\n${text.trimStart()}` : text;
    isNewLine = false;
    if (last && 'text' in last && last.link === to) last.text += added;
    else pieces.push({ text: added, ...(to && { link: to }) });
  };
  readHtml(html.replace(NO_ENTITY, '&amp;').replace(NO_TAG, '&lt;'), {
    open(name, attributes) {
      if (BLOCKS.includes(name)) isNewLine = true;
      else if (name === 'br') addText('\n');
      else if (name === 'a') link = isWebAddress(attributes.href) ? attributes.href : undefined;
      else if (name === 'img') {
        const emoji = shownBy(attributes);
        const source = toServerUrl(attributes.src || '-');
        if (attributes.class?.includes('emojione') || EmojiHelper.readPicture(attributes.src))
          addText(emoji ?? '');
        else if (isWebAddress(source) && isOwnAddress(source)) pieces.push({ picture: source });
        else if (isWebAddress(source)) {
          isNewLine = true;
          addText(source, source);
          isNewLine = true;
        }
      }
    },
    text(text) {
      if (!isNewLine || text.trim()) addText(text);
    },
    close(name) {
      if (BLOCKS.includes(name)) isNewLine = true;
      if (name === 'a') link = undefined;
    },
  });
  return pieces.map((piece) =>
    'text' in piece && piece.link ? { ...piece, link: honestLink(piece.text, piece.link) } : piece,
  );
}

/** The message as somebody would type it. */
export const textOf = (html: string) =>
  readMessage(html)
    .map((piece) => ('text' in piece ? piece.text : ''))
    .join('')
    .trim();
