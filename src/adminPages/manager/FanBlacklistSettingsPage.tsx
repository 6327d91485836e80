import { useUpdateEffect } from 'ahooks';
import { useState } from 'react';
import { Keyboard, Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { useDialog } from '@/components/overlays/useDialog';
import { useRequest } from '@/components/overlays/useRequest';
import { Container } from '@/components/page/Container';
import { FootBar, FootButton } from '@/components/page/FootBar';
import { Header } from '@/components/page/Header';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useToast } from '@/fe-design/toast/useToast';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import { Icon } from '@/icons/Icon';
import type { PageProps } from '@/navigation/types';
import { TextField } from '@/platform/textField';
import { apiCatalogue } from '@/services/api';
import { eventBus } from '@/services/eventBus';
import { BanScope } from '@/shared/api/types';
import { validate } from '@/shared/validate';

declare module '@/services/eventBus' {
  interface AppEvents {
    /** Somebody was barred from the community, or may come back. */
    FAN_SETTINGB: undefined;
  }
}

export interface BannedFan {
  userId: number;
  userNick: string;
}

export type Params = BannedFan;

const scopes = [
  { value: BanScope.ACTIVITIES, label: '活动不可见', hint: '不让TA查看活动' },
  { value: BanScope.COMMUNITY, label: '圈子不可见', hint: '不让TA查看圈子、活动、动态以及参与互动' },
];
const quickPicks = ['7', '30', '90', '180'];
const WRONG_DAYS = '请输入1~365的整数';
const TYPING_REST_MS = 1000;

/** Bars somebody from the community, for some days or for ever. */
export default function FanBlacklistSettingsPage({ navigation, route }: PageProps<Params>) {
  const { userId, userNick } = route.params;
  const { communityId } = useCurrentCommunity();
  const { toast } = useToast();
  const { dialogShow, dialogHide } = useDialog();
  const { request } = useRequest();
  const [scope, setScope] = useState<number>(BanScope.ACTIVITIES);
  const [isForEver, setIsForEver] = useState(false);
  const [days, setDays] = useState('');
  const [isWrong, setIsWrong] = useState(false);

  useUpdateEffect(() => {
    const timer = setTimeout(() => {
      const isNowWrong = days !== '' && !validate.blankSetReplace(days);
      setIsWrong(isNowWrong);
      if (isNowWrong) toast(WRONG_DAYS);
    }, TYPING_REST_MS);
    return () => clearTimeout(timer);
  }, [days]);

  const bar = async () => {
    dialogHide();
    if (!isForEver && !validate.blankSetReplace(days)) return toast(WRONG_DAYS);
    const call = () =>
      apiCatalogue.addBlacklistMember({
        blackAuth: scope,
        blackDayNum: isForEver ? 1 : days,
        blackInfinityTime: isForEver,
        communityId,
        userId,
      });
    if (!(await request(call, { say: toast }))) return;
    eventBus.emit('FAN_SETTINGB');
    navigation.goBack();
  };
  const ask = () =>
    dialogShow({
      title: '提示',
      titleStyle: styles.dialogTitle,
      decText: '是否拉黑该用户吗?',
      overlayClose: false,
      comfirm: () => void bar(),
    });

  return (
    <Container backgroundColor={colors.groundPage}>
      <Header title="拉黑设置" />
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        <Pressable tabIndex={-1} style={styles.card} onPress={Keyboard.dismiss}>
          <View style={styles.row}>
            <Text style={styles.member}>拉黑成员</Text>
            <Text numberOfLines={1} style={styles.nick}>
              {userNick}
            </Text>
          </View>
          <Text style={styles.label}>拉黑权限</Text>
          <View role="radiogroup" aria-label="拉黑权限">
            {scopes.map(({ value, label, hint }) => (
              <Choice
                key={value}
                label={label}
                hint={hint}
                isChosen={value === scope}
                onPress={() => setScope(value)}
              />
            ))}
          </View>
        </Pressable>
        <Pressable tabIndex={-1} style={styles.card} onPress={Keyboard.dismiss}>
          <View style={styles.row}>
            <Text style={textStyles.body}>拉黑期限</Text>
            <View role="radiogroup" aria-label="拉黑期限" style={styles.terms}>
              <Choice label="有效期" isChosen={!isForEver} onPress={() => setIsForEver(false)} />
              <Choice label="永久" isChosen={isForEver} onPress={() => setIsForEver(true)} />
            </View>
          </View>
          {!isForEver && (
            <>
              <View style={styles.row}>
                <Text style={[textStyles.body, isWrong && styles.wrong]}>拉黑时间</Text>
                <View style={styles.days}>
                  <TextField
                    aria-label="拉黑时间"
                    keyboardType="number-pad"
                    placeholder="请输入"
                    placeholderTextColor={colors.textHint}
                    value={days}
                    onChangeText={setDays}
                    style={styles.field}
                  />
                  <Text style={textStyles.body}>天</Text>
                </View>
              </View>
              <Text style={styles.hint}>{WRONG_DAYS}</Text>
              <View style={styles.picks}>
                {quickPicks.map((pick) => (
                  <Pressable
                    key={pick}
                    role="button"
                    aria-label={`${pick}天`}
                    style={[styles.pick, pick === days && styles.picked]}
                    onPress={() => setDays(pick)}
                  >
                    <Text style={[textStyles.bodySmall, pick === days && styles.pickedText]}>{pick} 天</Text>
                  </Pressable>
                ))}
              </View>
            </>
          )}
        </Pressable>
      </ScrollView>
      <FootBar>
        <FootButton title="确认拉黑" onPress={ask} />
      </FootBar>
    </Container>
  );
}

