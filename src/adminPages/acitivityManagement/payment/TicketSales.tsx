import { ScrollView, StyleSheet, Text } from 'react-native';
import { RecordState } from '@/components/page/RecordState';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import type { ActivityTicketSale } from '@/shared/api/types';
import { useManagedActivity } from '../management';
import { TicketSalesInfo } from './TicketSalesInfo';
import { useHandleTicket } from './useHandleTicket';

type Handlers = Pick<ReturnType<typeof useHandleTicket>, 'updateTicketShelves' | 'updateTicketInfo'>;

interface TicketListProps extends Handlers {
  title: string;
  kinds: ActivityTicketSale[];
}

function TicketList({ title, kinds, ...handlers }: TicketListProps) {
  if (kinds.length === 0) return null;
  return (
    <>
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
      {kinds.map((sale) => (
        <TicketSalesInfo key={sale.ticketId} sale={sale} {...handlers} />
      ))}
    </>
  );
}

/** The kinds of tickets with their sales; here they are put on sale, withdrawn and changed. */
export function TicketSales({ onSaved }: { onSaved: () => void }) {
  const { activityInfo, inner, state } = useManagedActivity();
  const { hasFailed, retry, onSale, withdrawn, ...handlers } = useHandleTicket(
    activityInfo.activityId,
    onSaved,
  );
  if (!inner) return <RecordState {...state} />;
  if (hasFailed) return <RecordState hasFailed load={retry} />;
  return (
    <ScrollView contentContainerStyle={styles.content}>
      <TicketList title="当前在售票种" kinds={onSale} {...handlers} />
      <TicketList title="已下架票种" kinds={withdrawn} {...handlers} />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  content: { padding: px(15), gap: px(12) },
  title: textStyles.title,
});
