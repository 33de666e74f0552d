export interface HtmlElement {
  tag: string;
  classNames: string[];
  children: HtmlNode[];
}
/** Texts have their entities resolved and their blanks drawn together, as a browser shows them. */
export type HtmlNode = string | HtmlElement;

/** What lies in these is not for reading. */
const hidden = new Set(
  'script style title template iframe object embed svg math video audio canvas select textarea'.split(
    ' ',
  ),
);
/** These hold nothing and have no end. */
const lone = new Set('br hr img input link meta source wbr col embed'.split(' '));
/** One of these ends another one that is still open. */
const closing = new Set(['p', 'li']);

const token =
  /<!--[\s\S]*?(?:-->|$)|<(\/?)([a-z][\w-]*)((?:"[^"]*"|'[^']*'|[^'"<>])*)>|<[!?/a-z][^<>]*>?|[^<]+|</gi;
const classAttribute = /\sclass\s*=\s*(?:"([^"]*)"|'([^']*)'|([^\s"'>]+))/i;

/**
 * Reads the server's HTML into plain records: names, classes and texts. Every other attribute is
 * left behind, and so is everything that could run or load something.
 */
export function parseHtml(html: string): HtmlNode[] {
  const root: HtmlElement = { tag: '', classNames: [], children: [] };
  const open = [root];
  const innermost = () => open.at(-1) ?? root;
  token.lastIndex = 0;

  for (let found = token.exec(html); found; found = token.exec(html)) {
    const [all, slash, name, attributes = ''] = found;
    if (!name) {
      if (!/^<[!?/a-z]/i.test(all)) innermost().children.push(readText(all));
      continue;
    }
    const tag = name.toLowerCase();
    if (slash) {
      const at = open.findLastIndex((element) => element.tag === tag);
      if (at > 0) open.length = at;
    } else if (hidden.has(tag)) {
      token.lastIndex = endOf(tag, html, token.lastIndex);
    } else {
      if (closing.has(tag) && innermost().tag === tag) open.pop();
      const [, double, single, bare] = classAttribute.exec(attributes) ?? [];
      const classNames = (double ?? single ?? bare ?? '').split(/\s+/).filter(Boolean);
      const element = { tag, classNames, children: [] };
      innermost().children.push(element);
      if (!lone.has(tag)) open.push(element);
    }
  }
  return root.children;
}

function endOf(tag: string, html: string, from: number) {
  if (lone.has(tag)) return from;
  const end = new RegExp(`</${tag}\\b[^>]*>`, 'gi');
  end.lastIndex = from;
  return end.exec(html) ? end.lastIndex : html.length;
}

const entities: Record<string, string> = {
  amp: '&',
  lt: '<',
  gt: '>',
  quot: '"',
  apos: "'",
  nbsp: '\u00A0',
  ensp: '\u2002',
  emsp: '\u2003',
  middot: '·',
  bull: '•',
  hellip: '…',
  mdash: '—',
  ndash: '–',
  ldquo: '“',
  rdquo: '”',
  lsquo: '‘',
  rsquo: '’',
  times: '×',
  deg: '°',
  copy: '©',
  reg: '®',
};

const readText = (text: string) =>
  text
    .replace(/[ \t\r\n\f]+/g, ' ')
    .replace(/&(?:#x([\da-f]+)|#(\d+)|([a-z]+));/gi, (all, hex, decimal, name) => {
      if (name) return entities[name] ?? all;
      const code = hex ? Number.parseInt(hex, 16) : Number(decimal);
      return code <= 0x10ffff ? String.fromCodePoint(code) : '\uFFFD';
    });
