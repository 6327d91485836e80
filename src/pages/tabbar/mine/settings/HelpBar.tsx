/*
 * Draws a bar with a single button that opens `ServiceWebView`, handing over a fixed note and the
 * caller's `fromScene` as its `fromInfo`.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Button } from '@/components/form/Button';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';

/** Leads from the help centre to a person who answers. `fromScene` tells them from which page. */
export function HelpBar({ fromScene }: { fromScene: string }) {
  const navigation = useNavigation();
  // Added to the bar's own padding so that the button clears the system's area at the bottom: an
  // inset of 34 gives px(12) + 34, and an inset of 0 leaves px(12).
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.bar, { paddingBottom: px(12) + bottom }]}>
      <Button
        title="联系客服"
        containerStyle={styles.button}
        onPress={() => navigation.navigate('ServiceWebView', { fromInfo: { note: '来自C端', fromScene } })}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    paddingTop: px(12),
    alignItems: 'center',
    backgroundColor: colors.ground,
    boxShadow: '0 -2px 8px rgba(0, 0, 0, 0.04)',
  },
  button: { width: px(335) },
});
