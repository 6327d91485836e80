import { memo } from 'react';
import { Pressable, StyleSheet, Text } from 'react-native';
import { useHomeHeader } from '@/components/page/useHomeHeader';
import { colors, gradients } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { Icon } from '@/icons/Icon';
import { LinearGradient } from '@/platform/gradient';
import { appStore } from '@/services/appStore';
import { globalAtoms } from '@/services/atoms';
import { useNoticeBanner, wholeSecondsNow } from './useNoticeBanner';

function close() {
  appStore.set(globalAtoms.manualNoticeAtom, wholeSecondsNow());
  appStore.set(globalAtoms.noticePermissionAtom, true);
}

/** Asks for the notification permission, as long as it is missing and nobody has closed the banner. */
export const TrunNtifications = memo(function TrunNtifications() {
  const { isHidden, check } = useNoticeBanner();
  const { openSetting } = useHomeHeader();
  if (isHidden) return null;
  // Where there are no settings to open, a browser may still have asked in place.
  const open = () => void openSetting().then(check);
  return (
    <LinearGradient
      colors={gradients.brand}
      start={{ x: 0, y: 0 }}
      end={{ x: 1, y: 0 }}
      style={styles.banner}
    >
      <Pressable role="button" aria-label="关闭" style={styles.close} onPress={close}>
        <Icon name="$icon_xiaoxi_delect" size={px(18)} />
      </Pressable>
      <Icon name="$icon_reminder_bell" size={px(26)} />
      <Text numberOfLines={1} style={styles.text}>
        开启通知权限，及时收到重要信息
      </Text>
      <Pressable role="button" style={styles.button} onPress={open}>
        <Text style={styles.buttonText}>去开启</Text>
      </Pressable>
    </LinearGradient>
  );
});

const styles = StyleSheet.create({
  banner: {
    height: px(42),
    marginTop: px(10),
    paddingRight: px(15),
    flexDirection: 'row',
    alignItems: 'center',
  },
  close: { width: px(40), height: px(42), alignItems: 'center', justifyContent: 'center' },
  text: { flex: 1, marginHorizontal: px(6), fontSize: px(13), fontWeight: 'bold', color: colors.textOnDark },
  button: {
    width: px(52),
    height: px(24),
    borderRadius: px(12),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.ground,
  },
  buttonText: { fontSize: px(12), fontWeight: 'bold', color: colors.brand },
});
