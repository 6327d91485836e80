/*
 * Shows the customer service web page under a header, at an address made from the user's profile
 * and `fromInfo`. The page itself doesn't scroll from outside (`isFixed`), so the view around it
 * shrinks by the keyboard's height to keep its lower end in sight.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useEffect, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Header } from '@/components/page/Header';
import { WebPage } from '@/components/page/WebPage';
import { colors } from '@/fe-design/colors';
import type { PageProps } from '@/navigation/types';
import { keyboard } from '@/platform/keyboard';
import { appStore } from '@/services/appStore';
import { globalAtoms } from '@/services/atoms';
import { type ServiceFromInfo, serviceAddress } from '@/services/serviceInfo';

export type Params = { fromInfo: ServiceFromInfo };

/** A talk with a person of customer service, who sees who asks and from where. */
export default function ServiceWebView({ route }: PageProps<Params>) {
  const { fromInfo } = route.params;
  // A profile that changes meanwhile must not begin the talk anew.
  const uri = useMemo(() => serviceAddress(appStore.get(globalAtoms.UserInfo), fromInfo), [fromInfo]);
  const [keyboardHeight, setKeyboardHeight] = useState(0);
  // Bound to focus and not to mounting, since this page can stay mounted beneath another one.
  useFocusEffect(keyboard.letOverlap);
  // What `watch` returns becomes the effect's cleanup. The empty dependency list keeps one
  // subscription for the life of the page.
  useEffect(() => keyboard.watch(({ height }) => setKeyboardHeight(height)), []);

  return (
    <View style={[styles.page, { paddingBottom: keyboardHeight }]}>
      <Header title="人工客服" />
      <WebPage uri={uri} title="人工客服" isFixed style={styles.talk} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.ground },
  talk: { flex: 1 },
});
