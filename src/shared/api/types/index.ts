import type { EndpointName, endpoints } from '../endpoints';
import type { AccountBodies, AccountReplies } from './account';
import type { ActivityBodies, ActivityReplies } from './activity';
import type { ArticlesReplies } from './articles';
import type { AuthoringBodies, AuthoringReplies } from './authoring';
import type { ChatBodies, ChatReplies } from './chat';
import type { CommunityReplies } from './community';
import type { CommunityAdminBodies, CommunityAdminReplies } from './communityAdmin';
import type { HomeReplies } from './home';
import type { MerchantBodies, MerchantReplies } from './merchant';
import type { NoticesBodies, NoticesReplies } from './notices';
import type { OperationsBodies, OperationsReplies } from './operations';
import type { OrdersBodies, OrdersReplies } from './orders';
import type { PlacesReplies } from './places';
import type { PostsBodies, PostsReplies } from './posts';
import type { ReviewsBodies, ReviewsReplies } from './reviews';
import type { UsersReplies } from './users';

export * from './account';
export * from './activity';
export * from './articles';
export * from './authoring';
export * from './chat';
export * from './community';
export * from './communityAdmin';
export * from './home';
export * from './merchant';
export * from './notices';
export * from './operations';
export * from './orders';
export * from './places';
export * from './posts';
export * from './records';
export * from './reviews';
export * from './users';
export type { EndpointName };

interface Replies
  extends AccountReplies,
    ActivityReplies,
    ArticlesReplies,
    AuthoringReplies,
    ChatReplies,
    CommunityReplies,
    CommunityAdminReplies,
    HomeReplies,
    MerchantReplies,
    NoticesReplies,
    OperationsReplies,
    OrdersReplies,
    PlacesReplies,
    PostsReplies,
    ReviewsReplies,
    UsersReplies {}
export interface Bodies
  extends AccountBodies,
    ActivityBodies,
    AuthoringBodies,
    ChatBodies,
    CommunityAdminBodies,
    MerchantBodies,
    NoticesBodies,
    OperationsBodies,
    OrdersBodies,
    PostsBodies,
    ReviewsBodies {}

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

type JsonName = {
  [Name in EndpointName]: (typeof endpoints)[Name][0] extends '$postJson' ? Name : never;
}[EndpointName];

/** Where a function's type is missing, the type check names the function. */
type Complete<Name extends string, Types extends Record<Name, unknown>> = Types;

/** What a function of the catalogue takes. */
export type RequestOf<Name extends EndpointName> = Name extends JsonName
  ? Complete<JsonName, Bodies>[Name]
  : QueryOf<Name>;

/** What stands in `data` of a successful reply. */
export type ReplyOf<Name extends EndpointName> = Complete<EndpointName, Replies>[Name];
