/*
 * Shows a box with an icon, a text and two buttons above everything, from a plain function call
 * instead of a component in the page. `DialogShow` puts a `DialogView` into the portal and returns
 * its key, and `DialogHide` takes that key to remove it. The key of the latest dialog is kept for
 * the whole module, so a new one first removes the one before. The cancel button, and by default
 * Escape and a press outside, close the dialog; confirming leaves that to the caller.
 */
import type { ReactNode } from 'react';
import {
  Keyboard,
  Pressable,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import Animated, { FadeIn, FadeOut } from 'react-native-reanimated';
import { Button } from '@/components/form/Button';
import { colors } from '@/fe-design/colors';
import { Portal } from '@/fe-design/Portal';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Icon } from '@/icons/Icon';
import type { IconName } from '@/icons/names';
import { useEscapeKey } from '@/platform/escapeKey';
import { useModalFocus } from '@/platform/modalKeys';

export interface DialogOptions {
  /**
   * Names the dialog for screen readers as well; without it `decText` does.
   */
  title?: string;
  decText?: string;
  /**
   * Drawn in place of `decText`, which then only serves as the dialog's name when there is no
   * title.
   */
  renderText?: () => ReactNode;
  /**
   * Replaces the icon along with the margins around it, so the three `Icon` options below have no
   * effect.
   */
  iconRender?: () => ReactNode;
  IconName?: IconName;
  /** In design points. */
  IconSize?: number;
  IconStyle?: StyleProp<ViewStyle>;
  confirmText?: string;
  cancelText?: string;
  /** The confirm button doesn't close the dialog: call `dialogHide` here. */
  comfirm?: () => void;
  /**
   * Runs for the built-in cancel button only. Escape and a press outside close the dialog without
   * it.
   */
  onCancel?: () => void;
  /**
   * What is drawn here has to close the dialog itself, with the key from `DialogShow`; `onCancel`
   * isn't called for it.
   */
  renderCancel?: () => ReactNode;
  /** A press outside the box closes the dialog. */
  overlayClose?: boolean;
  titleStyle?: StyleProp<TextStyle>;
  decTextStyle?: StyleProp<TextStyle>;
  cancelStyle?: StyleProp<TextStyle>;
  /**
   * A `height` in here becomes the least height of the box, not a fixed one.
   */
  customStyles?: StyleProp<ViewStyle>;
  /**
   * Lies under the dialog's own dimming style, so it can't change the colour or the position.
   */
  overlayStyle?: StyleProp<ViewStyle>;
  btnStyle?: StyleProp<ViewStyle>;
  /**
   * This and `cancelBtnStyle` replace the default styles, including `flex: 1` and the height,
   * whereas `btnStyle` adds to the row's own.
   */
  comfirmBtnStyle?: StyleProp<ViewStyle>;
  cancelBtnStyle?: StyleProp<ViewStyle>;
}

const BOX_HEIGHT = px(292);

/**
 * Stays set after its dialog has closed, so the next `DialogShow` may remove a key that is already
 * gone. It is -1 until the first dialog.
 */
let shownKey = -1;

