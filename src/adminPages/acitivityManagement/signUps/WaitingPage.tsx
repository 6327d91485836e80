/*
 * Shows the queue of an activity, split by kind of ticket. The page loads the kinds, works out the
 * chosen one and hands its id to the queue, which fetches its people with it. A tap in the bar
 * changes the id held by the page, and the queue follows through its prop. No queue is mounted
 * while the kinds are loading; if they fail, an error state with a way to load again takes its
 * place.
 */
import { useRef, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { RecordState } from '@/components/page/RecordState';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import { useRecord } from '@/hooks/useRecord';
import { useMouseScroll } from '@/platform/mouseScroll';
import { apiCatalogue } from '@/services/api';
import { LIST_TYPE, type ReplyOf } from '@/shared/api/types';
import { useManagedActivity } from '../management';
import { SignUpList } from './SignUpList';
import { useSearch } from './signUps';
import { useSignUps } from './useSignUps';

interface TicketBarProps {
  tickets: ReplyOf<'getTicketTabList'>;
  chosenId: number;
  onSelect: (ticketId: number) => void;
}

/** The kinds of tickets, one of them chosen. */
function TicketBar({ tickets, chosenId, onSelect }: TicketBarProps) {
  const strip = useRef<ScrollView>(null);
  useMouseScroll(strip);
  return (
    <ScrollView
      ref={strip}
      horizontal
      role="tablist"
      showsHorizontalScrollIndicator={false}
      style={styles.bar}
      contentContainerStyle={styles.kinds}
    >
      {tickets.map(({ ticketId, ticketName }) => (
        <Pressable
          key={ticketId}
          role="tab"
          aria-selected={ticketId === chosenId}
          hitSlop={px(8)}
          onPress={() => onSelect(ticketId)}
        >
          <Text style={[styles.kind, ticketId === chosenId && styles.chosen]}>{ticketName}</Text>
        </Pressable>
      ))}
    </ScrollView>
  );
}

/**
 * Stays mounted when the kind changes: `useSignUps` has the id in its `restartOn`, so a new id
 * restarts the same list. The text for an empty queue depends on whether waiting is enabled.
 */
function Queue({ ticketId }: { ticketId: number }) {
  const people = useSignUps(LIST_TYPE.WAITING, ticketId);
  const { enableWait } = useSearch();
  return (
    <SignUpList
      type={LIST_TYPE.WAITING}
      people={people}
      emptyText={enableWait ? '暂无候补人员' : '暂未开启候补'}
    />
  );
}

/** Who waits for a place, in the order of the queue for each kind of ticket. */
export function WaitingPage() {
  const { activityId } = useManagedActivity().activityInfo;
  const { communityId } = useCurrentCommunity();
  const {
    data: tickets = [],
    isLoading,
    hasFailed,
    load,
  } = useRecord(() => apiCatalogue.getTicketTabList({ activityId, communityId }));
  // Undefined until a tap, so that the first kind can be chosen while rendering, with no second
  // state to set once the kinds arrive. With ids 5 and 9 the queue opens on 5 and turns to 9 after
  // a tap; with no kinds at all it gets 0.
  const [selectedId, setSelectedId] = useState<number>();
  const chosenId = selectedId ?? tickets[0]?.ticketId ?? 0;
  return (
    <View style={styles.page}>
      {tickets.length > 0 && <TicketBar tickets={tickets} chosenId={chosenId} onSelect={setSelectedId} />}
      {/* Its first request names the kind already. */}
      {hasFailed ? <RecordState hasFailed load={load} /> : !isLoading && <Queue ticketId={chosenId} />}
    </View>
  );
}

/**
 * `flexGrow: 0` undoes the growth that a ScrollView has by default; without it the bar would
 * compete with the list for the page's height.
 */
const styles = StyleSheet.create({
  page: { flex: 1, paddingTop: px(12) },
  bar: { flexGrow: 0 },
  kinds: { paddingHorizontal: px(15), paddingBottom: px(12), gap: px(20) },
  kind: { ...textStyles.strong, color: '#B0B0B0' },
  chosen: { color: textStyles.strong.color },
});