interface ChoiceProps {
  label: string;
  hint?: string;
  isChosen: boolean;
  onPress: () => void;
}

const Choice = ({ label, hint, isChosen, onPress }: ChoiceProps) => (
  <Pressable role="radio" aria-checked={isChosen} aria-label={label} style={styles.choice} onPress={onPress}>
    {isChosen ? <Icon name="$radio" size={px(16)} /> : <View style={styles.ring} />}
    <View style={styles.choiceTexts}>
      <Text style={styles.choiceLabel}>{label}</Text>
      {!!hint && <Text style={textStyles.note}>{hint}</Text>}
    </View>
  </Pressable>
);

const styles = StyleSheet.create({
  content: { padding: px(15), gap: px(15) },
  card: {
    paddingVertical: px(5),
    paddingHorizontal: px(15),
    borderRadius: px(10),
    backgroundColor: colors.ground,
  },
  row: {
    minHeight: px(46),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: px(20),
  },
  member: { ...textStyles.body, flexShrink: 0 },
  nick: { flexShrink: 1, fontSize: px(14), color: colors.textMuted },
  label: { ...textStyles.body, paddingVertical: px(12) },
  choice: { paddingVertical: px(8), flexDirection: 'row', alignItems: 'flex-start', gap: px(8) },
  choiceTexts: { flexShrink: 1, gap: px(4) },
  // As high as the mark beside it.
  choiceLabel: { ...textStyles.body, lineHeight: px(16) },
  ring: { width: px(16), height: px(16), borderWidth: 1, borderColor: colors.brand, borderRadius: px(8) },
  terms: { flexDirection: 'row', gap: px(20) },
  wrong: { color: colors.alert },
  days: { flexDirection: 'row', alignItems: 'center', gap: px(8) },
  field: {
    width: px(70),
    height: px(32),
    paddingVertical: 0,
    borderRadius: px(6),
    fontSize: px(14),
    textAlign: 'center',
    backgroundColor: colors.groundBox,
  },
  hint: { ...textStyles.tiny, color: colors.alert, textAlign: 'right' },
  picks: { marginVertical: px(12), flexDirection: 'row', gap: px(10) },
  pick: {
    flex: 1,
    height: px(32),
    borderRadius: px(6),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.groundBox,
  },
  picked: { backgroundColor: colors.brandTint },
  pickedText: { color: colors.brand },
  dialogTitle: { fontWeight: 'bold' },
});
