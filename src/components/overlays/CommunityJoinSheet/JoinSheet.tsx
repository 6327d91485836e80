/*
 * Draws the sheet with the community, its question, a field for the answer and two buttons. It
 * keeps no state of its own: typed text goes out through `onAnswer` and comes back as `answer`.
 * The cancel button, a step back and the owner's `close` all only start the closing of the bottom
 * sheet. Its `onClose` then reports the end through `onClosed`, as it also does after a pan down,
 * and the owner can take the component away.
 */
import BottomSheet, { BottomSheetView } from '@gorhom/bottom-sheet';
import { type Ref, useImperativeHandle, useRef } from 'react';
import { Keyboard, StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/form/Button';
import { Image } from '@/components/media/Image';
import { GrabBar } from '@/components/overlays/GrabBar';
import { ModalView } from '@/components/overlays/ModalView';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useHardwardPress } from '@/hooks/useHardwardPress';
import { TextField } from '@/platform/textField';
import { getImageURI_square } from '@/services/upload';
import { validate } from '@/shared/validate';
import type { JoinedCommunity } from './index';

interface Props {
  communityInfo: JoinedCommunity;
  question: string;
  joinTips: string;
  answer: string;
  /**
   * Gets the whole text at each change. What the field shows next is the `answer` that the owner
   * returns, which may be shorter.
   */
  onAnswer(text: string): void;
  onConfirm(): void;
  /**
   * Comes when the sheet has closed, not when closing begins. Removing the component earlier would
   * cut the movement short.
   */
  onClosed(): void;
  ref?: Ref<{ close(): void }>;
}

/**
 * Goes to `getMaxLen` together with the current answer. The owner's `cutAnswer` holds the text to
 * 100 UTF-16 units besides.
 */
const ANSWER_BUDGET = 300;
/**
 * The sheet opens at the first height, and focusing the field expands it to the second. The array
 * stands outside the component so that it stays the same one from draw to draw.
 */
const SNAP_POINTS = [px(330), '100%'];

/** The sheet itself, open from the moment it is drawn. */
export default function JoinSheet({
  communityInfo,
  question,
  joinTips,
  answer,
  onAnswer,
  onConfirm,
  onClosed,
  ref,
}: Props) {
  const sheet = useRef<BottomSheet>(null);
  const close = () => sheet.current?.close();
  useImperativeHandle(ref, () => ({ close }));
  // A step back closes the sheet and counts as handled, so that it doesn't also leave the page
  // below.
  useHardwardPress(() => {
    close();
    return true;
  });

  return (
    <BottomSheet
      ref={sheet}
      snapPoints={SNAP_POINTS}
      enableDynamicSizing={false}
      enablePanDownToClose
      keyboardBehavior="extend"
      handleComponent={null}
      backgroundStyle={styles.sheet}
      onClose={() => {
        // Each way of closing ends here, so the keyboard can't outlast the field it was opened
        // for.
        Keyboard.dismiss();
        onClosed();
      }}
    >
      <BottomSheetView>
        <ModalView aria-label="加入圈子" aria-modal={false} style={styles.content}>
          <GrabBar />
          <View style={styles.community}>
            <Image
              source={{ uri: getImageURI_square(communityInfo.communityProfilePictureUrl, 180) }}
              resizeMode="cover"
              style={styles.picture}
            />
            <View style={styles.communityTexts}>
              <Text numberOfLines={1} style={styles.name}>
                {communityInfo.communityName}
              </Text>
              <Text style={styles.joinTips}>{joinTips}</Text>
            </View>
          </View>
          <Text style={styles.question}>{question}</Text>
          <View style={styles.answerBox}>
            <TextField
              multiline
              textAlignVertical="top"
              placeholder="请在这里输入回答，100字以内"
              placeholderTextColor={colors.textHint}
              maxLength={validate.getMaxLen(answer, ANSWER_BUDGET)}
              value={answer}
              onChangeText={onAnswer}
              onFocus={() => sheet.current?.expand()}
              style={styles.answer}
            />
          </View>
          <View style={styles.buttons}>
            <Button title="取消" look="quiet" containerStyle={styles.cancel} onPress={close} />
            <Button title="确定" containerStyle={styles.confirm} onPress={onConfirm} />
          </View>
        </ModalView>
      </BottomSheetView>
    </BottomSheet>
  );
}

/**
 * The two buttons and their gap take 122 + 14 + 202 = 338 design points, and the padding another
 * 30. Where that is too wide, the confirm button alone shrinks. `minWidth: 0` lets a long name be
 * cut to its line instead of pushing the row wider, and the fixed height of the answer box keeps
 * the buttons in place while the text grows.
 */
const styles = StyleSheet.create({
  sheet: {
    backgroundColor: colors.ground,
    borderTopLeftRadius: 12,
    borderTopRightRadius: 12,
    boxShadow: '0 -4px 24px rgba(0, 0, 0, 0.12)',
  },
  content: { paddingHorizontal: px(15) },
  community: { flexDirection: 'row' },
  picture: { width: px(60), height: px(60), borderRadius: px(10) },
  communityTexts: { flex: 1, minWidth: 0, marginLeft: px(15) },
  name: { fontWeight: 'bold', color: colors.text },
  joinTips: { ...textStyles.note, marginTop: px(6) },
  question: { marginTop: px(23), marginBottom: px(12) },
  answerBox: { height: px(100), padding: px(12), borderRadius: px(10), backgroundColor: colors.groundPage },
  answer: { flex: 1, padding: 0 },
  buttons: { marginTop: px(20), flexDirection: 'row', justifyContent: 'center' },
  cancel: { width: px(122) },
  confirm: { width: px(202), marginLeft: px(14), flexShrink: 1 },
});
