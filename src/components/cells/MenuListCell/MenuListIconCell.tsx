/*
 * Lays out a row with icon and title on the left and, on the right, either what renderCustom
 * returns or the value with its star and arrow. Row decides whether the whole is a button, by
 * whether it gets an onPress. Sizes stay in design points until px converts them, here for the
 * leading icon and inside Arrow for the arrow.
 */
import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Icon } from '@/icons/Icon';
import { Arrow, RequiredStar, Row } from './parts';
import type { IconCellProps } from './types';

/** A row led by an icon. It can be pressed only as a link. */
export const MenuListIconCell = memo(function MenuListIconCell({
  icon,
  size = 16,
  title,
  titleStyle,
  style,
  value,
  valueStyle,
  required = false,
  isLink,
  onClick,
  renderCustom,
}: IconCellProps) {
  // An onClick without isLink is dropped, so the row stays a plain view. The star is drawn only
  // beside a value, and a value of 0 or '' draws neither.
  return (
    <Row title={title} onPress={isLink ? onClick : undefined} style={[styles.row, style]}>
      <View style={styles.side}>
        <Icon name={icon} size={px(size)} />
        <Text numberOfLines={1} style={[styles.title, titleStyle]}>
          {title}
        </Text>
      </View>
      {renderCustom ? (
        renderCustom()
      ) : (
        <View style={[styles.side, styles.right]}>
          {!!value && (
            <View style={styles.right}>
              {required && <RequiredStar />}
              <Text numberOfLines={1} style={[styles.value, valueStyle]}>
                {value}
              </Text>
            </View>
          )}
          {isLink && <Arrow size={16} />}
        </View>
      )}
    </Row>
  );
});

const styles = StyleSheet.create({
  row: {
    width: '100%',
    paddingVertical: px(18),
    paddingLeft: px(15),
    paddingRight: px(12),
    backgroundColor: colors.ground,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  side: { flexDirection: 'row', alignItems: 'center' },
  right: { flexShrink: 1 },
  title: { ...textStyles.body, width: px(100), marginLeft: px(10) },
  value: { fontSize: px(12), lineHeight: px(18), color: colors.textHint },
});
