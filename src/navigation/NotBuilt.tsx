import { StyleSheet, Text, View } from 'react-native';
import { Header } from '@/components/Header';
import type { PageProps } from './types';

/** The parameters of a page that isn't built yet: whatever its callers send. */
export type LaterParams = Record<string, unknown> | undefined;

/** The stand-in for every page that isn't built yet. `grep -rl "NotBuilt as default" src` lists what is missing. */
export function NotBuilt({ route }: PageProps<LaterParams>) {
  return (
    <View style={styles.page}>
      <Header title="" />
      <View style={styles.content}>
        <Text style={styles.title}>这个页面还在建设中</Text>
        <Text style={styles.name}>{route.name}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#F7F7F7' },
  content: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 8 },
  title: { fontSize: 16, color: '#333333' },
  name: { fontSize: 12, color: '#999999' },
});
