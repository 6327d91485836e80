import { useMemo } from 'react';
import { WheelPicker } from '@/components/form/WheelPicker';
import { fromWheels, momentWheels, type PickerMode, toWheels } from './momentWheels';

interface Props {
  mode?: PickerMode;
  /** Where the wheels begin, in ms. With `time` its day stays, with `date` its time of day. */
  value: number;
  /** The first and the last moment that can be chosen. */
  earliest?: number;
  latest?: number;
  title?: string;
  onConfirm(moment: number): void;
  /** Asks to be closed. */
  onCancel(): void;
}

const EARLIEST = new Date(1950, 0, 1).getTime();
const LATEST = new Date(2099, 11, 31, 23, 59).getTime();

const wheelNames: Record<PickerMode, string[]> = {
  date: ['年', '月', '日'],
  time: ['时', '分'],
  dateTime: ['年', '月', '日', '时', '分'],
};

/** A day, a time of day or both, on wheels at the foot of the screen for as long as this is mounted. */
export function DateTimePicker({
  mode = 'dateTime',
  value,
  earliest = EARLIEST,
  latest = LATEST,
  title,
  onConfirm,
  onCancel,
}: Props) {
  const wheels = useMemo(() => momentWheels(earliest, latest, mode, value), [earliest, latest, mode, value]);
  return (
    <WheelPicker
      title={title}
      confirmText="确定"
      data={wheels}
      standIn="nearest"
      selected={toWheels(value, mode)}
      wheelNames={wheelNames[mode]}
      widths={mode === 'dateTime' ? [4, 3, 3, 3, 3] : undefined}
      onConfirm={(names) => onConfirm(fromWheels(names, mode, value))}
      onCancel={onCancel}
    />
  );
}
