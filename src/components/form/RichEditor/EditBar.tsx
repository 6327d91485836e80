import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { KeyboardAvoidingArea } from '@/components/page/KeyboardAvoidingArea';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { Icon } from '@/icons/Icon';
import type { IconName } from '@/icons/names';
import { useEditorContext } from './useEditor';

export const EDIT_BAR_HEIGHT = px(44);

interface ToogleButtonProps {
  format: string;
  icon: IconName;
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
      <Icon name={icon} size={px(20)} />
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
          <ToogleButton format="bold" icon="$icon_fuwenbenbianjiqi_jiacu" label="加粗" action={toggleBlock} />
          <ToogleButton
            format="italic"
            icon="$icon_fuwenbenbianjiqi_xieti"
            label="斜体"
            action={toggleBlock}
          />
          {(
            [
              ['left', 'zuoduiqi', '左对齐'],
              ['center', 'juzhong', '居中'],
              ['right', 'youduiqi', '右对齐'],
            ] as const
          ).map(([side, icon, label]) => (
            <ToogleButton
              key={side}
              format="justify"
              toVlue={side}
              icon={`$icon_fuwenbenbianjiqi_${icon}`}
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
            <Icon name="$icon_fuwenbenbianjiqi_tupian" size={px(20)} />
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
