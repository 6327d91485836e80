/*
 * Draws a checkbox row with links to two texts. The tick belongs to the parent: `radio` comes in,
 * and a tap or a PRIVACY_ACCEPT event goes out through `onchange`, so the box changes only when
 * the parent passes a new `radio`. Through the ref the parent can call `hint`, which shakes the
 * row sideways.
 */
import { useNavigation } from '@react-navigation/native';
import { type Ref, useImperativeHandle, useState } from 'react';
import { Animated, Pressable, StyleSheet, Text, View } from 'react-native';
import { Radio } from '@/components/form/Radio';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useAppEvent } from '@/hooks/useAppEvent';
import { hasNativeDriver } from '@/platform/animation';

declare module '@/services/eventBus' {
  interface AppEvents {
    /** The agreement counts as read. */
    PRIVACY_ACCEPT: undefined;
  }
}

interface AgreementProps {
  radio: boolean;
  onchange: (isAgreed: boolean) => void;
  ref: Ref<{ hint(): void }>;
}

const STEP_MS = 70;
/**
 * Sideways offsets, one per step, scaled by `px` when used. The last is 0 so that the row ends
 * where it began; seven steps of 70 ms take 490 ms.
 */
const shake = [10, -10, 10, -10, 10, -10, 0];

/** The tick without which nobody signs in. Its two titles open the texts and leave the tick alone. */
export function Agreement({ radio, onchange, ref }: AgreementProps) {
  const navigation = useNavigation();
  // The initialiser makes one Animated.Value for the component's whole life; a new one at each
  // render would cut a running shake off from the row.
  const [offset] = useState(() => new Animated.Value(0));
  useImperativeHandle(ref, () => ({
    hint: () =>
      Animated.sequence(
        shake.map((x) =>
          Animated.timing(offset, { toValue: px(x), duration: STEP_MS, useNativeDriver: hasNativeDriver }),
        ),
      ).start(),
  }));

  // Passes true instead of toggling, so an event that arrives when the box is already ticked
  // leaves it ticked.
  useAppEvent('PRIVACY_ACCEPT', () => onchange(true));

  return (
    <Animated.View style={[styles.row, { transform: [{ translateX: offset }] }]}>
      <Pressable
        role="checkbox"
        aria-checked={radio}
        aria-label="我已阅读并同意用户协议与隐私条例"
        hitSlop={10}
        style={styles.tick}
        onPress={() => onchange(!radio)}
      >
        <View style={styles.box}>
          {radio && <Radio select size={px(14)} selectColor={colors.textOnDark} iconColor={colors.brand} />}
        </View>
        <Text style={styles.text}>我已阅读并同意</Text>
      </Pressable>
      <Text role="link" style={styles.link} onPress={() => navigation.navigate('UserAgreement')}>
        《芬洛用户使用协议》
      </Text>
      <Text role="link" style={styles.link} onPress={() => navigation.navigate('Privacy')}>
        《隐私条例》
      </Text>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  tick: { flexDirection: 'row', alignItems: 'center' },
  box: {
    width: px(14),
    height: px(14),
    marginRight: px(6),
    borderRadius: px(7),
    borderWidth: 1,
    borderColor: colors.textOnDark,
    alignItems: 'center',
    justifyContent: 'center',
  },
  text: { fontSize: px(12), color: colors.textOnDarkSoft },
  link: { fontSize: px(12), color: colors.textOnDark },
});
