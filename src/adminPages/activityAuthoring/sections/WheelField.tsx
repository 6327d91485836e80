import { useState } from 'react';
import { CallbackInput } from '@/components/form/Forms';
import { WheelPicker } from '@/components/form/WheelPicker';
import type { WheelEntry } from '@/components/form/WheelPicker/linkedWheels';
import { useRequest } from '@/components/overlays/useRequest';
import type { ApiResult } from '@/shared/api/types';

interface Props {
  label: string;
  /** What is shown; nothing before something was chosen. */
  value?: string;
  entries: readonly WheelEntry[];
  /** The names at which the wheels begin. */
  selected?: readonly string[];
  editable?: boolean;
  /** Asked at each press; true refuses it. */
  beforeEach?(): boolean;
  /** Gets the entries, should they be missing. */
  load(): Promise<ApiResult | undefined>;
  onPick(names: string[]): void;
}

/** A required value that is chosen on wheels. */
export function WheelField({ label, value, entries, selected, editable, beforeEach, load, onPick }: Props) {
  const [isPicking, setIsPicking] = useState(false);
  const { request } = useRequest();
  const open = async () => {
    if (beforeEach?.()) return;
    if (entries.length > 0 || (await request(load))) setIsPicking(true);
  };
  return (
    <>
      <CallbackInput
        label={label}
        placeholder="请选择"
        emptyText="请选择"
        isRequired
        editable={editable}
        behavior={{ pageName: '' }}
        defalutValue={value}
        onClick={() => void open()}
        onCallback={() => {}}
      />
      {isPicking && entries.length > 0 && (
        <WheelPicker
          confirmText="确定"
          wheelNames={[label, label]}
          data={entries}
          selected={selected}
          onConfirm={(names) => {
            setIsPicking(false);
            onPick(names);
          }}
          onCancel={() => setIsPicking(false)}
        />
      )}
    </>
  );
}
