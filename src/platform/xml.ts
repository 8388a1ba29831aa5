import { getOuterHTML } from 'domutils';
import { parseDocument } from 'htmlparser2';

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
