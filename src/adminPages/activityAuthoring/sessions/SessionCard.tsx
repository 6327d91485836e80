/*
 * Draws and edits one session of a list that its parent owns. Except for the address being typed,
 * the card keeps no copy: it draws info, turns each choice into the fields that changed and sends
 * these up through onUpdate under its rowId. Times are picked on the parent's wheels, the place on
 * the map and the number of people on another screen. Through the ref the parent can ask whether
 * something required is missing.
 */
import dayjs from 'dayjs';
import { memo, type Ref, useImperativeHandle, useRef } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { CallbackInput, FormBox, type FormBoxHandle } from '@/components/form/Forms';
import { open as openMap } from '@/components/map/Map';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useToast } from '@/fe-design/toast/useToast';
import { Icon } from '@/icons/Icon';
import { instantOf, PLACE_BYTES } from '@/shared/activityRules';
import { type ActivitySession, FeeMode } from '@/shared/api/types';
import { ACITIVITY_PROGRES } from '@/shared/api/types/authoring';
import { TextBox } from '../sections/TextBox';

export interface SessionCardHandle {
  /** Whether a required field is empty. All that are show it from now on. */
  isEmpty(): boolean;
}

/**
 * The card is memoised, so the three callbacks should stay the same functions between drawings, or
 * a change to one session redraws all cards. Passing the rowId back lets the cards share them.
 */
interface Props {
  /**
   * Counted from 0 and used for wording only: 0 reads as 场次1.
   */
  index: number;
  /**
   * Identifies the session in updates and deletions, so it has to stay with it when an earlier one
   * is deleted and index shifts.
   */
  rowId: string;
  info: ActivitySession;
  /**
   * Compared with FeeMode.PAID, for which the number of people isn't asked here.
   */
  activityPayType: number;
  /** The activity is published. */
  isEdit: boolean;
  /**
   * Offered only while the session has no activityId.
   */
  onDelete(rowId: string): void;
  /**
   * Gets just the changed fields, which the parent has to merge into the session.
   */
  onUpdate(rowId: string, fields: Partial<ActivitySession>): void;
  /** Shows the wheels that all cards share. */
  openPicker(moment: number | undefined, onPick: (moment: number) => void): void;
  ref?: Ref<SessionCardHandle>;
}

/**
 * For display only. A session's own texts have dashes and are written by textsOf.
 */
const TIME_SHOWN = 'YYYY.MM.DD HH:mm';

/** The instant that a session's texts name; nothing before they are set. */
const momentOf = (day: string, time: string) => instantOf(`${day} ${time}`) || undefined;

