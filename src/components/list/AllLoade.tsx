import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { px } from '@/fe-design/px';

/** The end of a list whose pages are all loaded. */
export function AllLoadeContainer() {
  return (
    <View style={styles.box}>
      <Text style={styles.text}>- 没有更多了 -</Text>
    </View>
  );
}

export const AllLoade = memo(AllLoadeContainer);

const styles = StyleSheet.create({
  box: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  text: { color: '#D4D4D4', fontSize: px(12), textAlign: 'center' },
});
