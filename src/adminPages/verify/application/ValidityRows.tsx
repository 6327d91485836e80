/*
 * Lets somebody choose between a card with an end and one without, and pick its days. Kind and
 * days belong to the parent; only which day is being picked and the day confirmed last are kept
 * here. A confirmed day reaches the parent only if periodFault accepts it, and is otherwise
 * answered with a toast.
 */
import { useState } from 'react';
import { DateTimePicker } from '@/components/form/DateTimePicker';
import { dayText, momentOf } from '@/components/form/DateTimePicker/days';
import { useToast } from '@/fe-design/toast/useToast';
import { IDCardValidity } from '@/shared/api/types';
import type { FormPlace } from './checks';
import { type Period, periodFault } from './dates';
import { ChoiceRow, LinkRow } from './parts';

/**
 * Months count from 0, so the picker runs from 1 March 2004 to 1 March 2100, in local time.
 */
const EARLIEST = new Date(2004, 2, 1).getTime();
const LATEST = new Date(2100, 2, 1).getTime();

const kinds = [
  { value: IDCardValidity.SHORT as number, name: '有限期' },
  { value: IDCardValidity.LONG as number, name: '长期' },
];
const titles = { begin: '起始日期', end: '截止日期' };

interface Props {
  places: Record<keyof Period, FormPlace>;
  /** An `IDCardValidity`. */
  validity: number;
  period: Period;
  onValidityChange: (validity: number) => void;
  onPeriodChange: (changed: Partial<Period>) => void;
}

/** How long an identity card is valid. */
export function ValidityRows({ places, validity, period, onValidityChange, onPeriodChange }: Props) {
  const [picking, setPicking] = useState<keyof Period>();
  // Where the picker opens for an end that has no day yet: today at first, then the day confirmed
  // last.
  const [lastPicked, setLastPicked] = useState(Date.now);
  const { toast } = useToast();

  const pick = (moment: number) => {
    setPicking(undefined);
    // A refused day is a good place to begin again all the same.
    setLastPicked(moment);
    // Still the value of this render, although the picker was told to close above.
    if (!picking) return;
    const day = dayText(moment);
    const fault = periodFault(picking, day, period);
    if (fault) toast(fault);
    else onPeriodChange({ [picking]: day });
  };

  // For a card without an end the second row is hidden, but its day is not cleared from the period
  // here.
  return (
    <>
      <ChoiceRow title="证件有效期" choices={kinds} value={validity} onChange={onValidityChange} />
      <LinkRow
        place={places.begin}
        title={titles.begin}
        value={period.begin}
        onPress={() => setPicking('begin')}
      />
      {validity !== IDCardValidity.LONG && (
        <LinkRow place={places.end} title={titles.end} value={period.end} onPress={() => setPicking('end')} />
      )}
      {picking && (
        <DateTimePicker
          mode="date"
          title={titles[picking]}
          value={momentOf(period[picking]) ?? lastPicked}
          earliest={EARLIEST}
          latest={LATEST}
          onConfirm={pick}
          onCancel={() => setPicking(undefined)}
        />
      )}
    </>
  );
}
