/*
 * Switches between two lists, of which just the chosen one is mounted, so changing the tab drops
 * the other list's own state.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/fe-design/colors';
import { useAllSeen } from '@/hooks/useAllSeen';
import { globalAtoms } from '@/services/atoms';
import { NoticeType } from '@/shared/api/types';
import { LikedByMe } from './notices/LikedByMe';
import { PostNotices } from './notices/PostNotices';
import { TitleMenu } from './notices/TitleMenu';

export type Params = undefined;

const LikesReceived = () => (
  <PostNotices type={NoticeType.LIKES} emptyText="没有点赞" goneText="动态已删除" />
);

/**
 * The order counts: index 0 is tested below for the likes received, and index 1 gets the likes
 * given.
 */
const labels = ['收到的赞', '我给的赞'];

/** The likes that the user got, and those that the user gave. */
export default function LikeNotice() {
  // Stands at page level, so it doesn't depend on the chosen tab.
  useAllSeen(globalAtoms.likeNoticeAtom);
  const [chosen, setChosen] = useState(0);
  return (
    <View style={styles.page}>
      <TitleMenu labels={labels} chosen={chosen} onChoose={setChosen} />
      {chosen === 0 ? <LikesReceived /> : <LikedByMe />}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.ground } });
