import { expect, it } from 'vitest';
import { parseHtml, picturesOf } from './parseHtml';

it.each([
  [
    'signs that have a name',
    '&ldquo;你好&rdquo; &amp; 再见&hellip;&unknown;',
    [{ type: 'text', runs: [{ text: '“你好” & 再见…&unknown;' }] }],
  ],
  [
    'styles within styles',
    '<p style="text-align: center">一<strong>二<em>三</em></strong></p>',
    [
      {
        type: 'text',
        align: 'center',
        runs: [{ text: '一' }, { text: '二', isBold: true }, { text: '三', isBold: true, isItalic: true }],
      },
    ],
  ],
  [
    'lists',
    '<ol><li>甲</li><li>乙</li></ol><ul><li>丙</li></ul>',
    [
      { type: 'text', bullet: '1.', runs: [{ text: '甲' }] },
      { type: 'text', bullet: '2.', runs: [{ text: '乙' }] },
      { type: 'text', bullet: '•', runs: [{ text: '丙' }] },
    ],
  ],
  [
    'pictures between texts',
    '<p>前<img src="https://a.example/1.png" onerror="alert(1)">后</p>',
    [
      { type: 'text', runs: [{ text: '前' }] },
      { type: 'picture', uri: 'https://a.example/1.png' },
      { type: 'text', runs: [{ text: '后' }] },
    ],
  ],
  [
    'nothing that could run',
    '<script>alert(1)</script><a href="javascript:alert(1)">点我</a><iframe src="https://evil.example"></iframe>',
    [{ type: 'text', runs: [{ text: '点我' }] }],
  ],
  [
    'the paragraphs of a list, and no comment',
    '<ul><li><p>甲</p><p>乙</p></li></ul><!-- a > b --><p>丙</p>',
    [
      { type: 'text', bullet: '•', runs: [{ text: '甲' }] },
      { type: 'text', runs: [{ text: '乙' }] },
      { type: 'text', runs: [{ text: '丙' }] },
    ],
  ],
  ['nothing of empty paragraphs', '<p><br></p><p> </p>', []],
])('draws %s', (_name, html, blocks) => expect(parseHtml(html)).toEqual(blocks));

it('finds the pictures in their order, however their address is written', () =>
  expect(picturesOf('<IMG SRC=a.png><p><img alt="x" src=\'b.png\'><img src="">')).toEqual([
    'a.png',
    'b.png',
  ]));
