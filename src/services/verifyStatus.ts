/** Where a person's real-name verification stands: the values of `certifiedStatus`. */
export const VerifyStatus = { NONE: 0, VERIFYING: 1, FAILURE: 2, SUCCESS: 3 } as const;
