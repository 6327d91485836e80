import { StyleSheet } from 'react-native';
import { px } from '@/fe-design/px';

/** Of the lists in the sheet. */
export const listStyles = StyleSheet.create({
  list: { flex: 1, backgroundColor: '#FFF' },
  empty: { justifyContent: 'flex-start', paddingTop: px(60) },
});
