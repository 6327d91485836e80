import type { ReactNode } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { CountBadge } from '@/components/cells/CountBadge';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { Icon } from '@/icons/Icon';
import type { IconName } from '@/icons/names';
import { onKeys } from '@/platform/keys';

export interface Tab {
  name: string;
  label: string;
  /** As it looks now, focused or not. */
  icon?: IconName;
  /** How much is unread behind it. */
  count?: number;
  'aria-label'?: string;
  testID?: string;
}

interface Props {
  tabs: Tab[];
  /** Which one is open. */
  index: number;
  onPress(index: number): void;
  onLongPress?(index: number): void;
  /** Draws the open tab's icon in its own way. */
  renderChosen?(icon: ReactNode): ReactNode;
}

/** The tabs at the foot of either side, each with its icon above its label, and the number of what is unread. */
export function TabRow({ tabs, index: openIndex, onPress, onLongPress, renderChosen }: Props) {
  return (
    <View role="tablist" style={styles.row}>
      {tabs.map(({ name, label, icon, count = 0, 'aria-label': spoken = label, testID }, index) => {
        const isOpen = index === openIndex;
        const drawing = <Icon name={icon} size={px(26)} />;
        return (
          <Pressable
            key={name}
            role="tab"
            aria-selected={isOpen}
            aria-label={spoken}
            testID={testID}
            style={styles.tab}
            onPress={() => onPress(index)}
            onLongPress={onLongPress && (() => onLongPress(index))}
            {...onKeys({ ' ': () => onPress(index) })}
          >
            <View style={styles.icon}>
              {count > 0 && (
                <View style={styles.ring}>
                  <CountBadge count={count} />
                </View>
              )}
              {isOpen && renderChosen ? renderChosen(drawing) : drawing}
            </View>
            <Text style={[styles.label, isOpen && styles.openLabel]}>{label}</Text>
          </Pressable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flex: 1, flexDirection: 'row' },
  tab: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  icon: { width: px(26), height: px(26), alignItems: 'center', justifyContent: 'center' },
  label: { marginTop: px(2), fontSize: px(11), fontWeight: '400', color: colors.textMuted },
  openLabel: { fontWeight: 'bold', color: colors.text },
  ring: {
    position: 'absolute',
    top: -px(5),
    left: px(15),
    zIndex: 1,
    padding: px(1),
    borderRadius: px(8.5),
    backgroundColor: colors.ground,
  },
});
