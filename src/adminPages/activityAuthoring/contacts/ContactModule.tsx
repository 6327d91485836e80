/*
 * Draws an activity's contact numbers as three cards and turns typing, adding and deleting into
 * calls on the service handed in. It keeps no state of its own: rows are drawn from the service's
 * list, edits go back under the entry's rowId, and the changed list redraws the cards. Each entry
 * is wrapped in the same row, which also registers it for error hints, so the faults found by the
 * service's submit() can be shown where they belong.
 */
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { MenuListInputCell } from '@/components/cells/MenuListCell';
import { ErrorHint } from '@/components/form/answers/ErrorHint';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Icon } from '@/icons/Icon';
import { ContactType, MOST_CONTACTS } from '@/shared/contactRules';
import { AddRow } from '../parts/AddRow';
import { TelephoneInput } from './TelephoneInput';
import type { Contact, useService } from './useService';

type Service = ReturnType<typeof useService>;

/**
 * Files the ErrorHint handle under rowId, the same key that submit() passes to mark. Any other key
 * here would leave a faulty entry without its hint.
 */
function Row({ contact, service, children }: { contact: Contact; service: Service; children: ReactNode }) {
  // Stays undefined until a failed submit() has marked this entry, so a freshly added, empty row
  // shows no fault. Once marked, the entry is judged anew at each render, and the text goes as
  // soon as the input is right.
  const fault = service.faultOf(contact);
  return (
    <ErrorHint ref={(handle) => service.setHintRef(contact.rowId, handle)} style={styles.line}>
      <View style={styles.row}>{children}</View>
      {!!fault && (
        <Text role="alert" style={styles.fault}>
          {fault}
        </Text>
      )}
    </ErrorHint>
  );
}

/**
 * Sends only concatNum, so the entry's other fields stay as they are. The text is stored as typed;
 * the service trims it when it compares or saves. The remark is put before the label in the
 * accessible name, because several rows may share one placeholder.
 */
function NumberField({ contact, service, label }: { contact: Contact; service: Service; label: string }) {
  return (
    <MenuListInputCell
      titleWidth={0}
      value={contact.concatNum}
      placeholder={label}
      keyboardType="phone-pad"
      style={styles.field}
      valueStyle={styles.text}
      textInputProps={{ 'aria-label': `${contact.remark}${label}` }}
      onChangeText={(concatNum) => service.updateActivityConcat(contact.rowId, { concatNum })}
    />
  );
}

/** A number that was added: it can be removed, and has a note of its own. */
function AddedRow({ contact, service }: { contact: Contact; service: Service }) {
  // Any type but MOBILE gets the two-part landline field, which takes concatNum as a starting
  // value only. Its halves are joined again here: "010" and "12345678" give "010-12345678", while
  // two empty halves give "" and not "-", so a cleared number equals one never filled in.
  const { rowId, concatType, concatNum, remark } = contact;
  return (
    <Row contact={contact} service={service}>
      <Pressable
        role="button"
        aria-label={`删除${remark}`}
        hitSlop={px(10)}
        onPress={() => service.deleteActivityConcat(rowId)}
      >
        <Icon name="$icon_delete" size={px(16)} />
      </Pressable>
      <MenuListInputCell
        titleWidth={0}
        value={remark}
        placeholder="号码备注"
        hideRenderClear
        style={[styles.field, styles.remark]}
        valueStyle={styles.text}
        textInputProps={{ 'aria-label': '号码备注' }}
        onChangeText={(text) => service.updateActivityConcat(rowId, { remark: text })}
      />
      <View style={styles.divider} />
      {concatType === ContactType.MOBILE ? (
        <NumberField contact={contact} service={service} label="手机号" />
      ) : (
        <TelephoneInput
          defalutValue={concatNum}
          onChangeText={(area, phone) =>
            service.updateActivityConcat(rowId, { concatNum: area || phone ? `${area}-${phone}` : '' })
          }
        />
      )}
    </Row>
  );
}

/** The organiser's own number, then the other mobile numbers, then the landlines. */
export function ContactModule({ service }: { service: Service }) {
  const contacts = service.activityConcatInformationList;
  // Counts the organiser's entry too, so MOST_CONTACTS limits the whole list and both add rows
  // vanish together. The service's addActivityConcat doesn't check the length itself; hiding the
  // rows is what keeps the limit.
  const hasRoom = contacts.length < MOST_CONTACTS;
  // Leaves out the organiser, whose entry would otherwise appear twice when it has the same type.
  // The key must be rowId and not the index: a landline field holds its halves in its own state,
  // which would pass to the wrong entry after a deletion.
  const added = (type: number) =>
    contacts
      .filter(({ isOrganizer, concatType }) => !isOrganizer && concatType === type)
      .map((contact) => <AddedRow key={contact.rowId} contact={contact} service={service} />);
  // The organiser's row has no delete button and shows its remark as plain text, so only its
  // number can be changed.
  return (
    <>
      <View style={styles.card}>
        {contacts
          .filter(({ isOrganizer }) => isOrganizer)
          .map((contact) => (
            <Row key={contact.rowId} contact={contact} service={service}>
              <Text style={textStyles.body}>
                <Text style={styles.star}>*</Text>
                {contact.remark}
              </Text>
              <NumberField contact={contact} service={service} label="请输入手机号" />
            </Row>
          ))}
      </View>
      <View style={styles.card}>
        {added(ContactType.MOBILE)}
        {hasRoom && (
          <AddRow title="添加手机号" onPress={() => service.addActivityConcat(ContactType.MOBILE)} />
        )}
      </View>
      <View style={styles.card}>
        {added(ContactType.LANDLINE)}
        {hasRoom && (
          <AddRow title="添加座机号" onPress={() => service.addActivityConcat(ContactType.LANDLINE)} />
        )}
      </View>
    </>
  );
}

/**
 * The card's overflow must stay hidden: it cuts off the border that a last row pushes past the
 * edge.
 */
const styles = StyleSheet.create({
  card: {
    paddingHorizontal: px(15),
    borderRadius: px(10),
    overflow: 'hidden',
    backgroundColor: colors.ground,
  },
  // The line of a card's last row lies outside it.
  line: { marginBottom: -1, borderBottomWidth: 1, borderColor: colors.lineSoft },
  row: { height: px(48), flexDirection: 'row', alignItems: 'center', gap: px(10) },
  star: { color: colors.alert },
  field: { flex: 1, minWidth: 0, paddingHorizontal: 0 },
  text: { fontSize: px(14) },
  remark: { flexGrow: 0, flexShrink: 0, flexBasis: px(104) },
  divider: { width: StyleSheet.hairlineWidth, height: px(18), backgroundColor: colors.line },
  fault: { paddingBottom: px(10), fontSize: px(12), color: colors.alert },
});
