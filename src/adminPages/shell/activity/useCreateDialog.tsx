import { useNavigation } from '@react-navigation/native';
import { useMemoizedFn } from 'ahooks';
import { useRef } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import Animated, { FadeIn, FadeOut } from 'react-native-reanimated';
import { ModalView } from '@/components/overlays/ModalView';
import { useDialog } from '@/components/overlays/useDialog';
import { useHideWithPage } from '@/components/overlays/useHideWithPage';
import { useRequest } from '@/components/overlays/useRequest';
import { colors } from '@/fe-design/colors';
import { Portal } from '@/fe-design/Portal';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useToast } from '@/fe-design/toast/useToast';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import { useHardwardPress } from '@/hooks/useHardwardPress';
import { Icon } from '@/icons/Icon';
import { apiCatalogue, isOk } from '@/services/api';
import { CreateType, FeeMode, SUCCESS } from '@/shared/api/types';

const choices = [
  {
    mode: FeeMode.FREE,
    icon: '$icon_choose_free',
    name: '免费活动',
    description: '适合本身内容无消费的活动',
  },
  {
    mode: FeeMode.DEPOSIT,
    icon: '$icon_choose_fangge',
    name: '防鸽活动',
    description: '收取押金，到场退还，降低被鸽率',
  },
  {
    mode: FeeMode.PAID,
    icon: '$icon_choose_pay',
    name: '付费活动',
    description: '适合有收费或多种价格需求的活动',
  },
] as const;

function Chooser({ onChoose, onCancel }: { onChoose(mode: number): void; onCancel(): void }) {
  useHardwardPress(() => {
    onCancel();
    return true;
  });
  return (
    <Animated.View entering={FadeIn.duration(150)} exiting={FadeOut.duration(150)} style={styles.dim}>
      <Pressable tabIndex={-1} style={styles.around} onPress={onCancel}>
        <ModalView aria-label="请选择创建活动类型" style={styles.box}>
          <Text role="heading" style={styles.title}>
            请选择创建活动类型
          </Text>
          {choices.map(({ mode, icon, name, description }) => (
            <Pressable
              key={mode}
              role="button"
              aria-label={name}
              style={({ pressed }) => [styles.row, pressed && styles.pressed]}
              onPress={() => onChoose(mode)}
            >
              <Icon name={icon} size={px(45)} />
              <View style={styles.texts}>
                <Text style={styles.name}>{name}</Text>
                <Text style={styles.description}>{description}</Text>
              </View>
            </Pressable>
          ))}
        </ModalView>
      </Pressable>
    </Animated.View>
  );
}

/** Lets the organiser choose what a new activity takes for a place, and opens its form. */
export function useCreateDialog() {
  const { community, communityId } = useCurrentCommunity();
  const { navigate } = useNavigation();
  const { dialogShow, dialogHide } = useDialog();
  const { request } = useRequest();
  const { toast } = useToast();
  const key = useRef(-1);
  const hide = useMemoizedFn(() => Portal.remove(key.current));
  useHideWithPage(hide);

  const askService = () => {
    hide();
    dialogHide();
    const communityName = community.communityName ?? '';
    const unknown = { activityStatus: ' ', activityName: ' ', membershipStatus: ' ' };
    navigate('ServiceWebView', {
      fromInfo: { ...unknown, note: '来自B端', communityName, fromScene: '活动' },
    });
  };

  const choose = useMemoizedFn(async (mode: number) => {
    if (mode !== FeeMode.FREE) {
      if (!community.officialCommunityFlag || !community.subMchid)
        return toast('只有官V圈子才可以创建防鸽、付费活动');
      const reply = await request(async () => {
        const answer = await apiCatalogue.isFrozen({ communityId });
        // A refusal decides nothing here: publishing asks again.
        return answer && { errorCode: SUCCESS, msg: '', data: isOk(answer) && answer.data };
      });
      if (!reply) return;
      if (reply.data)
        return dialogShow({
          decText: '该圈子的支付权限已被微信商户暂停。如需回复，请联系芬洛客服',
          confirmText: '联系客服',
          comfirm: askService,
        });
    }
    hide();
    navigate('CreateActivity', {
      createType: CreateType.CREATE,
      activityPaymentType: mode,
    });
  });

  const show = useMemoizedFn(() => {
    hide();
    key.current = Portal.add(<Chooser onChoose={(mode) => void choose(mode)} onCancel={hide} />);
  });
  return { show, hide };
}

const styles = StyleSheet.create({
  dim: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.6)' },
  around: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  box: { width: px(325), padding: px(16), gap: px(12), borderRadius: px(16), backgroundColor: colors.ground },
  title: { ...textStyles.title, marginVertical: px(4), lineHeight: px(22), textAlign: 'center' },
  row: {
    padding: px(12),
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: px(10),
    backgroundColor: colors.groundBox,
  },
  pressed: { opacity: 0.85 },
  texts: { flex: 1, marginLeft: px(12), gap: px(3) },
  name: textStyles.heading,
  description: { ...textStyles.note, lineHeight: px(17) },
});
