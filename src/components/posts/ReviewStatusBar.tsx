import { useAtom } from 'jotai';
import { Pressable, StyleSheet, Text } from 'react-native';
import { LoadingDots } from '@/components/list/LottieLoading';
import { useActionSheet } from '@/components/overlays/useActionSheet';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useToast } from '@/fe-design/toast/useToast';
import { apiCatalogue, isOk, reasonOf } from '@/services/api';
import { type globalAtoms, STATUS } from '@/services/atoms';

interface Props {
  /** The atom of the side that has published the post. */
  review: typeof globalAtoms.dynamicReviewAtom;
}

/** Tells that a post is being reviewed, and lets its author take it back. */
export function ReviewStatusBar({ review }: Props) {
  const [{ inReview, postId }, setReview] = useAtom(review);
  const { actionSheetShow, actionSheetHide } = useActionSheet();
  const { toast } = useToast();
  if (!inReview) return null;

  const cancel = async () => {
    actionSheetHide();
    setReview({ inReview: false, result: STATUS.REJECTED });
    if (!postId) return;
    const reply = await apiCatalogue.cancelPublishPost({ postId });
    toast(isOk(reply) ? '已取消发布' : reasonOf(reply));
  };
  const ask = () =>
    actionSheetShow({
      actionItems: [{ id: 1, label: '取消发布', onPress: () => void cancel() }],
      actionTextColor: colors.text,
      onCancel: actionSheetHide,
    });
  return (
    <Pressable role="button" style={styles.bar} onPress={ask}>
      <LoadingDots size={px(18)} />
      <Text style={styles.text}>正在发布...</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  bar: {
    height: px(42),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: px(8),
    backgroundColor: '#FCEFE1',
  },
  text: { fontSize: px(13), fontWeight: 'bold', color: colors.brand },
});
