/*
 * Turns an HTML string into views and texts. `Flow` parts the parsed nodes into blocks and
 * stretches of inline nodes; `Block` draws an element's box and hands its children back to `Flow`,
 * while `Paragraph` flattens a stretch into runs of text. Letter styles gather on the way down
 * this recursion, whereas box styles go no further than their own element. A tag with no rule here
 * counts as inline, so its words still appear.
 */
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { type HtmlElement, type HtmlNode, parseHtml } from '#/lib/html';
import { size } from '#/platform/windowSize';
import { Text } from './Text';

/** How the elements of a class look; what concerns letters holds for all that lies within. */
export type HtmlClasses = Record<string, TextStyle>;

interface Props {
  html: string;
  /**
   * Keyed by class name; a class that is missing here changes nothing.
   */
  classes?: HtmlClasses;
  /** Of letters that no class speaks for. */
  textStyle?: TextStyle;
  style?: StyleProp<ViewStyle>;
}

/**
 * Shows a text that the server wrote in HTML. Only words are drawn, arranged by the elements below
 * and styled by class: nothing in it can run, load or open anything.
 */
export const Html = ({ html, classes = {}, textStyle = {}, style }: Props) => (
  <View style={style}>
    <Flow nodes={parseHtml(html)} letters={textStyle} classes={classes} />
  </View>
);

/**
 * The line height is rounded before it is scaled: letters of 17 give 23.8, so 24.
 */
const heading = (letters: number): TextStyle => ({
  fontSize: size(letters),
  lineHeight: size(Math.round(letters * 1.4)),
  fontWeight: '600',
});

const looks: Record<string, TextStyle> = {
  b: { fontWeight: '600' },
  strong: { fontWeight: '600' },
  i: { fontStyle: 'italic' },
  em: { fontStyle: 'italic' },
  u: { textDecorationLine: 'underline' },
  s: { textDecorationLine: 'line-through' },
  del: { textDecorationLine: 'line-through' },
  h1: heading(20),
  h2: heading(18),
  h3: heading(17),
  h4: heading(16),
  h5: heading(14),
  h6: heading(14),
  hr: { height: 1, marginVertical: size(12), backgroundColor: 'rgba(0, 0, 0, 0.05)' },
  blockquote: { paddingLeft: size(12) },
};

/** Each stands on lines of its own. */
const blocks = new Set(
  'p div section article header footer h1 h2 h3 h4 h5 h6 ul ol li blockquote hr table tr'.split(
    ' ',
  ),
);
/**
 * An inline element with a block anywhere inside counts as a block too, since a paragraph flattens
 * its content: `<span><p>…</p></span>` becomes a box with a paragraph in it.
 */
const isBlock = (node: HtmlNode): node is HtmlElement =>
  typeof node !== 'string' && (blocks.has(node.tag) || node.children.some(isBlock));

/**
 * Tested against the start of a style key, with case: `color` and `fontSize` match,
 * `backgroundColor` does not and so stays with the box.
 */
const aboutLetters = /^(color|font|lineHeight|letterSpacing|text)/;

/** What an element's tag and classes say, about its letters and about its box. */
function styleOf({ tag, classNames }: HtmlElement, classes: HtmlClasses) {
  // Later sources win: a class overrides the look of the tag, and a later class an earlier one.
  // `Object.assign` skips the undefined that an unknown tag or class yields.
  const all = Object.assign({}, looks[tag], ...classNames.map((name) => classes[name]));
  const pick = (letters: boolean) =>
    Object.fromEntries(Object.entries(all).filter(([key]) => aboutLetters.test(key) === letters));
  return { letters: pick(true) as TextStyle, box: pick(false) as ViewStyle };
}

interface FlowProps {
  nodes: HtmlNode[];
  letters: TextStyle;
  classes: HtmlClasses;
}

/** Blocks below each other, and the words between them as paragraphs. */
function Flow({ nodes, ...rest }: FlowProps) {
  const parts: (HtmlElement | HtmlNode[])[] = [];
  // Neighbouring inline nodes join the array at the end of `parts`, and a block closes it.
  // `前<div>…</div>后` gives an array, an element and another array; without the joining, each bold
  // word would stand on a line of its own.
  for (const node of nodes) {
    const last = parts.at(-1);
    if (isBlock(node)) parts.push(node);
    else if (Array.isArray(last)) last.push(node);
    else parts.push([node]);
  }
  return parts.map((part, index) =>
    Array.isArray(part) ? (
      <Paragraph key={index} nodes={part} {...rest} />
    ) : (
      <Block key={index} element={part} {...rest} />
    ),
  );
}

