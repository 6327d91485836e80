import { StyleSheet } from 'react-native';
import { px } from '@/fe-design/px';

export const GREY_BUTTON = 'rgba(224, 224, 224, 1)';

/** The pages around the bound number look alike. */
export const phonePage = StyleSheet.create({
  page: { flex: 1, backgroundColor: 'rgba(250,250,250,1)' },
  caption: { marginTop: px(15), marginHorizontal: px(15), fontSize: px(12), color: 'rgba(158, 158, 158, 1)' },
  card: { margin: px(15), borderRadius: px(10), backgroundColor: 'white' },
  button: { marginTop: px(36), marginHorizontal: px(40) },
});
