import { useMemoizedFn } from 'ahooks';
import { memo, type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { Keyboard, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { GrabBar } from '@/components/overlays/GrabBar';
import { ModalSheet, type ModalSheetHandle } from '@/components/overlays/ModalSheet';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { keyboard } from '@/platform/keyboard';
import { apiCatalogue, isOk } from '@/services/api';
import type { UserRow } from '@/shared/api/types';
import { ActionRow } from './ActionRow';
import { Contacts } from './Contacts';
import { Friend } from './Friend';
import { Message } from './Message';
import type { ShareBoardActions } from './types';

export interface ShareBoardHandle {
  open(): void;
  close(): void;
}

const CONTACTS = 20;
const MESSAGE_HEIGHT = px(360);

/** The sheet through which everything is shared. It offers what it is given a function for. */
export const ShareBoard = memo(function ShareBoard({
  ref,
  ...actions
}: ShareBoardActions & { ref?: Ref<ShareBoardHandle> }) {
  const { toFriend, onShow, onHide, height = px(270) } = actions;
  const { bottom } = useSafeAreaInsets();
  const board = useRef<ModalSheetHandle>(null);
  const friends = useRef<ModalSheetHandle>(null);
  const [contacts, setContacts] = useState<UserRow[]>([]);
  const [chosenId, setChosenId] = useState<number>();
  const [keyboardHeight, setKeyboardHeight] = useState(0);
  const isWriting = chosenId !== undefined;

  const open = useMemoizedFn(async () => {
    setChosenId(undefined);
    board.current?.open();
    onShow?.();
    if (!toFriend) return;
    const reply = await apiCatalogue.getRecentContactList({ page: 1, size: CONTACTS });
    if (isOk(reply)) setContacts(reply.data);
  });
  useImperativeHandle(ref, () => ({ open: () => void open(), close: () => board.current?.close() }), [open]);

  // The sheet makes room for the keyboard itself.
  useEffect(() => {
    if (!isWriting) return;
    const stopWatching = keyboard.watch((state) => setKeyboardHeight(state.isOpen ? state.height : 0));
    const endOverlap = keyboard.letOverlap();
    return () => {
      stopWatching();
      endOverlap();
      setKeyboardHeight(0);
    };
  }, [isWriting]);

  const send = (messageContent: string) => {
    const contact = contacts.find(({ userId }) => userId === chosenId);
    if (contact) toFriend?.(contact, messageContent.trim());
  };

  return (
    <>
      <ModalSheet
        ref={board}
        title="分享到"
        height={(isWriting ? MESSAGE_HEIGHT + keyboardHeight : height) + bottom / 2 + px(10)}
        onClosed={() => {
          setChosenId(undefined);
          onHide?.();
        }}
      >
        {toFriend && (
          <Contacts
            contacts={contacts}
            chosenId={chosenId}
            onFriendHandle={() => {
              board.current?.close();
              friends.current?.open();
            }}
            selectFriend={({ userId }) => setChosenId(userId)}
          />
        )}
        {isWriting ? (
          <Message
            cancel={() => {
              Keyboard.dismiss();
              setChosenId(undefined);
            }}
            confirm={send}
          />
        ) : (
          <ActionRow {...actions} />
        )}
      </ModalSheet>
      {toFriend && (
        <ModalSheet ref={friends} title="分享给好友" height={px(550)} isDraggable={false} onClosed={onHide}>
          <Friend shareFriend={(contact) => toFriend(contact)} />
        </ModalSheet>
      )}
    </>
  );
});

/** The same choices as a strip at the foot of a page. */
export function ShareStrip(actions: ShareBoardActions) {
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.strip, { paddingBottom: bottom }]}>
      <GrabBar />
      <Text style={styles.title}>分享到</Text>
      <ActionRow {...actions} />
    </View>
  );
}

const styles = StyleSheet.create({
  strip: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    minHeight: px(172),
    borderTopLeftRadius: px(12),
    borderTopRightRadius: px(12),
    backgroundColor: colors.ground,
  },
  title: { ...textStyles.title, marginBottom: px(4), textAlign: 'center' },
});
