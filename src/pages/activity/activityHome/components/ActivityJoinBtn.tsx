import { memo, useEffect, useRef, useState } from 'react';
import { Pressable, StyleSheet, Text } from 'react-native';
import type { ModalSheetHandle } from '@/components/overlays/ModalSheet';
import { FootBar, FootButton } from '@/components/page/FootBar';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { Icon } from '@/icons/Icon';
import { useActivityHome } from '../context';
import { joinButton } from '../joinButton';
import { TicketMoadl } from './TicketMoadl';

/** The bar at the foot of an activity: its one button says how the viewer stands and leads to the tickets. */
export const ActivityJoinBtn = memo(function ActivityJoinBtn() {
  const context = useActivityHome();
  const { activityId, getTicketList, linkActivity, activityCurrentUserInfo } = context;
  const [isLoading, setIsLoading] = useState(false);
  const [isWanted, setIsWanted] = useState(false);
  const sheet = useRef<ModalSheetHandle>(null);
  const button = joinButton(context);

  const open = async () => {
    if (isLoading) return;
    setIsLoading(true);
    const canChoose = await getTicketList();
    setIsLoading(false);
    // An empty sheet would hide the toast that says why it is empty.
    if (!canChoose) return;
    setIsWanted(true);
    sheet.current?.open();
  };
  // The sheet is drawn only now for who opens it the first time.
  useEffect(() => {
    if (isWanted) sheet.current?.open();
  }, [isWanted]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: it lists what another session sells.
  useEffect(() => sheet.current?.close(), [activityId]);
  const isCollected = activityCurrentUserInfo.beFavorited;
  return (
    <FootBar isFloating style={styles.bar}>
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
        <FootButton
          title={button.text}
          disabled={button.look === 'grey'}
          loading={button.hasSpinner && isLoading}
          look={button.look}
          containerStyle={[button.look === 'outlined' && styles.outlined, button.isClear && styles.clear]}
          textColor={button.look === 'grey' ? colors.textSoft : undefined}
          onPress={() => void open()}
        />
      )}
      {isWanted && <TicketMoadl ref={sheet} />}
    </FootBar>
  );
});

const styles = StyleSheet.create({
  bar: { gap: px(20), borderTopWidth: 0, backgroundColor: colors.groundDark },
  collect: { alignItems: 'center' },
  collectText: { fontSize: px(10), color: colors.textOnDark },
  outlined: { borderWidth: 2 },
  clear: { backgroundColor: 'transparent' },
});
