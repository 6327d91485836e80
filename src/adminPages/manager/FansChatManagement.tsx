/*
 * Shows a chat partner's profile together with counts of their current and past purchases. Two
 * records are loaded side by side from the same pair of ids: the fan, on whom the page depends,
 * and the ticket history, which only adds a section. If the fan fails to load, a retry takes the
 * page's place and fetches both again. The purchase heading leads on to the detailed list.
 */
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { Container } from '@/components/page/Container';
import { Header } from '@/components/page/Header';
import { RecordState } from '@/components/page/RecordState';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useRecord } from '@/hooks/useRecord';
import { Icon } from '@/icons/Icon';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue } from '@/services/api';
import { ProfileCard } from './fans/ProfileCard';
import { WhiteCard } from './fans/WhiteCard';

export interface Params {
  communityId: number;
  userId: number;
}

/** Whom the community is chatting with, and how much they have bought. */
export default function FansChatManagement({ navigation, route }: PageProps<Params>) {
  // Both ids come with the navigation here, so the caller decides which community is meant.
  const { communityId, userId } = route.params;
  // This record alone decides between the page and the failure view.
  const {
    data: fan,
    hasFailed,
    load,
  } = useRecord(() => apiCatalogue.getCommunityFansInfo({ communityId, userId }));
  // No failure flag is taken here. As long as there is no history, the heading and its card are
  // left out and the profile stands alone; once it is there, a missing count shows as 0.
  const { data: history, load: loadHistory } = useRecord(() =>
    apiCatalogue.getTicketHistory({ communityId, userId }),
  );
  if (hasFailed)
    return (
      <Container backgroundColor={colors.groundPage}>
        <Header title=" " customBgColor="rgba(0,0,0,0)" />
        <RecordState
          hasFailed
          load={async () => {
            // Both loaders run at once and the retry ends when the two are done, so a history that
            // was also missed gets another chance with the fan.
            await Promise.all([load(), loadHistory()]);
          }}
        />
      </Container>
    );
  return (
    <Container backgroundColor={colors.groundPage}>
      <Header title=" " customBgColor="rgba(0,0,0,0)" />
      <ScrollView contentContainerStyle={styles.content}>
        <ProfileCard fan={fan}>
          {!!fan?.slogan && <Text style={styles.slogan}>{fan.slogan}</Text>}
        </ProfileCard>
        {!!history && (
          <>
            <Pressable
              role="button"
              aria-label="购买记录"
              style={styles.heading}
              onPress={() => navigation.navigate('PurchaseRecords', { userId })}
            >
              <Text style={textStyles.heading}>购买记录</Text>
              <View style={styles.link}>
                <Text style={textStyles.hint}>查看详情</Text>
                <Icon name="$icon_common_back_white" size={px(14)} />
              </View>
            </Pressable>
            <WhiteCard
              rows={[
                { label: '当前购买', value: history.nowTicketCount ?? 0 },
                { label: '历史购买', value: history.historyTicketCount ?? 0 },
              ]}
            />
          </>
        )}
      </ScrollView>
    </Container>
  );
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: px(15), paddingBottom: px(30), gap: px(15) },
  slogan: { ...textStyles.hint, textAlign: 'center' },
  heading: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  link: { flexDirection: 'row', alignItems: 'center', gap: px(4) },
});
