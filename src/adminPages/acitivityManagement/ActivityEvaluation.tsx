/*
 * Shows the reviews that useReviews loads, below the options for sorting and score, and lets the
 * community answer one or take its answer back. The button of a card deletes the reply if there is
 * one; otherwise it opens the input bar at the bottom. That one bar serves the whole list, so the
 * page remembers in refs which review is meant and what has been typed. beginReply and
 * onChangeText fill these refs, and send reads them when the bar is confirmed.
 */
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { Empty } from '@/components/list/Empty';
import { RecyclerFlatList } from '@/components/list/RecyclerFlatList';
import { Header } from '@/components/page/Header';
import { ArticleBottom, type ArticleBottomHandle } from '@/components/posts/ArticleBottom';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useToast } from '@/fe-design/toast/useToast';
import { ActivityOptions } from './reviews/ActivityOptions';
import { EvaluationCards } from './reviews/EvaluationCards';
import { organiserReplyOf, type ReviewRow, useReviews } from './reviews/useReviews';

export type Params = undefined;

/** What participants wrote about the activities of the community, which answers each with one reply. */
export default function ActivityEvaluation() {
  const { sort, score, choose, listProps, reply, deleteReply, ...reviews } = useReviews();
  const { toast } = useToast();
  const bar = useRef<ArticleBottomHandle>(null);
  const answeredId = useRef(0);
  /** What the bar holds. */
  const text = useRef('');

  // The bar reports only text, so send depends on the id that is stored here.
  const beginReply = (commentId: number) => {
    answeredId.current = commentId;
    bar.current?.handleFocus();
  };
  const send = async () => {
    // The text is taken out before the ref is emptied, so what was sent isn't still there at the
    // next confirmation. Blanks alone count as nothing: '  ' is trimmed to '' and ends in the
    // toast, without a call of reply.
    const content = text.current.trim();
    text.current = '';
    bar.current?.handleBlurHidden();
    if (content) return reply(answeredId.current, content);
    toast('请输入内容');
    return true;
  };
  return (
    <View style={styles.page}>
      <Header title="活动评价" />
      <View style={styles.content}>
        <ActivityOptions sort={sort} score={score} choose={choose} />
        <RecyclerFlatList<ReviewRow>
          {...listProps}
          {...reviews}
          itemHeight={px(300)}
          forceNonDeterministicRendering
          emptyRender={() => <Empty emptyIcon="$img_blank_empty" emptyText="暂无评价" />}
          renderItem={({ item }) => {
            const review = item as unknown as ReviewRow;
            return (
              <EvaluationCards
                review={review}
                onClickAdd={() =>
                  organiserReplyOf(review) ? void deleteReply(review) : beginReply(review.commentId)
                }
              />
            );
          }}
        />
      </View>
      <ArticleBottom
        ref={bar}
        alwaysShow={false}
        isAt
        placeholderText="回复："
        tweetsCommentLikeNum={1}
        tweetsCommentNum={1}
        onChangeText={(typed) => {
          text.current = typed;
        }}
        onConfirm={send}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.groundBox },
  content: { flex: 1 },
});
