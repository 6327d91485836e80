import { type Ref, useImperativeHandle, useRef } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Popover as Bubble, type PopoverHandle as BubbleHandle } from '@/components/overlays/Popover';
import { px } from '@/fe-design/px';
import type { PopoverHandle } from './context';
import { type MenuItem, menuItems } from './menuItems';

interface Props {
  actionHandleClick(actionId: number, uuid: string): void;
  ref?: Ref<PopoverHandle>;
}

/** What can be done with a message, beside its bubble. */
export function Popover({ actionHandleClick, ref }: Props) {
  const { top } = useSafeAreaInsets();
  const menu = useRef<BubbleHandle<MenuItem>>(null);
  const uuid = useRef('');

  useImperativeHandle(
    ref,
    () => ({
      show(width, height, pageX, pageY, _isMe, message) {
        uuid.current = message.uuid;
        menu.current?.show({ width, height, pageX, pageY }, menuItems(message));
      },
      hide: () => menu.current?.hide(),
    }),
    [],
  );
  return (
    <Bubble
      ref={menu}
      upperEdge={top + px(44)}
      gap={px(20)}
      actionHandleClick={({ id }) => actionHandleClick(id, uuid.current)}
    />
  );
}
