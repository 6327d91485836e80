import { type ComponentType, useEffect, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Fallback } from '@/components/page/Fallback';
import type { PageProps } from './types';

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

/** A page whose code is loaded when it is first opened. A load that failed can be tried again. */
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

  if (Page) return <Page {...props} />;
  if (endedAttempt !== attempt) return <Fallback />;
  return (
    <View style={styles.failed}>
      <Pressable role="button" style={styles.retry} onPress={() => setAttempt(attempt + 1)}>
        <Text style={styles.text}>页面加载失败，点击重试</Text>
      </Pressable>
      {props.navigation.canGoBack() && (
        // The page's own header, with the way back, is part of what is missing.
        <Pressable role="button" style={styles.back} onPress={props.navigation.goBack}>
          <Text style={styles.text}>返回</Text>
        </Pressable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  failed: { flex: 1, backgroundColor: '#F7F7F7' },
  retry: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  back: { alignItems: 'center', padding: 24 },
  text: { fontSize: 15, color: '#666666' },
});
