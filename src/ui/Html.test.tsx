/*
 * Draws small pieces of HTML and looks at the resulting document: the words of each paragraph, the
 * absence of links, pictures and handlers, and the computed styles. A paragraph is found as a
 * `div` with `dir=auto`; the styled runs inside it only add to its `textContent`.
 */
import { expect, it } from 'vitest';
import { Html } from './Html';
import { setUpDrawing, shown } from './testing';

const draw = setUpDrawing();
/** The paragraphs, one line each. */
const lines = () =>
  [...document.querySelectorAll('div[dir=auto]')].map(({ textContent }) => textContent);

it.each([
  ['<p>一</p>\n  <p>二 <b>三</b>  四</p>', ['一', '二 三 四']],
  ['前<div>中<p>内</p></div>后', ['前', '中', '内', '后']],
  ['一<br/>二<br>', ['一\n二']],
  ['<p>一</p><p><br></p><p></p><p>二</p>', ['一', ' ', '二']],
  ['<ul><li>甲<li>乙</ul><ol><li>丙</li></ol>', ['•', '甲', '•', '乙', '1.', '丙']],
  [
    'a &lt;b&gt; &amp;lt; &#20320;&#x597D; &#9999999999; &nope;&nbsp;',
    ['a <b> &lt; 你好 \uFFFD &nope;\u00A0'],
  ],
  ['1 < 2 <3', ['1 < 2 <3']],
  ['<span title="a > b">好</span></b></div>的<!-- <b>x</b> -->', ['好的']],
  ['一<b 二="<i>三</i>', ['一三']],
  ['<script>alert("</b>")</script >甲<style>p{}</style><svg><text>x</text></svg>乙', ['甲乙']],
  ['甲<script>alert(1)', ['甲']],
  ['', []],
])('shows the words of %s', (html, words) => {
  draw(<Html html={html} />);
  expect(lines()).toEqual(words);
});

it('loads, links and runs nothing', () => {
  draw(
    <Html html='<a href="javascript:x" onclick="x" class="k">去</a><img src="/x" onerror="x"><b onclick="x" style="color:red">看</b>' />,
  );
  expect(shown()).toBe('去看');
  expect(document.querySelector('a,img,script,[onclick],[onerror],[href]')).toBeNull();
});

it('styles letters for all that lies within a class, and the box for its element alone', () => {
  const classes = {
    item: { flexDirection: 'row', color: '#ff0000' },
    label: { marginRight: 8 },
    strong: { color: '#0000ff' },
  } as const;
  draw(
    <Html
      classes={classes}
      html='<div class="item other"><span class="label">一</span><span>二<i class=strong>三</i></span></div>'
    />,
  );
  const [label, text] = document.querySelectorAll('div[dir=auto]');
  const colour = (element: Element) => getComputedStyle(element).color;
  // The label names no colour, so this red has come down from `item`.
  expect(colour(label!)).toMatch(/255, 0, 0/);
  expect([...text!.children].map(colour).at(-1)).toMatch(/0, 0, 255/);
  // A paragraph's margin sits on the view around it, hence the parent.
  const margin = (element: Element) => getComputedStyle(element.parentElement!).marginRight;
  expect([margin(label!), margin(text!)]).toEqual(['8px', '0px']);
});
