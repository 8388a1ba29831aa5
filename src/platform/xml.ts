import { getOuterHTML } from 'domutils';
import { Parser, parseDocument } from 'htmlparser2';

export type XmlElement = {
  name: string;
  attributes: Record<string, string>;
  children: XmlElement[];
  /** Writes it as XML text again, with all that it holds. */
  toText(): string;
};

type Node = ReturnType<typeof parseDocument>['children'][number];
type Element = Extract<Node, { attribs: unknown }>;
const isElement = (node: Node): node is Element => 'attribs' in node;

const readElements = (nodes: Node[]): XmlElement[] =>
  nodes.filter(isElement).map((element) => ({
    name: element.name,
    attributes: element.attribs,
    children: readElements(element.children),
    toText: () => getOuterHTML(element, { xmlMode: true, encodeEntities: 'utf8' }),
  }));

/** The outermost elements of a text. */
export const parseXml = (text: string) => readElements(parseDocument(text, { xmlMode: true }).children);

type HtmlListener = {
  open: (name: string, attributes: Record<string, string>) => void;
  text: (text: string) => void;
  close: (name: string) => void;
};

/** Tells what stands in a web text, from its beginning to its end, however deep its elements lie in each other. */
export function readHtml(html: string, { open, text, close }: HtmlListener) {
  const parser = new Parser({ onopentag: open, ontext: text, onclosetag: close });
  parser.end(html);
}
