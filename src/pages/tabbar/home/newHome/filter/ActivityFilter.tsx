import { useNavigation } from '@react-navigation/native';
import { useContext, useEffect, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useHardwardPress } from '@/hooks/useHardwardPress';
import { useWhenDrawn } from '@/hooks/useWhenDrawn';
import { canBlur } from '@/platform/blur';
import type { HomeActivityType } from '@/shared/api/types';
import { TabBarContext } from '../../../TabBarContext';
import { AreaPicker } from './AreaPicker';
import { TimePicker } from './TimePicker';
import { TypePicker } from './TypePicker';

/** The feed's drop-down panels; -1 stands for none. */
export enum FilterType {
  TYPE = 0,
  TIME = 1,
  AREA = 2,
}

interface Props {
  /** The panel that is open. */
  kind: FilterType | -1;
  hide: () => void;
  typeData: HomeActivityType[];
  focusedRoute?: string;
  toTab: (routeName: string) => void;
}

/** How far the dimming reaches up behind the filter row. */
const OVERLAP = px(20);
/** Where the feed shows through the tab bar, the bar floats over its end. */
const COVERED_END = canBlur ? px(84) : 0;

/** Dims the feed under an open panel. A press on it closes the panel, and so does the way back. */
function Backdrop({ hide, onHeight }: Pick<Props, 'hide'> & { onHeight: (height: number) => void }) {
  const navigation = useNavigation();
  useHardwardPress(() => {
    // A page that was opened meanwhile has the key for itself.
    if (!navigation.isFocused()) return false;
    hide();
    return true;
  });
  return (
    <Pressable
      aria-label="关闭筛选"
      tabIndex={-1}
      style={styles.backdrop}
      onPress={hide}
      onLayout={({ nativeEvent }) => onHeight(nativeEvent.layout.height)}
    />
  );
}

/** The filter panels over a dimmed feed; one is open at most. */
export const ActivityFilter = (props: Props) => useWhenDrawn() && <Panels {...props} />;

function Panels({ kind, hide, typeData, focusedRoute, toTab }: Props) {
  const { showTabBar } = useContext(TabBarContext);
  const [room, setRoom] = useState<number>();
  // biome-ignore lint/correctness/useExhaustiveDependencies: every opening and closing leaves the tab bar shown.
  useEffect(() => {
    showTabBar.value = true;
  }, [kind, showTabBar]);

  return (
    <View style={styles.area}>
      {kind !== -1 && <Backdrop hide={hide} onHeight={(height) => setRoom(height - OVERLAP - COVERED_END)} />}
      <TypePicker
        open={kind === FilterType.TYPE}
        data={typeData}
        focusedRoute={focusedRoute}
        hide={hide}
        toTab={toTab}
      />
      <TimePicker open={kind === FilterType.TIME} hide={hide} room={room} />
      <AreaPicker open={kind === FilterType.AREA} />
    </View>
  );
}

const styles = StyleSheet.create({
  area: { flex: 1, pointerEvents: 'box-none' },
  backdrop: {
    position: 'absolute',
    top: -OVERLAP,
    left: 0,
    right: 0,
    bottom: 0,
    backgroundColor: colors.dim,
  },
});
