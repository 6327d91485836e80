import { useAtom } from 'jotai';
import { Pressable, StyleSheet, Text } from 'react-native';
import { LoadingDots } from '@/components/list/LottieLoading';
import { useActionSheet } from '@/components/overlays/useActionSheet';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useToast } from '@/fe-design/toast/useToast';
import { apiCatalogue, isOk, reasonOf } from '@/services/api';
import { globalAtoms, STATUS } from '@/services/atoms';

/** Tells that the user's post is being reviewed, and lets the user take it back. */
export function ReviewStatusBar({ top }: { top: number }) {
  const [{ inReview, postId }, setReview] = useAtom(globalAtoms.dynamicReviewAtom);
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
    <Pressable role="button" style={[styles.bar, { top }]} onPress={ask}>
      <LoadingDots size={px(18)} />
      <Text style={styles.text}>正在发布...</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    right: 0,
    left: 0,
    height: px(36),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: px(8),
    backgroundColor: colors.brandTint,
  },
  text: { fontSize: px(13), color: colors.brand },
});
