import { memo, useRef, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Button } from '@/components/form/Button';
import type { ModalSheetHandle } from '@/components/overlays/ModalSheet';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useWhenDrawn } from '@/hooks/useWhenDrawn';
import { Icon } from '@/icons/Icon';
import { useActivityHome } from '../context';
import { joinButton } from '../joinButton';
import { TicketMoadl } from './TicketMoadl';

/** The bar at the foot of an activity: its one button says how the viewer stands and leads to the tickets. */
export const ActivityJoinBtn = memo(function ActivityJoinBtn() {
  const context = useActivityHome();
  const { getTicketList, linkActivity, activityCurrentUserInfo } = context;
  const { bottom } = useSafeAreaInsets();
  const [isLoading, setIsLoading] = useState(false);
  const sheet = useRef<ModalSheetHandle>(null);
  const isDrawn = useWhenDrawn();
  const button = joinButton(context);

  const open = async () => {
    if (isLoading) return;
    setIsLoading(true);
    await getTicketList();
    setIsLoading(false);
    sheet.current?.open();
  };
  const isCollected = activityCurrentUserInfo.beFavorited;
  return (
    <View style={[styles.bar, { height: px(68) + bottom, paddingBottom: bottom }]}>
      {button?.showsCollect && (
        <Pressable
          role="button"
          aria-pressed={!!isCollected}
          style={styles.collect}
          onPress={() => void linkActivity()}
        >
          <Icon
            name={isCollected ? '$btn_home_collect_sel' : '$btn_home_collect_sel_no'}
            size={px(28)}
            isRare
          />
          <Text style={styles.collectText}>收藏</Text>
        </Pressable>
      )}
      {button && (
        <Button
          title={button.text}
          disabled={button.look === 'grey'}
          loading={button.hasSpinner && isLoading}
          look={button.look}
          containerStyle={[
            styles.button,
            button.look === 'outlined' && styles.outlined,
            button.isClear && styles.clear,
          ]}
          textColor={button.look === 'grey' ? colors.textSoft : undefined}
          onPress={() => void open()}
        />
      )}
      {isDrawn && <TicketMoadl ref={sheet} />}
    </View>
  );
});

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    paddingHorizontal: px(20),
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: colors.groundDark,
  },
  collect: { marginRight: px(20), alignItems: 'center' },
  collectText: { fontSize: px(10), color: colors.textOnDark },
  button: { flex: 1, height: px(44) },
  outlined: { borderWidth: 2 },
  clear: { backgroundColor: 'transparent' },
});
