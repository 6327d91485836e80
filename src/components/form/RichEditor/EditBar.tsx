import { type ReactNode, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { KeyboardAvoidingArea } from '@/components/page/KeyboardAvoidingArea';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { Icon } from '@/icons/Icon';
import { CentreIcon, ItalicIcon, LeftIcon, PictureIcon, RightIcon } from './icons';
import { useEditorContext } from './useEditor';

export const EDIT_BAR_HEIGHT = px(44);
const ICON_SIZE = px(20);

interface ToogleButtonProps {
  format: string;
  icon: ReactNode;
  label: string;
  action: (format: string, toVlue?: string) => void;
  toVlue?: string;
  /** Whether the button stays pressed until it is pressed again. */
  showStatus?: boolean;
}

function ToogleButton({ format, icon, label, action, toVlue, showStatus = true }: ToogleButtonProps) {
  const [isOn, setIsOn] = useState(false);
  return (
    <Pressable
      role="button"
      aria-label={label}
      aria-pressed={showStatus ? isOn : undefined}
      style={[styles.button, isOn && styles.pressed]}
      onPress={() => {
        action(format, toVlue);
        if (showStatus) setIsOn(!isOn);
      }}
    >
      {icon}
    </Pressable>
  );
}

/** The buttons below the text; they rise with the keyboard. */
export function EditBar({ onKeyboard }: { onKeyboard: (isOpen: boolean, height: number) => void }) {
  const { toggleBlock, toggleStyle, uploadImg, blur } = useEditorContext();
  const { bottom } = useSafeAreaInsets();
  return (
    <KeyboardAvoidingArea onShowKeyBoard={onKeyboard}>
      <View style={[styles.bar, { height: EDIT_BAR_HEIGHT + bottom, paddingBottom: bottom }]}>
        <View style={styles.row}>
          <ToogleButton
            format="bold"
            icon={<Icon name="$icon_fuwenbenbianjiqi_jiacu" size={ICON_SIZE} />}
            label="加粗"
            action={toggleBlock}
          />
          <ToogleButton
            format="italic"
            icon={<ItalicIcon size={ICON_SIZE} />}
            label="斜体"
            action={toggleBlock}
          />
          {(
            [
              ['left', LeftIcon, '左对齐'],
              ['center', CentreIcon, '居中'],
              ['right', RightIcon, '右对齐'],
            ] as const
          ).map(([side, SideIcon, label]) => (
            <ToogleButton
              key={side}
              format="justify"
              toVlue={side}
              icon={<SideIcon size={ICON_SIZE} />}
              label={label}
              action={toggleStyle}
              showStatus={false}
            />
          ))}
          <Pressable
            role="button"
            aria-label="插入图片"
            style={styles.button}
            onPress={() => void uploadImg()}
          >
            <PictureIcon size={ICON_SIZE} />
          </Pressable>
        </View>
        <Pressable role="button" hitSlop={10} onPress={blur}>
          <Text style={styles.done}>完成</Text>
        </Pressable>
      </View>
    </KeyboardAvoidingArea>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: px(10),
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: colors.line,
  },
  row: { flexDirection: 'row', gap: px(6) },
  button: {
    width: px(36),
    height: px(32),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: px(4),
  },
  pressed: { backgroundColor: '#eee' },
  done: { paddingHorizontal: px(5), fontSize: px(15), fontWeight: 'bold', color: colors.text },
});