function DialogView({
  title,
  decText,
  renderText,
  iconRender,
  IconName = '$icon_hint_Lightbulb',
  IconSize = 72,
  IconStyle,
  confirmText = '确定',
  cancelText = '取消',
  comfirm,
  onCancel,
  renderCancel,
  overlayClose = true,
  titleStyle,
  decTextStyle,
  cancelStyle,
  customStyles,
  overlayStyle,
  btnStyle,
  comfirmBtnStyle = styles.confirmButton,
  cancelBtnStyle = styles.cancelButton,
  close,
}: DialogOptions & { close: () => void }) {
  // Undefined when the dialog insists on an answer, which turns off the press outside and Escape
  // together.
  const closeFromOutside = overlayClose ? close : undefined;
  useEscapeKey(() => {
    closeFromOutside?.();
    // Escape counts as handled even when it may not close the dialog, so that it doesn't act on
    // what lies below.
    return true;
  });
  const box = useModalFocus();
  // A text that needs more room than the box has makes it grow.
  const { height = BOX_HEIGHT, ...customBox } = StyleSheet.flatten(customStyles) ?? {};

  return (
    <>
      <Animated.View
        entering={FadeIn.duration(150)}
        exiting={FadeOut.duration(150)}
        style={[overlayStyle, styles.dim]}
      />
      <Pressable style={styles.outside} onPress={closeFromOutside} tabIndex={-1}>
        <Animated.View entering={FadeIn}>
          {/* Takes the presses on the box, which must not reach the area around it. */}
          <Pressable
            ref={box}
            style={[styles.box, customBox, { minHeight: height }]}
            tabIndex={-1}
            role="dialog"
            aria-modal
            aria-label={title ?? decText}
          >
            {iconRender ? (
              iconRender()
            ) : (
              <View style={styles.icon}>
                <Icon name={IconName} size={px(IconSize)} style={IconStyle} />
              </View>
            )}
            {!!title && <Text style={[styles.title, titleStyle]}>{title}</Text>}
            {renderText ? renderText() : <Text style={[styles.description, decTextStyle]}>{decText}</Text>}
            <View style={styles.buttonRoom} />
            <View style={[styles.buttons, btnStyle]}>
              {renderCancel ? (
                renderCancel()
              ) : (
                <Button
                  title={cancelText}
                  look="quiet"
                  containerStyle={cancelBtnStyle}
                  textStyle={[styles.cancelTitle, cancelStyle]}
                  onPress={() => {
                    // The caller hears of it while the dialog still stands; a dialog that it opens
                    // here has a key of its own, which `close` doesn't touch.
                    onCancel?.();
                    close();
                  }}
                />
              )}
              <Button
                title={confirmText}
                containerStyle={comfirmBtnStyle}
                textStyle={styles.confirmTitle}
                onPress={comfirm}
              />
            </View>
          </Pressable>
        </Animated.View>
      </Pressable>
    </>
  );
}

/** One dialog at a time. */
export const Dialog = {
  DialogShow(options: DialogOptions): number {
    // The earlier dialog goes without its `onCancel`, so its caller isn't told.
    Portal.remove(shownKey);
    Keyboard.dismiss();
    // `close` reads `key` only when it is called, which must be after `Portal.add` has returned.
    const key = Portal.add(<DialogView {...options} close={() => Dialog.DialogHide(key)} />);
    shownKey = key;
    return key;
  },
  DialogHide: Portal.remove,
};

/**
 * The buttons are placed absolutely, 20 from the bottom like the padding, so the text doesn't know
 * of them. `buttonRoom` keeps 52 free in the flow: 40 for the buttons and 12 of space above. The
 * box has 244 - 40 = 204 for its content, and the title's negative margins make that 220, enough
 * for fifteen characters of 14, which take 210.
 */
const styles = StyleSheet.create({
  dim: { ...StyleSheet.absoluteFill, backgroundColor: colors.dimDeep },
  outside: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  box: {
    width: px(244),
    padding: px(20),
    borderRadius: px(20),
    backgroundColor: colors.ground,
    alignItems: 'center',
  },
  icon: { marginTop: px(8), marginBottom: px(30) },
  title: {
    // Wider than what stands below it: a question of fifteen characters keeps to one line.
    marginHorizontal: -px(8),
    fontSize: px(14),
    fontWeight: '400',
    color: colors.text,
    lineHeight: px(22),
    textAlign: 'center',
  },
  description: { ...textStyles.note, marginTop: px(8), lineHeight: px(18), textAlign: 'center' },
  buttonRoom: { height: px(52) },
  buttons: {
    position: 'absolute',
    left: px(20),
    right: px(20),
    bottom: px(20),
    flexDirection: 'row',
    alignItems: 'flex-start',
    justifyContent: 'space-between',
  },
  confirmButton: { flex: 1, height: px(40) },
  cancelButton: { flex: 1, height: px(40), marginRight: px(12) },
  cancelTitle: { fontSize: px(14), fontWeight: '400' },
  confirmTitle: { fontSize: px(14), fontWeight: 'bold' },
});
