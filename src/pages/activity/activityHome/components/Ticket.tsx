/*
 * Draws a ticket as a radio card and reports choices to clickHandle; the choice itself is kept
 * outside and comes back in ticket.select. Tickets with a code get a second press area that opens
 * a dialog; the code typed there passes wrongCode and then goes out through clickHandle in a copy
 * of the ticket. Stock picks the words for what is left.
 */
import { useRef } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useDialog } from '@/components/overlays/useDialog';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useToast } from '@/fe-design/toast/useToast';
import { Icon } from '@/icons/Icon';
import { TextField } from '@/platform/textField';
import { TICKET_SALES_STATUS } from '@/shared/api/types';
import type { ChosenTicket } from '../tickets';

const { NOT_BEGIN, SOLD_OUT, SOLD_OUT_WAITING, STOP_SELLING } = TICKET_SALES_STATUS;
/**
 * Statuses without an entry, among them a sold-out ticket with a queue, are told apart further on
 * in Stock.
 */
const hints: Record<number, string> = { [NOT_BEGIN]: '未开售', [SOLD_OUT]: '售罄', [STOP_SELLING]: '已停售' };
const FEW = 10;
const CODE_LENGTH = 4;

/** Why an invite code can't be right. The server knows whether it is. */
export function wrongCode(code: string): string | undefined {
  // The first check that fails gives the message: blank, then anything but the digits 0 to 9, then
  // the length. So "12a" is told about digits and "123" about the four places.
  if (!code.trim()) return '请输入邀请码';
  if (!/^\d+$/.test(code)) return '邀请码只能含数字';
  return code.length === CODE_LENGTH ? undefined : '请输入4位邀请码';
}

function Stock({ ticket }: { ticket: ChosenTicket }) {
  // The order counts: a status with a hint wins over any number, and an unlimited ticket is shown
  // as such before inventoryNum is looked at.
  const hint = hints[ticket.ticketSaleStatus];
  if (hint) return <Text style={styles.hint}>{hint}</Text>;
  if (ticket.ticketSaleStatus === SOLD_OUT_WAITING) return <Text style={styles.stock}>售罄，可候补</Text>;
  if (ticket.ticketNumberLimit) return <Text style={styles.stock}>无限票</Text>;
  // From FEW up the bare number is shown: 10 gives "10张", while 9 gives "仅剩9张" with the icon.
  if (ticket.inventoryNum >= FEW) return <Text style={styles.stock}>{ticket.inventoryNum}张</Text>;
  return (
    <View style={styles.few}>
      <Icon name="$icon_buyticket_lighting" size={px(12)} />
      <Text style={styles.stock}>仅剩{ticket.inventoryNum}张</Text>
    </View>
  );
}

interface TicketProps {
  ticketList: ChosenTicket;
  clickHandle(ticket: ChosenTicket): void;
}

/** One kind of ticket. */
export function Ticket({ ticketList: ticket, clickHandle }: TicketProps) {
  const { dialogShow, dialogHide } = useDialog();
  const { toast } = useToast();
  // A ref and not state: typing needs no new render, and the dialog's functions read the latest
  // value when they are called.
  const typed = useRef('');

  const askCode = () => {
    // The inner press area takes the tap, so the card's own onPress doesn't run; the ticket is
    // chosen here instead.
    clickHandle(ticket);
    // Has to come before the dialog opens, as the field takes it as its default value; a code
    // given earlier can so be corrected.
    typed.current = ticket.ticketCode ?? '';
    dialogShow({
      title: '请输入邀请码',
      titleStyle: styles.dialogTitle,
      iconRender: () => null,
      customStyles: styles.dialog,
      renderText: () => (
        <TextField
          autoFocus
          aria-label="邀请码"
          keyboardType="number-pad"
          maxLength={CODE_LENGTH}
          defaultValue={typed.current}
          onChangeText={(code) => {
            typed.current = code;
          }}
          style={styles.codeField}
        />
      ),
      confirmText: '确认',
      comfirm: () => {
        const wrong = wrongCode(typed.current);
        // The dialog stays open with what was typed.
        if (wrong) return toast(wrong);
        dialogHide();
        // Reports the ticket a second time, now with the code.
        clickHandle({ ...ticket, ticketCode: typed.current });
      },
    });
  };

  // Before the sale its start is shown, otherwise its end.
  const isEarly = ticket.ticketSaleStatus === NOT_BEGIN;
  return (
    <Pressable
      role="radio"
      aria-checked={ticket.select}
      style={[styles.card, ticket.select && styles.chosen]}
      onPress={() => clickHandle(ticket)}
    >
      <View style={styles.row}>
        <Text numberOfLines={1} style={styles.name}>
          {ticket.ticketName}
        </Text>
        <Text style={styles.price}>¥{ticket.ticketPrice}</Text>
      </View>
      <View style={styles.row}>
        <Text style={styles.hint}>
          {isEarly ? `${ticket.ticketStartDateStr} 开售` : `${ticket.ticketDeadDateStr} 停售`}
        </Text>
        <Stock ticket={ticket} />
      </View>
      {ticket.ticketHasCode && (
        <Pressable role="button" style={styles.code} onPress={askCode}>
          <Text style={ticket.ticketCode ? styles.codeText : styles.hint}>
            {ticket.ticketCode || '请输入邀请码'}
          </Text>
        </Pressable>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  card: {
    marginBottom: px(12),
    padding: px(14),
    gap: px(8),
    borderRadius: px(10),
    borderWidth: 1,
    borderColor: colors.ground,
    backgroundColor: colors.groundBox,
  },
  chosen: { borderColor: colors.brand, backgroundColor: colors.ground },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: px(10) },
  name: { ...textStyles.heading, flex: 1 },
  price: { fontSize: px(16), fontWeight: 'bold', color: colors.alert },
  hint: textStyles.note,
  few: { flexDirection: 'row', alignItems: 'center', gap: px(3) },
  stock: { fontSize: px(12), color: colors.alert },
  code: { paddingTop: px(10), borderTopWidth: 1, borderColor: colors.lineSoft },
  codeText: { ...textStyles.body, letterSpacing: px(4) },
  // The keyboard, which opens with it, takes the lower half.
  dialog: { height: px(190), bottom: px(100) },
  dialogTitle: { fontWeight: 'bold' },
  codeField: {
    width: px(180),
    height: px(44),
    alignSelf: 'center',
    marginVertical: px(12),
    fontSize: px(20),
    textAlign: 'center',
    color: colors.text,
    borderRadius: px(8),
    backgroundColor: colors.groundBox,
  },
});
