import {
  createNativeStackNavigator,
  type NativeStackNavigationOptions,
} from '@react-navigation/native-stack';
import type { PageParams } from './params';
import { returning } from './returning';
import { screensOf } from './screens';

const Stack = createNativeStackNavigator<PageParams>();

const screens = screensOf([
  'SignIn',
  'AuthCode',
  'PickUser',
  'SignUp',
  'SignUpInfo',
  'SetNewPassword',
  'BindPhone',
  'Privacy',
  'UserAgreement',
]);

export type AuthPage = (typeof screens)[number]['name'];

/** The navigator of somebody who isn't signed in. */
export function AuthStack({ commonStackOptions }: { commonStackOptions: NativeStackNavigationOptions }) {
  return (
    <Stack.Navigator UNSTABLE_router={returning} initialRouteName="SignIn" screenOptions={commonStackOptions}>
      {screens.map((screen) => (
        <Stack.Screen key={screen.name} {...screen} />
      ))}
    </Stack.Navigator>
  );
}
