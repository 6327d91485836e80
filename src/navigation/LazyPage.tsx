import { type ComponentType, useEffect, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Fallback } from '@/components/page/Fallback';
import { colors } from '@/fe-design/colors';
import { ErrorBoundary } from '@/fe-design/ErrorBoundary';
import { px } from '@/fe-design/px';
import type { Navigation, PageProps } from './types';

export type PageModule<Params> = { default: ComponentType<PageProps<Params>> };
export type PageLoader<Params> = () => Promise<PageModule<Params>>;

// biome-ignore lint/suspicious/noExplicitAny: a page's parameters are checked where it is opened.
type AnyParams = any;
type AnyLoader = PageLoader<AnyParams>;

const loadedPages = new Map<AnyLoader, ComponentType<PageProps<AnyParams>>>();

export async function loadPage(load: AnyLoader) {
  const module = await load();
  loadedPages.set(load, module.default);
}

/** A page that couldn't be loaded or drawn. Its own header, with the way back, is part of what is missing. */
const FailedPage = ({ navigation, onRetry }: { navigation: Navigation; onRetry: () => void }) => (
  <View style={styles.failed}>
    <Pressable role="button" style={styles.retry} onPress={onRetry}>
      <Text style={styles.text}>页面加载失败，点击重试</Text>
    </Pressable>
    {navigation.canGoBack() && (
      <Pressable role="button" style={styles.back} onPress={navigation.goBack}>
        <Text style={styles.text}>返回</Text>
      </Pressable>
    )}
  </View>
);

/** A page whose code is loaded when it is first opened. One that failed can be tried again. */
export function LazyPage({ load, ...props }: PageProps<AnyParams> & { load: AnyLoader }) {
  const [attempt, setAttempt] = useState(0);
  const [endedAttempt, setEndedAttempt] = useState(-1);
  const Page = loadedPages.get(load);

  useEffect(() => {
    if (Page) return;
    let isOpen = true;
    void loadPage(load)
      .catch(() => {})
      .then(() => isOpen && setEndedAttempt(attempt));
    return () => {
      isOpen = false;
    };
  }, [Page, load, attempt]);

  const { navigation } = props;
  if (Page)
    return (
      <ErrorBoundary fallback={(retry) => <FailedPage navigation={navigation} onRetry={retry} />}>
        <Page {...props} />
      </ErrorBoundary>
    );
  if (endedAttempt !== attempt) return <Fallback />;
  return <FailedPage navigation={navigation} onRetry={() => setAttempt(attempt + 1)} />;
}

const styles = StyleSheet.create({
  failed: { flex: 1, backgroundColor: colors.groundBox },
  retry: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  back: { alignItems: 'center', padding: px(24) },
  text: { fontSize: px(15), color: colors.textSoft },
});
