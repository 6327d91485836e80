import { useCalendarModal } from '@/components/form/useCalendarModal';
import { CalendarComponent } from './CalendarComponent';
import { DropDown } from './DropDown';

interface Props {
  open: boolean;
  hide: () => void;
  /** How high the panel can be without leaving the feed. */
  room?: number;
}

/** The days for which activities are shown. Marked days stay marked while the panel is closed. */
export function TimePicker({ open, hide, room }: Props) {
  const calendar = useCalendarModal();
  return (
    <DropDown open={open}>
      <CalendarComponent {...calendar} maxHeight={room} onConfirmed={hide} />
    </DropDown>
  );
}
