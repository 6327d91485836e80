import type { EndpointName, endpoints } from '../endpoints';
import type { AccountBodies, AccountReplies } from './account';
import type { ChatBodies, ChatReplies } from './chat';
import type { HomeReplies } from './home';

export * from './account';
export * from './chat';
export * from './home';
export * from './records';
export type { EndpointName };

interface Replies extends AccountReplies, ChatReplies, HomeReplies {}
interface Bodies extends AccountBodies, ChatBodies {}

/** Data of an endpoint whose pages aren't built yet. */
export type Later = unknown;

type Widen<Sample> = Sample extends string
  ? string
  : Sample extends number
    ? number
    : Sample extends boolean
      ? boolean
      : Sample extends readonly (infer Item)[]
        ? Widen<Item>[]
        : never;

type QueryOf<Name extends EndpointName> = {
  -readonly [Field in keyof (typeof endpoints)[Name][2]]?: Widen<(typeof endpoints)[Name][2][Field]> | null;
};

/** What a function of the catalogue takes. */
export type RequestOf<Name extends EndpointName> = Name extends keyof Bodies
  ? Bodies[Name]
  : (typeof endpoints)[Name][0] extends '$postJson'
    ? Later
    : QueryOf<Name>;

/** What stands in `data` of a successful reply. */
export type ReplyOf<Name extends EndpointName> = Name extends keyof Replies ? Replies[Name] : Later;
