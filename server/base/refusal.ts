import { EDITED_MEANWHILE } from '../../src/shared/api/types/authoring';

/** What a refusal can tell the app beside its text. */
export const Code = {
  SUCCESS: 10000,
  SIGNED_IN_ELSEWHERE: 10041,
  UNKNOWN_TOKEN: 10042,
  ACCOUNT_DELETED: 10043,
  NO_APPLYMENT: 51350,
  NO_ACCOUNT: 52058,
  IDENTITY_IN_USE: 52070,
  NO_ROLE: 51355,
  /** Somebody among the chosen ones can't be chosen any more. */
  CHOICE_OUTDATED: 51371,
  EDITED_MEANWHILE,
  REFUSED: 50000,
} as const;

/** Ends a call with a text that the user can read. */
export class Refusal extends Error {
  constructor(
    message: string,
    readonly code: number = Code.REFUSED,
    readonly data?: unknown,
  ) {
    super(message);
  }
}

export function refuseIf(isRefused: unknown, message: string, code?: number) {
  if (isRefused) throw new Refusal(message, code);
}
