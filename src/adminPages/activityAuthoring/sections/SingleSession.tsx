/*
 * Edits the first entry of the record's session list: its number of people, time, place and
 * address details. The number and the time are chosen on screens of their own, which get the
 * current values as params and answer through onCallback; the place comes from the map, and the
 * address details are typed here. All answers end in changeSession at index 0, which puts them
 * into the shared record.
 */
import type { ReactNode } from 'react';
import { Keyboard } from 'react-native';
import { CallbackInput } from '@/components/form/Forms';
import { open as openMap } from '@/components/map/Map';
import { PLACE_BYTES } from '@/shared/activityRules';
import { type ActivitySession, FeeMode } from '@/shared/api/types';
import type { People } from '../ActivityNumber';
import type { ActivityTimes } from '../ActivityTime';
import { useActivityForm } from '../record/ActivityContext';
import { changeSession, firstTicketOf } from '../record/changes';
import { parseDate } from '../record/texts';
import { Section } from './Section';
import { TextBox } from './TextBox';

interface Props {
  /** How often the activity takes place. */
  children: ReactNode;
  canChangePeople?: boolean;
  /**
   * Covers the time, the place and the address details together; the number of people has its own
   * flag.
   */
  canMove?: boolean;
}

/**
 * An empty text stands for no time yet, and parseDate is called only once a day is set.
 */
const timeOf = (session: ActivitySession) => (session.activityMeetDateStr ? parseDate(session) : '');

/** When and where an activity takes place that is held once, and for how many people. */
export function SingleSession({ children, canChangePeople, canMove }: Props) {
  const { activityInfo, upDateActivityInfo } = useActivityForm();
  const { activityPaymentType, activityTimeType, activityTimesInfo } = activityInfo;
  const [session] = activityTimesInfo;
  // Stands below the hook, which has to run at each drawing whether or not there is a session.
  if (!session) return null;
  // changeSession gives a function of the record, so the fields are put into the record it is
  // handed and not into the one seen at drawing. That matters for pickPlace, which waits for the
  // map in between.
  const change = (fields: Partial<ActivitySession>) => upDateActivityInfo(changeSession(0, () => fields));

  const pickPlace = async () => {
    // The address box may still have the focus, and its keyboard could stay up over the map.
    Keyboard.dismiss();
    const place = await openMap();
    if (!place) return;
    // The location is one text with the longitude first: "120.5,30.25" gives 120.5 and 30.25.
    const [activityMeetLongitude, activityMeetLatitude] = place.location.split(',').map(Number);
    change({
      activityMeetCity: place.cityname || '',
      activityMeetDistrict: place.adname,
      activityMeetLongitude,
      activityMeetLatitude,
      activityMeetLocation: place.name,
    });
  };

  return (
    <Section name="sessions">
      {children}
      {activityPaymentType !== FeeMode.PAID && (
        <CallbackInput
          label="活动人数"
          emptyText="请选择"
          isRequired
          editable={canChangePeople}
          behavior={{
            pageName: 'ActivityNumber',
            params: {
              ticketNum: firstTicketOf(activityInfo)?.ticketNum,
              activitySizeType: session.activitySizeType,
            },
          }}
          defalutValue={Number(firstTicketOf(activityInfo)?.ticketNum)}
          onCallback={(_valid, { activitySizeType, ticketNum }: People) => {
            // Only the first ticket takes the new number: with tickets of 20 and 5 places, an
            // answer of 50 gives 50 and 5. Without a ticket the list stays empty.
            upDateActivityInfo(
              changeSession(0, ({ activityTicketInfo: [first, ...others] }) => ({
                activitySizeType,
                activityTicketInfo: first ? [{ ...first, ticketNum }, ...others] : [],
              })),
            );
            return ticketNum;
          }}
        />
      )}
      <CallbackInput
        label="活动时间"
        emptyText="请选择"
        isRequired
        editable={canMove}
        behavior={{ pageName: 'ActivityTime', params: { activityTimesInfo: session, activityTimeType } }}
        defalutValue={timeOf(session)}
        onCallback={(_valid, times: ActivityTimes) => {
          // The time type belongs to the record and the times to its session. Both go into one
          // update by applying changeSession's function to the same record.
          upDateActivityInfo((record) => ({
            activityTimeType: times.activityTimeType,
            ...changeSession(0, () => times.activityTimeInfo)(record),
          }));
          // Taken from the answer, as session here is still the one from before the update.
          return timeOf(times.activityTimeInfo);
        }}
      />
      <CallbackInput
        label="活动地点"
        emptyText="请选择"
        isRequired
        editable={canMove}
        behavior={{ pageName: '' }}
        defalutValue={session.activityMeetLocation}
        onClick={() => void pickPlace()}
        onCallback={() => {}}
      />
      <TextBox
        name="详细地址"
        placeholder="详细地址选填，如具体小区、单元、楼层等"
        initial={session.activityMeetPoint}
        maxByteLen={PLACE_BYTES}
        lines={2}
        editable={canMove}
        onChange={(activityMeetPoint) => change({ activityMeetPoint })}
      />
    </Section>
  );
}
