/*
 * Stacks a title line and any content in a dark, padded block. The line spreads its two ends
 * apart, so side sits opposite the title; without side the title stands alone. Recommendations
 * puts its button there.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { title16Style } from './styles';

interface Props {
  title: string;
  /** At the end of the title's line. */
  side?: ReactNode;
  children?: ReactNode;
}

/** One section of an activity's page, under its title. */
export const Section = ({ title, side, children }: Props) => (
  <View style={styles.section}>
    <View style={styles.titleLine}>
      <Text style={title16Style}>{title}</Text>
      {side}
    </View>
    {children}
  </View>
);

const styles = StyleSheet.create({
  section: { marginTop: px(8), padding: px(20), backgroundColor: colors.groundDark },
  titleLine: {
    marginBottom: px(14),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
});
