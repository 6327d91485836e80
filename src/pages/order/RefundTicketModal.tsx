import { type ComponentProps, type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Button } from '@/components/form/Button';
import { ModalSheet, type ModalSheetHandle } from '@/components/overlays/ModalSheet';
import { useDialog } from '@/components/overlays/useDialog';
import { RecordState } from '@/components/page/RecordState';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useToast } from '@/fe-design/toast/useToast';
import { Icon } from '@/icons/Icon';
import { apiCatalogue, isOk } from '@/services/api';
import { OrderStatus } from '@/shared/api/types';
import { type ChoosableTicket, type RefundMode, refundChoice } from './refundChoice';

export interface RefundTicketModalHandle {
  /** Lists the tickets of one state, of another order than the given one where the page shows several. */
  open(request: { menuType: number; joinGroupId?: string }): void;
  close(): void;
}

interface RefundTicketModalProps {
  ref?: Ref<RefundTicketModalHandle>;
  joinGroupId: string;
  /** When given, the user hears before giving tickets up that the fee doesn't come back. */
  activityId?: number;
  /** `expectsMoney`: the user has read nothing of a fee that doesn't come back. */
  refund(ticketRowIds: number[], joinGroupId: string, expectsMoney: boolean): void;
  appeal(ticketRowIds: number[]): void;
}

const Check = ({ isOn }: { isOn: boolean }) => (
  <Icon name={isOn ? '$icon_checkbox_active' : '$icon_checkbox_unactive'} size={px(16)} />
);

function TicketRow({ ticket, onPress }: { ticket: ChoosableTicket; onPress: () => void }) {
  const isClosed = !!ticket.refundStatusStr;
  return (
    <Pressable role="checkbox" aria-checked={ticket.selected} style={styles.row} onPress={onPress}>
      {isClosed ? <View style={styles.closedMark} /> : <Check isOn={ticket.selected} />}
      <View style={[styles.box, isClosed && styles.closedBox]}>
        <Text numberOfLines={1} style={[styles.number, isClosed && styles.closedText]}>
          票号{'  '}
          {ticket.ticketNumber}
        </Text>
        {isClosed && <Text style={styles.closedText}>{ticket.refundStatusStr}</Text>}
      </View>
    </Pressable>
  );
}

