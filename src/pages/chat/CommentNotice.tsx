/*
 * A page with two tabs, of which only the chosen one is mounted, so a switch drops the component
 * state of the other list. Opening the page also passes the comment notice atom to `useAllSeen`.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/fe-design/colors';
import { useAllSeen } from '@/hooks/useAllSeen';
import { globalAtoms } from '@/services/atoms';
import { NoticeType } from '@/shared/api/types';
import { CommentOnMine } from './notices/CommentOnMine';
import { PostNotices } from './notices/PostNotices';
import { TitleMenu } from './notices/TitleMenu';

export type Params = undefined;

const MyComment = () => <PostNotices type={NoticeType.MINE} emptyText="没有评论" />;

/**
 * The position is the value of `chosen`: 0 shows CommentOnMine, 1 MyComment. Reordering the labels
 * means changing that test too.
 */
const labels = ['评论和@我的', '我的评论和@'];

/** Comments and mentions: those of others, and one's own. */
export default function CommentNotice() {
  useAllSeen(globalAtoms.commentNoticeAtom);
  const [chosen, setChosen] = useState(0);
  return (
    <View style={styles.page}>
      <TitleMenu labels={labels} chosen={chosen} onChoose={setChosen} />
      {chosen === 0 ? <CommentOnMine /> : <MyComment />}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.ground } });
