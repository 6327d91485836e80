/*
 * Draws one insurance as a row, with a marked title and the introduction on the left and a small
 * picture on the right that opens a preview when pressed. What it shows comes from the entry
 * passed in, with the title put together by insuranceTitle. The component is memoised, so a redraw
 * of the parent with the same entry object is skipped.
 */
import { memo } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Image } from '@/components/media/Image';
import { usePreviewImages } from '@/components/media/usePreviewImages';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import type { InsuranceVO } from '@/shared/api/types';
import { insuranceTitle } from '../record/insurance';

/** The insurance that participants are offered. */
export const InsuranceView = memo(function InsuranceView({
  insuranceVOList,
}: {
  /**
   * One entry, not a list. It is compared by reference, so a changed entry has to be a new object
   * to be drawn.
   */
  insuranceVOList: InsuranceVO;
}) {
  // The one image serves twice: cropped to a small square here, and as the sole picture of the
  // preview, hence index 0 there.
  const { insuranceIntroduce, insuranceIntroduceImg } = insuranceVOList;
  const { previewImagesShow } = usePreviewImages();
  return (
    <View style={styles.row}>
      <View style={styles.texts}>
        <View style={styles.heading}>
          <Text style={styles.mark}>荐</Text>
          <Text style={styles.title}>{insuranceTitle(insuranceVOList)}</Text>
        </View>
        <Text style={styles.introduction}>{insuranceIntroduce}</Text>
      </View>
      <Pressable
        role="button"
        aria-label="查看详情"
        style={styles.details}
        onPress={() => previewImagesShow({ images: [{ uri: insuranceIntroduceImg }], imageIndex: 0 })}
      >
        <Image source={{ uri: insuranceIntroduceImg }} resizeMode="cover" style={styles.picture} />
        <Text style={styles.link}>查看详情</Text>
      </Pressable>
    </View>
  );
});

/**
 * The texts take the width that the picture leaves, and the title may shrink beside its mark.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: px(12) },
  texts: { flex: 1, gap: px(4) },
  heading: { flexDirection: 'row', alignItems: 'center', gap: px(6) },
  mark: {
    paddingHorizontal: px(3),
    borderRadius: px(3),
    overflow: 'hidden',
    fontSize: px(10),
    lineHeight: px(15),
    color: colors.textOnDark,
    backgroundColor: colors.brand,
  },
  title: { ...textStyles.bodySmall, flexShrink: 1 },
  introduction: { ...textStyles.tiny, lineHeight: px(16) },
  details: { alignItems: 'center', gap: px(4) },
  picture: { width: px(35), height: px(35), borderRadius: px(4) },
  link: { fontSize: px(11), color: colors.brand },
});