/** Lets the user pick tickets of one order, to give them up or to ask for a refund. */
export function RefundTicketModal({ ref, joinGroupId, activityId, refund, appeal }: RefundTicketModalProps) {
  const { bottom } = useSafeAreaInsets();
  const { toast } = useToast();
  const { dialogShow, dialogHide } = useDialog();
  const sheet = useRef<ModalSheetHandle>(null);
  const [tickets, setTickets] = useState<ChoosableTicket[]>([]);
  const [mode, setMode] = useState<RefundMode>('refund');
  const [isAsking, setIsAsking] = useState(false);
  /** Set until the tickets are there. */
  const [pending, setPending] = useState<ComponentProps<typeof RecordState>>();
  /** Replies for a sheet that has been closed or opened again since come too late. */
  const opening = useRef(0);
  /** The order whose tickets are listed. */
  const listed = useRef(joinGroupId);
  const choice = refundChoice(tickets, mode);
  const isAllSelected = !pending && choice.isAllSelected;

  const close = () => {
    opening.current++;
    setIsAsking(false);
    sheet.current?.close();
  };
  useEffect(
    () => () => {
      opening.current++;
      dialogHide();
    },
    [dialogHide],
  );

  const open: RefundTicketModalHandle['open'] = async ({ menuType, joinGroupId: shown = joinGroupId }) => {
    const thisOpening = ++opening.current;
    listed.current = shown;
    const load = async () => open({ menuType, joinGroupId: shown });
    setTickets([]);
    setPending({ hasFailed: false, load });
    setIsAsking(false);
    setMode(menuType === OrderStatus.UNUSED ? 'refund' : 'appeal');
    sheet.current?.open();
    const reply = await apiCatalogue.getGroupTicketStatusList({ joinGroupId: shown, tabCode: menuType });
    if (thisOpening !== opening.current) return;
    if (!isOk(reply)) return setPending({ hasFailed: true, load });
    setTickets(reply.data.map((ticket) => ({ ...ticket, selected: false })));
    setPending(undefined);
  };
  useImperativeHandle(ref, () => ({ open, close }));

  const ask = (comfirm: () => void, texts: { title: string; decText?: string; confirmText?: string }) =>
    dialogShow({
      ...texts,
      overlayClose: false,
      comfirm: () => {
        dialogHide();
        comfirm();
      },
    });

  const giveUp = async () => {
    const { count, toGiveUp } = choice;
    if (count === 0) return toast('请选择退票数量');
    if (activityId !== undefined) {
      const thisOpening = opening.current;
      setIsAsking(true);
      const reply = await apiCatalogue.canRefund({ activityId, joinGroupId: listed.current });
      if (thisOpening !== opening.current) return;
      setIsAsking(false);
      if (isOk(reply) && !reply.data) {
        const confirmed = () => {
          close();
          refund(toGiveUp, listed.current, false);
        };
        return ask(confirmed, {
          title: '提示',
          decText: '活动费用不可退，确定要退票？',
          confirmText: '退票',
        });
      }
    }
    close();
    ask(() => refund(toGiveUp, listed.current, true), {
      title: count > 1 ? '确定放弃这些票吗？' : '确定放弃该张票吗？',
    });
  };

  const confirm = () => {
    if (!choice.isAppeal) return void giveUp();
    if (choice.toAppeal.length === 0) return toast('请选择申诉票数量');
    close();
    appeal(choice.toAppeal);
  };

  return (
    <ModalSheet
      ref={sheet}
      title="选择退票"
      height={bottom + px(454)}
      header={
        <View style={styles.header}>
          <Text style={styles.title}>选择退票</Text>
          <Text style={styles.tip}>{pending ? '' : `可退${choice.eligibleNumber}张`}</Text>
        </View>
      }
      onClosed={close}
    >
      {pending ? (
        <RecordState {...pending} />
      ) : (
        <ScrollView bounces={false} style={styles.list}>
          {tickets.map((ticket) => (
            <TicketRow
              key={ticket.rowId}
              ticket={ticket}
              onPress={() => setTickets(choice.toggled(ticket.rowId))}
            />
          ))}
        </ScrollView>
      )}
      <View style={[styles.footer, { paddingBottom: bottom + px(12) }]}>
        <Pressable
          role="checkbox"
          aria-checked={isAllSelected}
          style={styles.all}
          onPress={() => setTickets(choice.allToggled())}
        >
          <Check isOn={isAllSelected} />
          <Text style={styles.number}>选择全部</Text>
        </Pressable>
        <Button
          title={choice.count > 0 ? `确定（${choice.count}）` : '确定'}
          loading={isAsking}
          containerStyle={styles.confirm}
          onPress={confirm}
        />
      </View>
    </ModalSheet>
  );
}

const GREY = 'rgba(176, 176, 176, 1)';

const styles = StyleSheet.create({
  header: { alignItems: 'center', gap: px(4), marginBottom: px(12) },
  title: textStyles.title,
  tip: textStyles.note,
  list: { flex: 1, paddingHorizontal: px(15) },
  row: { flexDirection: 'row', alignItems: 'center', marginBottom: px(12), gap: px(10) },
  closedMark: {
    width: px(16),
    height: px(16),
    borderRadius: px(8),
    borderWidth: 1,
    borderColor: GREY,
    backgroundColor: colors.groundDisabled,
  },
  box: {
    flex: 1,
    height: px(44),
    paddingHorizontal: px(12),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderRadius: px(6),
    borderWidth: 1,
    borderColor: colors.line,
  },
  closedBox: { backgroundColor: colors.groundBox },
  number: { ...textStyles.body, flexShrink: 1 },
  closedText: { fontSize: px(13), color: GREY },
  footer: {
    paddingTop: px(12),
    paddingHorizontal: px(15),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: colors.line,
  },
  all: { flexDirection: 'row', alignItems: 'center', gap: px(8), paddingVertical: px(10) },
  confirm: { width: px(170) },
});