/** When and where one session takes place, and for how many people. */
export const SessionCard = memo(function SessionCard({
  index,
  rowId,
  info,
  activityPayType,
  isEdit,
  onDelete,
  onUpdate,
  openPicker,
  ref,
}: Props) {
  const { toast } = useToast();
  const section = useRef<FormBoxHandle>(null);
  // The box is looked up when the question is asked, not when the handle is made, so the handle
  // needs no dependencies. Without a mounted box the answer is false.
  useImperativeHandle(ref, () => ({ isEmpty: () => section.current?.submit() ?? false }), []);

  const update = (fields: Partial<ActivitySession>) => onUpdate(rowId, fields);
  // Worked out from the texts at each drawing. Undefined when they name no instant, which skips
  // the order check against it below.
  const meet = momentOf(info.activityMeetDateStr, info.activityMeetTimeStr);
  const finish = momentOf(info.activityFinishDateStr, info.activityFinishTimeStr);
  // Begun locks the times, the place and the address details, while the number of people stays
  // open until the session has ended. On an unpublished activity both flags are false, whatever
  // the status.
  const hasBegun = isEdit && !!info.activityStatusId;
  const hasEnded = isEdit && info.activityStatusId === ACITIVITY_PROGRES.END;

  const pickMeet = () =>
    openPicker(meet, (moment) => {
      // Equal moments are refused too: with an end at 10:00, a start at 10:00 is turned down and
      // one at 09:59 is taken. A refusal writes nothing. Without an end there is no check, so the
      // two can be set in either order.
      if (finish && finish <= moment) return toast('开始时间设置错误');
      // The format holds a single space, so the split gives exactly a day and a time such as
      // 09:30; the empty defaults satisfy the type checker. textsOf is a constant declared further
      // down, which works because it is called only after the module has loaded.
      const [activityMeetDateStr = '', activityMeetTimeStr = ''] = textsOf(moment);
      update({ activityMeetDateStr, activityMeetTimeStr });
    });
  const pickFinish = () =>
    openPicker(finish, (moment) => {
      // The same rule from the other side: with a start at 10:00, an end at 10:00 is refused and
      // one at 10:01 is taken.
      if (meet && meet >= moment) return toast('结束时间设置错误');
      const [activityFinishDateStr = '', activityFinishTimeStr = ''] = textsOf(moment);
      update({ activityFinishDateStr, activityFinishTimeStr });
    });
  const pickPlace = async () => {
    const place = await openMap();
    // Without a place the session stays as it was.
    if (!place) return;
    // The text has the longitude first; swapping the names would move the meeting point.
    const [longitude, latitude] = place.location.split(',').map(Number);
    update({
      activityMeetCity: place.cityname || '',
      activityMeetDistrict: place.adname,
      activityMeetLocation: place.name,
      activityMeetLongitude: longitude,
      activityMeetLatitude: latitude,
    });
  };

  const [ticket, ...otherTickets] = info.activityTicketInfo;
  const setPeople = ({ ticketNum, activitySizeType }: { ticketNum: number; activitySizeType: number }) => {
    // Makes a new ticket and a new list, since info belongs to the parent. If the first ticket has
    // 20 places and the answer is 50, it gets 50 and keeps its price, and the others follow in
    // their old order. A session without a ticket isn't updated.
    if (ticket) update({ activitySizeType, activityTicketInfo: [{ ...ticket, ticketNum }, ...otherTickets] });
    return ticketNum;
  };

  return (
    <View>
      <View style={styles.head}>
        {!info.activityId && (
          <Pressable
            role="button"
            aria-label={`删除场次${index + 1}`}
            hitSlop={px(10)}
            onPress={() => onDelete(rowId)}
          >
            <Icon name="$icon_delete_red" size={px(16)} />
          </Pressable>
        )}
        <Text role="heading" style={textStyles.heading}>
          场次{index + 1}
        </Text>
      </View>
      <FormBox ref={section} containerStyle={styles.form}>
        {activityPayType !== FeeMode.PAID && (
          <CallbackInput
            label="活动人数"
            isRequired
            editable={!hasEnded}
            behavior={{
              pageName: 'ActivityNumber',
              params: { ticketNum: ticket?.ticketNum, activitySizeType: info.activitySizeType },
            }}
            defalutValue={Number(ticket?.ticketNum)}
            onCallback={(_valid, people) => setPeople(people)}
          />
        )}
        <CallbackInput
          label="开始时间"
          isRequired
          editable={!hasBegun}
          behavior={{ pageName: '' }}
          defalutValue={meet && dayjs(meet).format(TIME_SHOWN)}
          onClick={pickMeet}
          onCallback={() => {}}
        />
        <CallbackInput
          label="结束时间"
          isRequired
          editable={!hasBegun}
          behavior={{ pageName: '' }}
          defalutValue={finish && dayjs(finish).format(TIME_SHOWN)}
          onClick={pickFinish}
          onCallback={() => {}}
        />
        <CallbackInput
          label="活动地点"
          isRequired
          editable={!hasBegun}
          behavior={{ pageName: '' }}
          defalutValue={info.activityMeetLocation}
          onClick={() => void pickPlace()}
          onCallback={() => {}}
        />
        <TextBox
          name={`场次${index + 1}详细地址`}
          placeholder="详细地址选填，如具体小区、单元、楼层等"
          initial={info.activityMeetPoint}
          maxByteLen={PLACE_BYTES}
          lines={2}
          editable={!hasBegun}
          onChange={(activityMeetPoint) => update({ activityMeetPoint })}
        />
      </FormBox>
    </View>
  );
});

/** A moment as a session keeps it: its day and its time of day. */
const textsOf = (moment: number) => dayjs(moment).format('YYYY-MM-DD HH:mm').split(' ');

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: px(8), marginBottom: px(10) },
  form: { marginHorizontal: 0 },
});
