import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ModalView } from '@/components/overlays/ModalView';
import { colors } from '@/fe-design/colors';
import { Portal } from '@/fe-design/Portal';
import { px } from '@/fe-design/px';
import { useHardwardPress } from '@/hooks/useHardwardPress';
import { linkedWheels, type StandIn, type WheelEntry } from './linkedWheels';
import { Wheel } from './Wheel';

export type { WheelEntry };

interface Props {
  /** The first wheel's entries; the children of the chosen one fill the next wheel. */
  data: readonly WheelEntry[];
  /** The names at which the wheels begin. */
  selected?: readonly string[];
  /** `nearest` is for numbers: the 31st becomes the last day of a shorter month. */
  standIn?: StandIn;
  /** The relative width of each wheel; one without width isn't drawn, but its name is confirmed all the same. */
  widths?: readonly number[];
  wheelNames?: readonly string[];
  title?: string;
  confirmText?: string;
  cancelText?: string;
  /** Whether a press on the dimmed page closes the wheels. */
  overlayClose?: boolean;
  onConfirm(names: string[]): void;
  /** Asks to be closed: "cancel", a press on the dimmed page, or the Escape key. */
  onCancel(): void;
}

/** Wheels to choose from, at the bottom of the dimmed screen for as long as this is mounted. */
export function WheelPicker(props: Props) {
  return (
    <Portal onFailed={props.onCancel}>
      <Panel {...props} />
    </Portal>
  );
}

function Panel({
  data,
  selected = [],
  standIn,
  widths = [],
  wheelNames = [],
  title = '',
  confirmText = '确认',
  cancelText = '取消',
  overlayClose = true,
  onConfirm,
  onCancel,
}: Props) {
  const { bottom } = useSafeAreaInsets();
  const [names, setNames] = useState(selected);
  const wheels = linkedWheels(data, names, standIn);
  const shownNames = wheels.map(({ labels, index }) => labels[index] ?? '');
  // Wheels without entries have nothing to confirm.
  const confirm = () => (wheels.length > 0 ? onConfirm(shownNames) : onCancel());
  useHardwardPress(() => {
    onCancel();
    return true;
  });

  return (
    <View style={styles.screen}>
      <Pressable
        aria-label={cancelText}
        tabIndex={-1}
        style={styles.dim}
        onPress={() => overlayClose && onCancel()}
      />
      <ModalView aria-label={title || '选择'} style={[styles.panel, { paddingBottom: bottom }]}>
        <View style={styles.toolbar}>
          <Pressable role="button" style={styles.button} onPress={onCancel}>
            <Text style={styles.buttonText}>{cancelText}</Text>
          </Pressable>
          <Text style={styles.title}>{title}</Text>
          <Pressable role="button" style={styles.button} onPress={confirm}>
            <Text style={styles.buttonText}>{confirmText}</Text>
          </Pressable>
        </View>
        <View style={styles.wheels}>
          {wheels.map(({ labels, index }, level) => {
            const width = widths[level] ?? 1;
            if (width === 0) return null;
            return (
              <View key={level} style={{ flex: width }}>
                <Wheel
                  name={wheelNames[level] ?? title}
                  labels={labels}
                  index={index}
                  // The wheels after it stay where they stand, if they still have that entry.
                  onChange={(row) =>
                    setNames(shownNames.map((shown, i) => (i === level ? (labels[row] ?? '') : shown)))
                  }
                />
              </View>
            );
          })}
        </View>
      </ModalView>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, justifyContent: 'flex-end' },
  dim: { ...StyleSheet.absoluteFill, backgroundColor: colors.dim },
  panel: { backgroundColor: colors.groundPicture },
  toolbar: {
    height: px(44),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: '#D5D5D5',
  },
  button: { height: px(44), paddingHorizontal: px(15), justifyContent: 'center' },
  buttonText: { fontSize: px(16), color: 'rgb(52, 120, 246)' },
  title: { fontSize: px(16), color: 'rgb(56, 56, 56)' },
  wheels: { flexDirection: 'row', minHeight: px(200) },
});
