import { type ReactNode, useEffect } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { px } from '@/fe-design/px';
import { Icon } from '@/icons/Icon';
import type { PageProps } from '@/navigation/types';

export type LegalPageParams =
  | {
      /** Called once, when the page closes. */
      onGoback?: () => void;
      hideConfirmButton?: boolean;
    }
  | undefined;

interface Props extends PageProps<LegalPageParams> {
  title: string;
  children: ReactNode;
}

/** A document to read, under a header of its own. */
export function LegalPage({ title, children, navigation, route }: Props) {
  // The page is unmounted only when it leaves the stack, whichever way that happens.
  // biome-ignore lint/correctness/useExhaustiveDependencies: the function that counts came with the page.
  useEffect(() => () => route.params?.onGoback?.(), []);

  return (
    <SafeAreaView style={styles.page}>
      <View style={styles.header}>
        <View style={styles.side}>
          <Pressable
            role="button"
            aria-label="返回"
            hitSlop={10}
            style={styles.back}
            onPress={() => navigation.canGoBack() && navigation.goBack()}
          >
            <Icon name="$signUpBack" size={20} />
          </Pressable>
        </View>
        <Text role="heading" numberOfLines={1} style={styles.title}>
          {title}
        </Text>
        <View style={styles.side} />
      </View>
      <ScrollView contentContainerStyle={styles.document}>{children}</ScrollView>
    </SafeAreaView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: 'white' },
  header: { margin: px(10), flexDirection: 'row', alignItems: 'center' },
  side: { flex: 1 },
  back: { alignSelf: 'flex-start' },
  title: { flex: 1, fontSize: 18, fontWeight: 'bold', color: 'black', textAlign: 'center' },
  document: { marginTop: px(11), paddingHorizontal: px(20), paddingBottom: px(31) },
});
