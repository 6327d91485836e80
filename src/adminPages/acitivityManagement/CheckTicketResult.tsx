import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/form/Button';
import { Container } from '@/components/page/Container';
import { Header } from '@/components/page/Header';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Icon } from '@/icons/Icon';
import type { PageProps } from '@/navigation/types';
import type { TicketCheckInfo } from '@/shared/api/types';
import { PersonLine } from './PersonLine';

export type Params = { data?: TicketCheckInfo };

/** What became of a ticket at the door. */
export default function CheckTicketResult({ navigation, route }: PageProps<Params>) {
  const { data } = route.params;
  const isLetIn = !!data?.checkTicketSuccess;
  return (
    <Container backgroundColor={colors.groundPage}>
      <Header title="扫码验票" />
      <View style={styles.card}>
        <PersonLine
          userAvatarUrl={data?.userAvatarUrl}
          userNick={data?.userNick}
          verified={data?.verified}
          style={styles.holder}
        />
        <View style={styles.ticket}>
          <View style={styles.tickets}>
            <Text style={styles.label}>票数</Text>
            <Text style={[styles.label, styles.count]}>
              {data?.currentTicketNum ?? 0}/{data?.totalTicketNum ?? 0}
            </Text>
          </View>
          <Text style={styles.label}>票号 {data?.ticketNumber}</Text>
        </View>
      </View>
      <View style={styles.verdict}>
        <Icon name={isLetIn ? 'icon_common_chenggong' : '$icon_common_shibai'} size={px(72)} isRare />
        <Text role="status" style={styles.verdictText}>
          {isLetIn ? '验票成功' : '验票失败'}
        </Text>
        <Text style={styles.reason}>{data?.failMsg}</Text>
        <Button title="继续验票" containerStyle={styles.button} onPress={navigation.goBack} />
      </View>
    </Container>
  );
}

const styles = StyleSheet.create({
  card: { margin: px(15), paddingHorizontal: px(15), borderRadius: px(10), backgroundColor: colors.ground },
  holder: { paddingVertical: px(15) },
  ticket: {
    paddingVertical: px(15),
    flexDirection: 'row',
    justifyContent: 'space-between',
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: colors.line,
  },
  tickets: { flexDirection: 'row', alignItems: 'baseline', gap: px(4) },
  label: textStyles.bodySmall,
  count: { fontWeight: 'bold' },
  verdict: { marginTop: px(50), alignItems: 'center' },
  verdictText: { ...textStyles.title, marginTop: px(20) },
  reason: {
    ...textStyles.hint,
    minHeight: px(20),
    marginTop: px(8),
    paddingHorizontal: px(30),
    textAlign: 'center',
  },
  button: { width: px(108), marginTop: px(30) },
});
