import { ErrorCode } from '../../src/shared/api/types/records';

/** Ends a call with a text that the user can read. */
export class Refusal extends Error {
  constructor(
    message: string,
    readonly code: number = ErrorCode.REFUSED,
    readonly data?: unknown,
  ) {
    super(message);
  }
}

export function refuseIf(isRefused: unknown, message: string, code?: number) {
  if (isRefused) throw new Refusal(message, code);
}
