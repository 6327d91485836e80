import { useState } from 'react';
import { Keyboard, Pressable, StyleSheet, Text, View } from 'react-native';
import { Radio } from '@/components/form/Radio';
import { Textarea } from '@/components/form/Textarea';
import { useLeaveQuestion } from '@/components/overlays/useLeaveQuestion';
import { useRequest } from '@/components/overlays/useRequest';
import { FormScroll } from '@/components/page/FormScroll';
import { Header } from '@/components/page/Header';
import { HeaderButton } from '@/components/page/HeaderButton';
import { ReportType } from '@/components/share/reportTypes';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useToast } from '@/fe-design/toast/useToast';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue } from '@/services/api';

export interface ReportParams {
  type: ReportType;
  id: number;
}
export type Params = ReportParams;

const names: Record<number, string> = {
  [ReportType.community]: '圈子',
  [ReportType.dynamic]: '动态',
  [ReportType.activity]: '活动',
  [ReportType.user]: '用户',
};
const OTHER = 4;
const reasons = [
  { text: '违法违规', code: 7 },
  { text: '广告营销', code: 0 },
  { text: '涉及未成年人', code: 1 },
  { text: '欺诈行为', code: 2 },
  { text: '侵权行为', code: 3 },
  { text: '不实信息', code: 5 },
  { text: '不良语言', code: 6 },
  { text: '其他', code: OTHER },
];
const MOST_BYTES = 150;

/** Tells the platform of something that shouldn't be there. */
export default function Report({ route, navigation }: PageProps<Params>) {
  const { type, id } = route.params;
  const { toastSuccess, toastError } = useToast();
  const { request, isBusy } = useRequest();
  const [chosen, setChosen] = useState<number>();
  const [text, setText] = useState('');
  const { leave } = useLeaveQuestion(text.trim() !== '');
  const name = names[type];

  const send = async () => {
    if (chosen === undefined) return;
    let isAnswered = false;
    const call = async () => {
      const reply = await apiCatalogue.report({
        entityId: id,
        reportContent: chosen === OTHER ? text.trim() : '',
        reportContentType: chosen,
        reportType: type,
      });
      isAnswered = !!reply;
      return reply;
    };
    const say = (reason: string) => {
      toastError(reason);
      // What never arrived can be sent again.
      if (isAnswered) navigation.goBack();
    };
    if (!(await request(call, { say }))) return;
    toastSuccess('已举报！');
    navigation.goBack();
  };

  return (
    <View style={styles.page}>
      <Header
        title={name && `举报${name}`}
        goBack={leave}
        rightRender={() => (
          <HeaderButton
            disabled={chosen === undefined || isBusy}
            look={chosen === undefined ? 'grey' : 'full'}
            onPress={() => void send()}
          />
        )}
      />
      <FormScroll keyboardDismissMode="on-drag">
        <Pressable tabIndex={-1} style={styles.card} onPress={Keyboard.dismiss}>
          <Text style={styles.heading}>{name && `请选择举报${name}原因`}</Text>
          <View style={styles.reasons}>
            {reasons.map((reason) => (
              <Pressable
                key={reason.code}
                role="radio"
                aria-checked={reason.code === chosen}
                style={styles.reason}
                onPress={() => {
                  setChosen(reason.code);
                  if (reason.code !== OTHER) setText('');
                }}
              >
                <Radio select={reason.code === chosen} />
                <Text style={styles.reasonText}>{reason.text}</Text>
              </Pressable>
            ))}
          </View>
          {chosen === OTHER && (
            <Textarea
              value={text}
              maxLength={MOST_BYTES}
              placeHolder={name && `请具体描述${name}的违规行为`}
              onChangeText={setText}
            />
          )}
        </Pressable>
      </FormScroll>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.groundBox },
  card: { margin: px(15), padding: px(15), borderRadius: px(10), backgroundColor: colors.ground },
  heading: {
    ...textStyles.heading,
    paddingBottom: px(12),
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: colors.line,
  },
  reasons: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    paddingVertical: px(8),
  },
  reason: { width: px(146), height: px(40), flexDirection: 'row', alignItems: 'center', gap: px(8) },
  reasonText: textStyles.body,
});
