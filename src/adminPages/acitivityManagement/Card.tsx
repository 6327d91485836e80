import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';

interface Props {
  /** Stands behind a short orange bar. */
  title?: string;
  /** At the right of the title. */
  note?: ReactNode;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** A white card of an activity's management. */
export const Card = ({ title, note, style, children }: Props) => (
  <View style={[styles.card, style]}>
    {title !== undefined && (
      <View style={styles.head}>
        <View style={styles.mark} />
        <Text numberOfLines={1} style={styles.title}>
          {title}
        </Text>
        {note}
      </View>
    )}
    {children}
  </View>
);

const styles = StyleSheet.create({
  card: { padding: px(15), borderRadius: px(10), backgroundColor: colors.ground },
  head: { flexDirection: 'row', alignItems: 'center', gap: px(8) },
  mark: { width: px(3), height: px(14), borderRadius: px(2), backgroundColor: colors.brand },
  title: { ...textStyles.heading, flex: 1 },
});
