import { useState } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/form/Button';
import { useRequest } from '@/components/overlays/useRequest';
import { Container } from '@/components/page/Container';
import { Header } from '@/components/page/Header';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useToast } from '@/fe-design/toast/useToast';
import { Icon } from '@/icons/Icon';
import type { PageProps } from '@/navigation/types';
import { onKeys } from '@/platform/keys';
import { apiCatalogue } from '@/services/api';
import type { ActivityParamModel } from '@/shared/api/types';
import { Summary } from './preview/Summary';
import { openManagement } from './record/openManagement';

export type Params = { activityInfo: ActivityParamModel };

/** Shows a new activity once more, and publishes it. */
export default function Preview({ route, navigation }: PageProps<Params>) {
  const [record] = useState(route.params.activityInfo);
  const [hasAccepted, setHasAccepted] = useState(false);
  const { toast, toastSuccess } = useToast();
  const { request } = useRequest();

  const publish = async () => {
    if (!hasAccepted) return toast('请勾选协议');
    const reply = await request(() => apiCatalogue.createActivity(record), {
      // Whoever has gone back meanwhile must hear of it as well: everybody sees the activity now.
      onSuccess: () => toastSuccess('活动成功创建'),
    });
    if (!reply) return;
    if (record.draftId) void apiCatalogue.delDraft({ draftId: record.draftId });
    openManagement(navigation, reply.data.activityId, record);
  };
  const toggle = () => setHasAccepted(!hasAccepted);

  return (
    <Container backgroundColor={colors.groundPage}>
      <Header title="预览" />
      <ScrollView bounces={false} contentContainerStyle={styles.content}>
        <Summary record={record} />
      </ScrollView>
      <View style={styles.foot}>
        <View style={styles.agreement}>
          <Pressable
            role="checkbox"
            aria-label="我已同意并遵守芬洛的线下活动协议"
            aria-checked={hasAccepted}
            hitSlop={px(10)}
            style={styles.consent}
            onPress={toggle}
            {...onKeys({ ' ': toggle })}
          >
            <View style={[styles.circle, hasAccepted && styles.ticked]}>
              {hasAccepted && <Icon name="$option_selected" size={px(16)} />}
            </View>
            <Text style={textStyles.note}>我已同意并遵守芬洛的 </Text>
          </Pressable>
          <Text
            role="link"
            style={styles.link}
            onPress={() => navigation.navigate('ActivityAgreement', { updateAccepted: setHasAccepted })}
          >
            芬洛的线下活动协议
          </Text>
        </View>
        <Button title="发布活动" onPress={() => void publish()} />
      </View>
    </Container>
  );
}

const styles = StyleSheet.create({
  content: { paddingVertical: px(20), gap: px(15) },
  foot: {
    paddingHorizontal: px(20),
    paddingVertical: px(10),
    gap: px(10),
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: colors.line,
    backgroundColor: colors.ground,
  },
  agreement: { flexDirection: 'row', alignItems: 'center' },
  consent: { flexDirection: 'row', alignItems: 'center', gap: px(6) },
  circle: {
    width: px(16),
    height: px(16),
    borderRadius: px(8),
    borderWidth: 1,
    borderColor: colors.textHint,
  },
  ticked: { borderWidth: 0 },
  link: { ...textStyles.note, color: colors.brand, textDecorationLine: 'underline' },
});
