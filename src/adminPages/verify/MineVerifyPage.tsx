import { useMemoizedFn } from 'ahooks';
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { MenuListCell } from '@/components/cells/MenuListCell';
import { Button } from '@/components/form/Button';
import { useRequest } from '@/components/overlays/useRequest';
import { Container } from '@/components/page/Container';
import { Header } from '@/components/page/Header';
import { RecordState } from '@/components/page/RecordState';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Icon } from '@/icons/Icon';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue } from '@/services/api';
import { VerifyStatus } from '@/shared/api/types';

export type Params = undefined;

/** The verified name, and the way to another one. */
export default function MineVerifyPage({ navigation }: PageProps<Params>) {
  const [{ name, idCard, verified }, setRecord] = useState({ name: '', idCard: '', verified: true });
  const [hasFailed, setHasFailed] = useState(false);
  const { request } = useRequest();

  const load = useMemoizedFn(async () => {
    const reply = await request(apiCatalogue.getUserSecurityVerification, { isQuiet: true });
    setHasFailed(!reply?.data);
    if (!reply?.data) return;
    const { certifiedStatus, msg } = reply.data;
    setRecord(reply.data);
    if (certifiedStatus !== VerifyStatus.SUCCESS)
      navigation.navigate('VerifyResultPage', { certifiedStatus, reason: msg });
  });
  useEffect(() => void load(), [load]);

  if (hasFailed)
    return (
      <Container>
        <Header title="实名认证" />
        <RecordState hasFailed load={load} />
      </Container>
    );
  return (
    <Container>
      <Header title="实名认证" />
      <View style={styles.card}>
        <MenuListCell
          title="真实姓名"
          showBorder
          renderCustom={() => (
            <View style={styles.name}>
              <Text numberOfLines={1} style={styles.nameText}>
                {name}
              </Text>
              {verified && (
                <View style={styles.badge}>
                  <Icon name="$user_verify_icon" size={px(14)} />
                  <Text style={styles.badgeText}>已实名</Text>
                </View>
              )}
            </View>
          )}
        />
        <MenuListCell title="身份证号" value={idCard} />
      </View>
      <View style={styles.space} />
      <Button
        title="更改实名"
        containerStyle={styles.button}
        onPress={() => navigation.navigate('UploadIDCardPage')}
      />
    </Container>
  );
}

const styles = StyleSheet.create({
  card: { margin: px(15), borderRadius: px(10), backgroundColor: colors.ground },
  name: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: px(8) },
  nameText: { ...textStyles.body, flexShrink: 1, color: colors.textMuted },
  badge: {
    height: px(20),
    paddingHorizontal: px(6),
    borderRadius: px(10),
    flexDirection: 'row',
    alignItems: 'center',
    gap: px(3),
    backgroundColor: colors.linkTint,
  },
  badgeText: { fontSize: px(11), color: colors.link },
  space: { flex: 1 },
  button: { marginVertical: px(12), marginHorizontal: px(30) },
});
