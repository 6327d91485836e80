import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ScrollPicker } from '@/components/form/ScrollPicker';
import { ModalView } from '@/components/overlays/ModalView';
import { colors } from '@/fe-design/colors';
import { Portal } from '@/fe-design/Portal';
import { px } from '@/fe-design/px';
import { useHardwardPress } from '@/hooks/useHardwardPress';
import type { StandIn, WheelEntry } from './linkedWheels';
import { useLinkedWheels } from './useLinkedWheels';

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
  const { wheels, names, turn, rest } = useLinkedWheels(data, selected, standIn);
  // Wheels without entries have nothing to confirm.
  const confirm = () => (wheels.length > 0 ? onConfirm(names) : onCancel());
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
                <ScrollPicker
                  name={wheelNames[level] ?? title}
                  dataSource={labels}
                  selectedIndex={index}
                  itemHeight={px(40)}
                  wrapperWidth="100%"
                  highlightStyle={styles.chosenRow}
                  labelStyle={styles.label}
                  selectedLabelStyle={styles.chosenLabel}
                  onValueChange={(name) => turn(level, name)}
                  onRest={rest}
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
  chosenRow: { borderTopWidth: 1, borderBottomWidth: 1, borderColor: '#D5D5D5' },
  label: { paddingHorizontal: px(6), fontSize: px(17), color: 'rgb(56, 56, 56)', opacity: 0.45 },
  chosenLabel: { opacity: 1 },
});
