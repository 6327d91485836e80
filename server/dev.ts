import { monitorEventLoopDelay } from 'node:perf_hooks';
import type { Context, Hono } from 'hono';
import type { ApplymentState } from '../src/shared/api/types';
import { addFault, clearFaults, type Fault } from './base/faults';
import { clearOutbox, outbox, post } from './base/outbox';
import { makeToken, openSignIn } from './base/sessions';
import { closeConnections, type Frame, push } from './base/socket';
import { setTables, tables } from './base/store';
import type { Due } from './base/tables';
import { hold, letTimePass, releaseAll } from './base/timers';
import { MINUTE_MS } from './base/times';
import { absolute } from './base/urls';
import { decideVideo } from './rules/chat';
import { appleIdentities, nextAnswers, weChatIdentities } from './rules/identities';
import { decideApplyment, decideCard } from './rules/merchants';
import { insure, payWith } from './rules/orders';
import { decideRealName } from './rules/people';
import { decidePost } from './rules/posts';
import { seed } from './seed';
import { addActivities, addFans, addMessages, addParticipants, addToCommunity } from './seed/crowd';

/**
 * What is reviewed. All but videos pass by themselves after a while, unless that is held. Merchants and bank cards are
 * found by their community.
 */
const reviews = {
  realName: decideRealName,
  post: decidePost,
  video: decideVideo,
  applyment: decideApplyment,
  bankCard: decideCard,
};

/** How long other work kept this program from answering, since that was asked last. */
const stops = monitorEventLoopDelay({ resolution: 1 });

/** Calls by which tests and the app's stand-ins play the outside world. */
export function addControlCalls(app: Hono) {
  // A foreign page can't send this header: the answer to its preflight doesn't allow it.
  const guard = (handle: (body: never, c: Context) => unknown) => async (c: Context) => {
    if (c.req.header('x-fenlo-dev') !== '1') return c.notFound();
    // Many need no body.
    const body = c.req.method === 'POST' ? JSON.parse((await c.req.text()) || '{}') : undefined;
    const reply = handle(body as never, c);
    return c.json((reply === undefined ? {} : reply) as object);
  };

  app.post(
    '/_dev/reset',
    guard(() => {
      closeConnections();
      clearFaults();
      clearOutbox();
      releaseAll();
      Object.assign(nextAnswers, {
        wechat: 'union-w1',
        apple: 'apple-a1',
        pay: 'success',
        insurance: 'success',
      });
      setTables(seed());
    }),
  );
  app.post(
    '/_dev/fill',
    guard(
      ({
        city,
        count,
        messages = 0,
        communityId,
        sessions,
        activityId,
        fansOf,
      }: {
        count: number;
        city?: string;
        messages?: number;
        communityId?: number;
        sessions?: number;
        activityId?: number;
        fansOf?: number;
      }) => {
        if (city) addActivities(city, count);
        if (communityId) addToCommunity(communityId, count, sessions);
        if (activityId) addParticipants(activityId, count);
        if (fansOf) addFans(fansOf, count);
        addMessages(messages);
      },
    ),
  );
  app.post(
    '/_dev/load',
    guard(() => {
      stops.enable();
      const longestStopMs = stops.max / 1e6;
      stops.reset();
      return { bytes: process.memoryUsage().rss, longestStopMs };
    }),
  );
  app.post(
    '/_dev/age',
    guard(({ minutes = 0 }: { minutes?: number }) => letTimePass(minutes * MINUTE_MS)),
  );
  app.post(
    '/_dev/review',
    guard(
      ({
        kind,
        id,
        pass,
        reason,
        state,
      }: {
        kind: keyof typeof reviews;
        id: number;
        pass: boolean;
        /** Several reasons stand on lines of their own. */
        reason?: string;
        /** Leads a merchant's application to this state, whatever comes next by itself. */
        state?: ApplymentState;
      }) => reviews[kind](id, pass, reason ?? '', state),
    ),
  );
  app.post(
    '/_dev/hold',
    guard(({ kind, on }: { kind: Due['kind']; on: boolean }) => hold(kind, on)),
  );
  app.post(
    '/_dev/next',
    guard(({ kind, answer }: { kind: keyof typeof nextAnswers; answer: string }) => {
      nextAnswers[kind] = answer;
    }),
  );
  app.get(
    '/_dev/identity',
    guard((_, c) => {
      if (c.req.query('kind') === 'apple')
        return appleIdentities.find(({ appleId }) => appleId === nextAnswers.apple) ?? null;
      const identity = weChatIdentities.find(({ unionId }) => unionId === nextAnswers.wechat);
      return identity ? { ...identity, headImgUrl: absolute(identity.headImgUrl) } : null;
    }),
  );
  app.post(
    '/_dev/pay',
    guard(({ prepayid, result = nextAnswers.pay }: { prepayid: string; result?: string }) => {
      if (result === 'success') payWith(prepayid);
      return { result };
    }),
  );
  app.post(
    '/_dev/insurance',
    // The insurer finds the order in the address with which its mini program was opened.
    guard(({ path }: { path: string }) => {
      const { Remark } = JSON.parse(/&oinfo=(.*)&Source=/.exec(path)?.[1] ?? '{}');
      insure(JSON.parse(Remark).joinGroupId, nextAnswers.insurance === 'success');
    }),
  );
  app.post(
    '/_dev/share',
    guard((shared: object) => post(outbox.shares, shared)),
  );
  app.post(
    '/_dev/frame',
    guard(({ userId, communityId, frame }: { userId: number; communityId?: number; frame: Frame }) =>
      push({ userId, communityId }, () => frame),
    ),
  );
  app.post(
    '/_dev/token',
    guard(({ userId, communityId, lifeMs }: { userId: number; communityId?: number; lifeMs?: number }) => {
      const known = tables.signIns.where({ userId }).findLast((signIn) => !signIn.end);
      const { token, tokenActivityTimeout } = makeToken(known ?? openSignIn(userId), communityId, lifeMs);
      return { token, tokenActivityTimeout };
    }),
  );
  app.post(
    '/_dev/fault',
    guard((fault: Fault) => addFault(fault)),
  );
  app.get(
    '/_dev/outbox',
    guard((_, c) => {
      const { phone, userId } = c.req.query();
      return {
        sms: outbox.sms.filter((sms) => !phone || sms.phone === phone),
        pushes: outbox.pushes.filter((sent) => !userId || sent.userId === Number(userId)),
        shares: outbox.shares,
      };
    }),
  );
}
