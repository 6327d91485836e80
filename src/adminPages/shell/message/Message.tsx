/*
 * Stacks the tiles, the notifications and the chats on a page without a header, and reloads what
 * is pending whenever the page gains focus. The result isn't passed down, as the tiles read it
 * from shared state.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useMemoizedFn } from 'ahooks';
import { ChatList } from '@/components/chat/ChatList';
import { TrunNtifications } from '@/components/notices/TrunNtifications';
import { Container } from '@/components/page/Container';
import { colors } from '@/fe-design/colors';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import { loadPending } from '@/services/pending';
import { InforMationTab } from './InforMationTab';

/** What the community was told and written. */
export function Message() {
  // The memoized callback below keeps its identity, so drawing again doesn't load again, yet it
  // uses the latest id when it runs.
  const { communityId } = useCurrentCommunity();
  // Some applications end without anybody's decision, which isn't told.
  useFocusEffect(useMemoizedFn(() => void loadPending(communityId)));
  return (
    <Container hasHeader={false} backgroundColor={colors.ground}>
      <InforMationTab />
      <TrunNtifications />
      <ChatList />
    </Container>
  );
}