function Block({ element, letters, classes }: Omit<FlowProps, 'nodes'> & { element: HtmlElement }) {
  const own = styleOf(element, classes);
  // The element's own letters come last, so they override what it inherits.
  const inner = { letters: { ...letters, ...own.letters }, classes };
  const { tag, children } = element;

  if (tag === 'ul' || tag === 'ol') {
    // Text directly within the list is dropped. Blanks between the items would otherwise take a
    // bullet or a number.
    const items = children.filter((child) => typeof child !== 'string');
    return (
      <View style={own.box}>
        {items.map((item, index) => (
          <View key={index} style={styles.item}>
            <Text style={inner.letters}>{tag === 'ol' ? `${index + 1}.` : '•'}</Text>
            <View style={styles.grow}>
              <Block element={item} {...inner} />
            </View>
          </View>
        ))}
      </View>
    );
  }
  // In a row each child gets a view of its own that may shrink. An inline child's box styles are
  // set on that view, because `Paragraph` takes letters only; a block child sets its own in
  // `Block`, and setting them here as well would double its margins.
  if (own.box.flexDirection === 'row') {
    return (
      <View style={own.box}>
        {children.map((child, index) => (
          <View
            key={index}
            style={[
              styles.shrink,
              typeof child !== 'string' && !isBlock(child) && styleOf(child, classes).box,
            ]}
          >
            <Flow nodes={[child]} {...inner} />
          </View>
        ))}
      </View>
    );
  }
  return (
    <View style={own.box}>
      <Flow nodes={children} {...inner} />
    </View>
  );
}

interface Run {
  text: string;
  letters?: TextStyle;
}

function Paragraph({ nodes, letters, classes }: FlowProps) {
  const runs = withoutLooseBlanks(runsOf(nodes, classes));
  // Blanks between two blocks end up here with no runs and must not take up a line.
  if (!runs.length) return null;
  return (
    <Text style={letters}>
      {runs.map((run, index) => (
        <Text key={index} style={run.letters}>
          {run.text}
        </Text>
      ))}
    </Text>
  );
}

/**
 * These letters hold only what inline elements add; the paragraph's own come from the `Text`
 * around the runs. A `br` becomes a run of exactly '\n', which `withoutLooseBlanks` looks for.
 */
const runsOf = (nodes: HtmlNode[], classes: HtmlClasses, letters?: TextStyle): Run[] =>
  nodes.flatMap((node) => {
    if (typeof node === 'string') return { text: node, letters };
    if (node.tag === 'br') return { text: '\n' };
    return runsOf(node.children, classes, { ...letters, ...styleOf(node, classes).letters });
  });

/** Blanks count between words only, and a last line break starts no line. */
function withoutLooseBlanks(runs: Run[]) {
  const kept: Run[] = [];
  for (const { text, letters } of runs) {
    const before = kept.at(-1);
    // A blank before a line break goes, and the next line drops one at the start or after another
    // blank or break, even across runs. Just one blank is removed at each place.
    if (text === '\n' && before) before.text = before.text.replace(/ $/, '');
    const fresh = !before || /[ \n]$/.test(before.text) ? text.replace(/^ /, '') : text;
    if (fresh) kept.push({ text: fresh, letters });
  }
  // A break that stands alone becomes a blank, so that `<p><br></p>` keeps its height. Otherwise
  // one blank or break is cut from the end: `一<br>二<br>` leaves 一, a break and 二, and the emptied
  // last run is filtered out.
  const last = kept.at(-1);
  if (last)
    last.text = last.text === '\n' && kept.length === 1 ? ' ' : last.text.replace(/[ \n]$/, '');
  return kept.filter(({ text }) => text);
}

const styles = StyleSheet.create({
  item: { flexDirection: 'row', gap: size(6) },
  grow: { flex: 1 },
  shrink: { flexShrink: 1 },
});
