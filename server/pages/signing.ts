import { readFileSync } from 'node:fs';
import type { Hono } from 'hono';
import { atomically } from '../base/atomic';
import { settings } from '../base/settings';
import { communityOf } from '../base/store';
import { decideApplyment, toSign } from '../rules/merchants';
import { escaped } from './escaped';

const page = readFileSync(new URL('sign.html', import.meta.url), 'utf8');
const withContent = (...parts: string[]) => page.replace('<!--content-->', () => parts.join(''));
const gone = withContent('<h1>链接已失效</h1>', '<p>该签约已完成，或申请状态已改变</p>');

/** Where a merchant's contract with the payment platform is signed, and the letter by which an agent is authorised. */
export function addSigning(app: Hono) {
  app.get('/sign/:key', (c) => {
    const applyment = toSign(c.req.param('key'));
    if (!applyment) return c.html(gone, 404);
    const name = escaped(communityOf(applyment.communityId)?.communityName ?? '');
    const form = '<form method="post"><button>确认签约</button></form>';
    return c.html(withContent(`<h1>${name}</h1>`, '<p>确认后，活动收入将结算至申请中的银行账户</p>', form));
  });
  app.post('/sign/:key', (c) => {
    const applyment = toSign(c.req.param('key'));
    // Whoever has the address can press the button: this page stands in for the real one on a developer's machine.
    if (!applyment || !settings.hasControlCalls) return c.html(gone, 404);
    atomically(() => decideApplyment(applyment.communityId, true, ''));
    return c.html(withContent('<h1>签约成功</h1>', '<p>请回到芬洛查看官V认证结果</p>'));
  });

  const letter = new Uint8Array(readFileSync(new URL('../assets/letter.docx', import.meta.url)));
  app.get('/files/letter.docx', (c) =>
    c.body(letter, 200, {
      'Content-Type': 'application/vnd.openxmlformats-officedocument.wordprocessingml.document',
      'Content-Disposition': `attachment; filename*=UTF-8''${encodeURIComponent('授权函.docx')}`,
    }),
  );
}
