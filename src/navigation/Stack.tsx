/*
 * Reads two atoms with useAtomValue, so a change in either redraws this component and can swap the
 * whole navigator; the three branches share one options object.
 */
import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import { useAtomValue } from 'jotai';
import { globalAtoms } from '@/services/atoms';
import { UserType } from '@/services/storage/signInState';
import { AdminStack } from './AdminStack';
import { AuthStack } from './AuthStack';
import { MainStack } from './MainStack';

const commonStackOptions: NativeStackNavigationOptions = { headerTitleAlign: 'center', gestureEnabled: true };

/** The root navigator: sign-in, business side or user side. */
export function Stack() {
  const isSignedIn = useAtomValue(globalAtoms.signedInAtom);
  const userType = useAtomValue(globalAtoms.UserType);
  // Sign-in is checked first, so the stored user type counts for nothing while signed out.
  if (!isSignedIn) return <AuthStack commonStackOptions={commonStackOptions} />;
  if (userType === UserType.MANAGE) return <AdminStack commonStackOptions={commonStackOptions} />;
  return <MainStack commonStackOptions={commonStackOptions} />;
}
