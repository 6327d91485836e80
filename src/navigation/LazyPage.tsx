import { type ComponentType, useEffect, useState } from 'react';
import { Pressable, StyleSheet, Text } from 'react-native';
import { Fallback } from '@/components/Fallback';
import type { PageProps } from './types';

export type PageLoader<Params> = () => Promise<{ default: ComponentType<PageProps<Params>> }>;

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
    if (loadedPages.has(load)) return;
    let isOpen = true;
    void loadPage(load)
      .catch(() => {})
      .then(() => isOpen && setEndedAttempt(attempt));
    return () => {
      isOpen = false;
    };
  }, [load, attempt]);

  if (Page) return <Page {...props} />;
  if (endedAttempt !== attempt) return <Fallback />;
  return (
    <Pressable accessibilityRole="button" style={styles.failed} onPress={() => setAttempt(attempt + 1)}>
      <Text style={styles.text}>页面加载失败，点击重试</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  failed: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: '#F7F7F7' },
  text: { fontSize: 15, color: '#666666' },
});
