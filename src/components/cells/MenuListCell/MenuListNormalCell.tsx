/*
 * Lays out a title on the left and, on the right, what renderCustom returns or else the value or
 * placeholder with its arrows. hasText chooses between value and placeholder, and Row makes the
 * whole a button whenever onClick is given, whether or not an arrow is shown.
 */
import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Arrow, RequiredStar, Row } from './parts';
import type { NormalCellProps } from './types';

/**
 * Compares case by case instead of by truthiness, so a value of 0 is shown as "0" and not taken
 * for missing.
 */
const hasText = (value?: string | number) => value !== undefined && value !== null && value !== '';

/** A row with a title and a value, or "未填写" while it has none. */
export const MenuListNormalCell = memo(function MenuListNormalCell({
  title,
  titleStyle,
  style,
  value,
  valueStyle,
  required = false,
  isLink,
  isLinkLittle,
  iconSize,
  onClick,
  renderCustom,
  placeholder = '未填写',
  placeholderStyle,
  showBorder,
  textProps,
}: NormalCellProps) {
  // The border comes after the caller's style and so wins over it. isLink and isLinkLittle are
  // tested separately; iconSize applies to either, with 16 and 10 as their fallbacks.
  return (
    <Row title={title} onPress={onClick} style={[styles.row, style, showBorder && styles.border]}>
      <View>
        {required && <RequiredStar />}
        <Text style={[styles.title, titleStyle]}>{title}</Text>
      </View>
      {renderCustom ? (
        renderCustom()
      ) : (
        <View style={styles.right}>
          {hasText(value) ? (
            <Text numberOfLines={textProps?.numberOfLines ?? 1} style={[styles.value, valueStyle]}>
              {value}
            </Text>
          ) : (
            <Text style={[styles.placeholder, placeholderStyle]}>{placeholder}</Text>
          )}
          {isLink && <Arrow size={iconSize ?? 16} />}
          {isLinkLittle && <Arrow size={iconSize ?? 10} gap={px(3)} isLittle />}
        </View>
      )}
    </Row>
  );
});

const styles = StyleSheet.create({
  row: {
    marginHorizontal: px(13),
    paddingVertical: px(17),
    paddingHorizontal: px(2),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  border: { borderBottomWidth: StyleSheet.hairlineWidth, borderColor: colors.line },
  title: textStyles.body,
  right: { flexShrink: 1, flexDirection: 'row', alignItems: 'center' },
  value: { flexShrink: 1, maxWidth: px(180), fontSize: px(14), color: colors.textMuted },
  placeholder: { fontSize: px(14), color: colors.textHint },
});
