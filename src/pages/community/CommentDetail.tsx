import { useRef } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { ActivityCell, ActivityCellType } from '@/components/cells/ActivityCell';
import { Comment } from '@/components/cells/Comment';
import { LoadFailed } from '@/components/list/LoadFailed';
import { useLeaveQuestion } from '@/components/overlays/useLeaveQuestion';
import { FootBar, FootButton } from '@/components/page/FootBar';
import { Header } from '@/components/page/Header';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import type { PageProps } from '@/navigation/types';
import { useMouseScroll } from '@/platform/mouseScroll';
import type { ActivityListItem } from '@/shared/api/types';
import { SubmitComment, SubmitReply } from './reviews/SubmitComment';
import { useReview } from './reviews/useReview';

export type Params = { commentId: number; updateList?: () => void };

const Pill = ({ title, onPress }: { title: string; onPress: () => void }) => (
  <Pressable role="button" style={styles.pill} onPress={onPress}>
    <Text style={styles.pillText}>{title}</Text>
  </Pressable>
);

/** One's review of an activity: written here, read, added to or taken back. */
export default function CommentDetail({ route }: PageProps<Params>) {
  const page = useRef<ScrollView>(null);
  useMouseScroll(page);
  const { review, hasFailed, retry, isReplying, ...actions } = useReview(route.params);
  const isWritten = !!review?.commentStatus;
  const { leave } = useLeaveQuestion(actions.canSubmit && (!isWritten || isReplying), false);

  const form = isReplying ? (
    <SubmitReply handleReplyContent={actions.setReply} />
  ) : (
    <SubmitComment
      handleCommentStar={actions.setStars}
      handleCommentStr={actions.setText}
      pictures={actions.pictures}
    />
  );
  const submit = (
    <FootButton
      title="提交"
      disabled={!actions.canSubmit}
      look={actions.canSubmit ? 'full' : 'grey'}
      onPress={() => void (isReplying ? actions.submitReply() : actions.submit())}
    />
  );
  return (
    <View style={styles.page}>
      <Header title="活动评价" goBack={leave} />
      <ScrollView ref={page} keyboardShouldPersistTaps="handled">
        <View style={styles.activity}>
          {hasFailed ? (
            <LoadFailed onRetry={() => void retry()} />
          ) : (
            <ActivityCell
              type={ActivityCellType.IN_ORDER}
              activityInfo={review as ActivityListItem | undefined}
              toActivity={() => {}}
            />
          )}
        </View>
        {isWritten && !isReplying ? <Comment item={review} /> : form}
      </ScrollView>
      <FootBar style={styles.bar}>
        {!isWritten || isReplying ? (
          submit
        ) : review.replyStatus ? (
          <Pill title="删除追评" onPress={() => void actions.removeReply()} />
        ) : (
          <>
            <Pill title="删除评价" onPress={() => void actions.remove()} />
            <Pill title="追评" onPress={actions.beginReply} />
          </>
        )}
      </FootBar>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.groundBox },
  activity: { padding: px(15), backgroundColor: colors.ground },
  bar: { justifyContent: 'flex-end', gap: px(10) },
  pill: {
    height: px(32),
    paddingHorizontal: px(18),
    justifyContent: 'center',
    borderWidth: px(1),
    borderColor: colors.line,
    borderRadius: px(16),
  },
  pillText: { fontSize: px(13), color: colors.textSoft },
});
