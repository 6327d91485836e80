import { type ReactNode, useEffect } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { Container } from '@/components/page/Container';
import { Header } from '@/components/page/Header';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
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

/** A document to read. */
export function LegalPage({ title, children, route }: Props) {
  // The page is unmounted only when it leaves the stack, whichever way that happens.
  // biome-ignore lint/correctness/useExhaustiveDependencies: the function that counts came with the page.
  useEffect(() => () => route.params?.onGoback?.(), []);

  return (
    <Container backgroundColor={colors.ground}>
      <Header title={title} />
      <ScrollView contentContainerStyle={styles.document}>{children}</ScrollView>
    </Container>
  );
}

const styles = StyleSheet.create({
  document: { marginTop: px(11), paddingHorizontal: px(20), paddingBottom: px(31) },
});
