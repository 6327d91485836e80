/*
 * Draws the sheet that `useTabSheet` moves. The view takes the height of the highest stop, and
 * `sheet.style` alone shifts it up and down, so its content is not laid out again while it moves.
 * The context surrounds both the handle and the children, so each `SheetDrag` inside finds this
 * same sheet and can drag it, while a plain press on the handle goes to `pressHandle`.
 */
import type { ReactNode } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import Animated from 'react-native-reanimated';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { Icon } from '@/icons/Icon';
import { SheetContext, SheetDrag } from './SheetDrag';
import type { useTabSheet } from './useTabSheet';

/** The sheet over a community's page, with the handle by which it is moved. */
export const CommunitySheet = ({
  sheet,
  children,
}: {
  sheet: ReturnType<typeof useTabSheet>;
  children: ReactNode;
}) => (
  <SheetContext value={sheet.context}>
    <Animated.View style={[styles.sheet, { height: sheet.height }, sheet.style]}>
      <SheetDrag>
        {() => (
          <Pressable
            role="button"
            aria-label={sheet.isAtTop ? '收起' : '展开'}
            style={styles.handle}
            onPress={sheet.pressHandle}
          >
            <Icon name="$dragTop" width={px(28)} height={px(8)} />
          </Pressable>
        )}
      </SheetDrag>
      {children}
    </Animated.View>
  </SheetContext>
);

/**
 * `bottom: 0` matters, as the translation counts from there: with a highest stop of 620 and 430
 * shown, the view is pushed down by 190.
 */
const styles = StyleSheet.create({
  sheet: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    borderTopLeftRadius: px(16),
    borderTopRightRadius: px(16),
    overflow: 'hidden',
    backgroundColor: colors.ground,
    userSelect: 'none',
  },
  handle: { paddingVertical: px(6), alignItems: 'center' },
});
