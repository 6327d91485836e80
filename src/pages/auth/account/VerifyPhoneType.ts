/** What a code confirms. */
export enum VerifyPhoneType {
  CHANGE_PHONE = 0,
  LOGOUT = 1,
}
