import { useCalendarModal } from '@/hooks/useCalendarModal';
import { CalendarComponent } from './CalendarComponent';
import { DropDown } from './DropDown';

interface Props {
  open: boolean;
  hide: () => void;
}

/** The days for which activities are shown. Marked days stay marked while the panel is closed. */
export function TimePicker({ open, hide }: Props) {
  const calendar = useCalendarModal();
  return (
    <DropDown open={open}>
      <CalendarComponent {...calendar} onConfirmed={hide} />
    </DropDown>
  );
}
