/*
 * Draws a header with a back button and a title that opens a menu of labels. The caller owns the
 * choice and passes it in as an index, while only the open state is kept here. Pressing a label
 * closes the menu and reports its index; pressing anywhere else on the veil just closes it.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useBackPress } from '@/hooks/useBackPress';
import { Icon } from '@/icons/Icon';

interface Props {
  /**
   * Each label is also the React key of its menu item, so no two may be alike.
   */
  labels: readonly string[];
  /** The place of the label that is shown. */
  chosen: number;
  /**
   * Called for the label already chosen too, so the caller should expect its current index.
   */
  onChoose(index: number): void;
}

/** A page's header whose title is a choice. Its page has to cover the whole screen, which an open menu dims. */
export function TitleMenu({ labels, chosen, onChoose }: Props) {
  const { top } = useSafeAreaInsets();
  const pressBack = useBackPress();
  const [isOpen, setIsOpen] = useState(false);
  const close = () => setIsOpen(false);
  // Serves as both the header's height and the menu's top, so the menu hangs right below the
  // header. With an inset of 47 both are 47 + px(44).
  const height = top + px(44);

  // The veil is a sibling of the header and fills their common parent, not the header. It comes
  // later and has a zIndex, so it covers the title as well, and a press there closes the menu.
  return (
    <>
      <View style={[styles.header, { height }]}>
        <View style={styles.row}>
          <Pressable role="button" aria-label="返回" hitSlop={10} onPress={pressBack}>
            <Icon name="$icon_common_goback" size={20} />
          </Pressable>
          <Pressable
            role="button"
            aria-expanded={isOpen}
            style={styles.title}
            onPress={() => setIsOpen(true)}
          >
            <Text numberOfLines={1} style={styles.titleText}>
              {labels[chosen]}
            </Text>
            <Icon name={isOpen ? '$btn_message_putaway' : '$btn_message_expand'} size={px(16)} />
          </Pressable>
          <View style={styles.balance} />
        </View>
      </View>
      {isOpen && (
        <Pressable aria-label="关闭" style={styles.dim} onPress={close}>
          <View role="menu" style={[styles.menu, { top: height }]}>
            <View style={styles.pointer} />
            <View style={styles.box}>
              {labels.map((label, index) => (
                <Pressable
                  key={label}
                  role="menuitem"
                  style={styles.choice}
                  onPress={() => {
                    // The inner Pressable takes the press and the veil around it does not get it,
                    // so the menu has to be closed here.
                    close();
                    onChoose(index);
                  }}
                >
                  <Text style={[styles.label, index === chosen && styles.chosen]}>{label}</Text>
                </Pressable>
              ))}
            </View>
          </View>
        </Pressable>
      )}
    </>
  );
}

/**
 * The balance is as wide as the back icon, 20 and unscaled in both places, which keeps the title
 * centred between them; change them together. The pointer is a box without content: its
 * transparent side borders and coloured bottom border form a triangle that points up, px(14) wide
 * and px(7) high.
 */
const styles = StyleSheet.create({
  header: { justifyContent: 'flex-end', backgroundColor: colors.ground },
  row: {
    height: px(44),
    paddingHorizontal: px(15),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  title: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: px(4) },
  titleText: { ...textStyles.pageTitle, flexShrink: 1 },
  balance: { width: 20 },
  dim: { ...StyleSheet.absoluteFill, zIndex: 1, backgroundColor: colors.veil },
  menu: { position: 'absolute', alignSelf: 'center', alignItems: 'center' },
  pointer: {
    borderWidth: px(7),
    borderTopWidth: 0,
    borderColor: 'transparent',
    borderBottomColor: colors.ground,
  },
  box: { paddingHorizontal: px(24), borderRadius: px(10), backgroundColor: colors.ground },
  choice: { height: px(46), alignItems: 'center', justifyContent: 'center' },
  label: { fontSize: px(15), color: colors.textHint },
  chosen: { fontWeight: 'bold', color: colors.brand },
});
