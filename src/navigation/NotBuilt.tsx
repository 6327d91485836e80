import { useAtom } from 'jotai';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/form/Button';
import { Header, HeaderType } from '@/components/page/Header';
import { colors } from '@/fe-design/colors';
import { globalAtoms } from '@/services/atoms';
import { UserType } from '@/services/storage/signInState';
import type { PageProps } from './types';

/** The parameters of a page that isn't built yet: whatever its callers send. */
export type LaterParams = Record<string, unknown> | undefined;

/** The stand-in for every page that isn't built yet. */
export function NotBuilt({ navigation, route }: PageProps<LaterParams>) {
  const [userType, setUserType] = useAtom(globalAtoms.UserType);
  const hasWayBack = navigation.canGoBack();
  return (
    <View style={styles.page}>
      <Header title="" type={hasWayBack ? HeaderType.NORMAL : HeaderType.HIDEBACK} />
      <View style={styles.content}>
        <Text style={styles.title}>这个页面还在建设中</Text>
        <Text style={styles.name}>{route.name}</Text>
        {!hasWayBack && userType === UserType.MANAGE && (
          // Else whoever changes over to the business side could not return.
          <Button
            title="返回用户身份"
            containerStyle={styles.button}
            onPress={() => void setUserType(UserType.USER)}
          />
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.groundBox },
  content: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 8 },
  title: { fontSize: 16, color: colors.text },
  name: { fontSize: 12, color: colors.textMuted },
  button: { width: 200, marginTop: 24 },
});
