import type { ComponentType } from 'react';

export interface AppleAuthorization {
  /** Whether Apple vouches for the user now; else the state it named. */
  isAuthorized: boolean;
  state: number | string;
  identityToken?: string;
}

export interface AppleSignIn {
  /** The system's own button, which must take the tap; it fills its parent. */
  AppleButton: ComponentType<{ onPress: () => void }>;
  isAvailable(): Promise<boolean>;
  /** Asks for name and e-mail; rejects when the user cancels. */
  authorize(): Promise<AppleAuthorization>;
}
