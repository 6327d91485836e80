/*
 * Draws the frame that system and room notices share: the time, then a card with a title of one
 * line and whatever body the caller passes as children.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import type { SysNotify } from '@/shared/api/types';

/** A notice with its time above it. */
export const NoticeCard = ({ notice, children }: { notice: SysNotify; children: ReactNode }) => (
  <View style={styles.row}>
    <Text style={styles.time}>{notice.createTimeStr}</Text>
    <View style={styles.card}>
      <Text numberOfLines={1} style={styles.title}>
        {notice.messageTitle}
      </Text>
      <View style={styles.body}>{children}</View>
    </View>
  </View>
);

/**
 * The line height matters to RoomNotice, which lays a picture of px(20) over the start of the
 * first line; the two sizes have to change together.
 */
export const noticeText = { fontSize: px(13), lineHeight: px(20), color: '#4C4C4C' } as const;

/**
 * The title gets its height from its line height alone, and the body's top border is the line
 * between the two.
 */
const styles = StyleSheet.create({
  row: { paddingHorizontal: px(15), paddingBottom: px(5) },
  time: { ...textStyles.tiny, paddingVertical: px(8), lineHeight: px(15), textAlign: 'center' },
  card: { paddingHorizontal: px(15), borderRadius: px(10), backgroundColor: colors.ground },
  title: { ...textStyles.strong, lineHeight: px(44) },
  body: { paddingVertical: px(12), borderTopWidth: StyleSheet.hairlineWidth, borderColor: colors.line },
});
