import { useMemoizedFn } from 'ahooks';
import { debounce } from 'es-toolkit/function';
import { useAtomValue } from 'jotai';
import { useEffect, useMemo, useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';
import { appStore } from '@/services/appStore';
import { globalAtoms } from '@/services/atoms';
import { chatStorageService } from '@/services/chat/chatStorageService';

const TYPING_PAUSE_MS = 500;

/** The chats of the signed-in side, and what its user searches for. */
export function useChatList() {
  const list = useAtomValue(globalAtoms.chatRoomLists);
  // A chat in which nobody has written yet isn't listed.
  const chatRoomLists = useMemo(() => list.filter(({ message }) => message?.uuid), [list]);
  const [text, setText] = useState('');
  const [height, setHeight] = useState(0);

  const onchange = useMemo(() => debounce((typed: string) => setText(typed.trim()), TYPING_PAUSE_MS), []);
  useEffect(() => onchange.cancel, [onchange]);

  const deleteChatList = useMemoizedFn((roomId: string) => {
    const all = appStore.get(globalAtoms.chatRoomLists);
    if (!all.some((entry) => entry.roomId === roomId)) return;
    appStore.set(
      globalAtoms.chatRoomLists,
      all.filter((entry) => entry.roomId !== roomId),
    );
    chatStorageService.deleteChatRoom(roomId);
  });
  const onLayout = useMemoizedFn(({ nativeEvent }: LayoutChangeEvent) =>
    setHeight(nativeEvent.layout.height),
  );

  return { chatRoomLists, deleteChatList, onchange, text, onLayout, height };
}
