import { expect, it } from 'vitest';
import { safeHtml } from './safeHtml';

it.each([
  ['<p style="text-align: center">你好<br></p>', '<p style="text-align: center">你好<br></p>'],
  ['<img src="/picture/a.png" onerror="alert(1)">', '<img src="/picture/a.png">'],
  ['<a href="javascript:alert(1)">看</a>', '<a>看</a>'],
  ['<p>好<script>alert("</p>")</script></p>', '<p>好</p>'],
  ['<SCRIPT src=x>', ''],
  ['<scr<script></script>ipt>alert(1)', 'alert(1)'],
  ['<scr<!-- x -->ipt>alert(1)<!-- a > b -->', 'alert(1)'],
  ['1 < 2 > 0', '1 &lt; 2 &gt; 0'],
  ['<p style="background:url(//evil.example)">x</p>', '<p>x</p>'],
])('%s', (written, kept) => expect(safeHtml(written)).toBe(kept));
