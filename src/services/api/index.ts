import { baseUrl } from '@/services/config';
import { appGlobals } from '@/services/storage/appGlobals';
import { signInState } from '@/services/storage/signInState';
import { uploadImage, uploadImageToWX } from '@/services/upload';
import { type Endpoint, type EndpointName, endpoints } from '@/shared/api/endpoints';
import type { ApiResult, ReplyOf, RequestOf } from '@/shared/api/types';
import { SUCCESS } from '@/shared/api/types/records';
import { $get, $post, $postJson } from './http';

type Call<Name extends EndpointName> = (
  data?: RequestOf<Name>,
) => Promise<ApiResult<ReplyOf<Name>> | undefined>;
type Catalogue = { [Name in EndpointName]: Call<Name> };

/** Whether the call succeeded; only then its `data` is there. */
export const isOk = <Data>(reply: ApiResult<Data> | undefined): reply is ApiResult<Data> & { data: Data } =>
  reply?.errorCode === SUCCESS;

/** What to tell the user of a call that didn't succeed. */
export const reasonOf = (failed: ApiResult | undefined) => failed?.msg ?? '网络异常，请稍后重试';

const forms = { $get, $post, $postJson };

/** Goes up as a call begins that may change what pages show, and as it ends, also where its answer gets lost. */
export const sentChanges = { count: 0 };

function callOf([form, path, query, { isRToken, timeout, changes = form !== '$get' } = {}]: Endpoint) {
  const takesData = form === '$postJson' || Object.keys(query).length > 0;
  return async (data?: object) => {
    const options = { data: takesData ? data : undefined, custom: { isRToken } };
    const isChange = typeof changes === 'string' ? !!data && changes in data : changes;
    if (isChange) sentChanges.count++;
    const reply = await forms[form](baseUrl + path, options, timeout);
    if (isChange) sentChanges.count++;
    return reply;
  };
}

const plain = Object.fromEntries(
  Object.entries(endpoints).map(([name, endpoint]) => [name, callOf(endpoint)]),
) as unknown as Catalogue;

/** One function for each endpoint. None of them throws: a call that failed resolves to nothing. */
export const apiCatalogue = {
  ...plain,
  login: (data?: RequestOf<'login'>) => plain.login({ ...data, clientType: 'APP' }),
  appleAuthorize: (identityToken: string) => plain.appleAuthorize({ identityToken }),
  appleLogin: (appleId: string) =>
    plain.appleLogin({ appleId, loginType: 'APP_APPLE_LOGIN', clientType: 'APP' }),
  switchToken: (data?: RequestOf<'switchToken'>) => plain.switchToken({ ...data, token: signInState.token }),
  getCity: async () => {
    const reply = await plain.getCity();
    if (isOk(reply) && reply.data) {
      const { longitude, latitude, city } = reply.data;
      appGlobals.defaultLocation = { longitude, latitude, city };
    }
    return reply;
  },
  querySettlementBySubMchid: (data: RequestOf<'querySettlementBySubMchid'>[number]) =>
    plain.querySettlementBySubMchid([data]),
  uploadImage,
  uploadImageToWX,
};
