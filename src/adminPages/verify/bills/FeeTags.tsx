import { StyleSheet, Text } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { FeeMode } from '@/shared/api/types';

const names: Record<number, string> = {
  [FeeMode.PAID]: '付费活动',
  [FeeMode.DEPOSIT]: '防鸽活动',
  [FeeMode.CONDITIONAL]: '防鸽活动',
};

/** Why an activity takes money, and whether it has several sessions. */
export const FeeTags = ({
  activityCategory,
  isMultiple,
}: {
  activityCategory: number;
  isMultiple: boolean;
}) => (
  <>
    {[names[activityCategory], isMultiple && '多场次'].map(
      (name) =>
        name && (
          <Text key={name} style={styles.tag}>
            {name}
          </Text>
        ),
    )}
  </>
);

const styles = StyleSheet.create({
  tag: {
    flexShrink: 0,
    paddingVertical: px(2),
    paddingHorizontal: px(6),
    borderRadius: px(4),
    overflow: 'hidden',
    backgroundColor: colors.brandTint,
    fontSize: px(11),
    color: colors.brand,
  },
});
