import { useMemoizedFn, useMount } from 'ahooks';
import { useRef, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { LoadFailed } from '@/components/list/LoadFailed';
import { Image } from '@/components/media/Image';
import { useLoading } from '@/components/overlays/useLoading';
import { useRequest } from '@/components/overlays/useRequest';
import { Container } from '@/components/page/Container';
import { FOOT_BAR_HEIGHT, FootBar, FootButton } from '@/components/page/FootBar';
import { Header } from '@/components/page/Header';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import { useHardwardPress } from '@/hooks/useHardwardPress';
import { Icon } from '@/icons/Icon';
import { restartTabs } from '@/navigation/restartTabs';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue } from '@/services/api';
import { appStore } from '@/services/appStore';
import { globalAtoms, STATUS } from '@/services/atoms';
import { UserType } from '@/services/storage/signInState';
import { getImageURI_square } from '@/services/upload';
import type { CommunityToB } from '@/shared/api/types';
import { RoleTag } from './RoleTag';

export type Params = undefined;

const MOST = 20;

interface RowProps {
  community: CommunityToB;
  isChosen: boolean;
  onPress(): void;
}

const Row = ({ community, isChosen, onPress }: RowProps) => (
  <Pressable
    role="radio"
    aria-checked={isChosen}
    aria-label={community.communityName}
    style={styles.row}
    onPress={onPress}
  >
    <Icon name={isChosen ? '$icon_checkbox_active' : '$icon_checkbox_unactive'} size={px(20)} />
    <View>
      <Image
        source={{ uri: getImageURI_square(community.communityProfilePictureUrl, 150) }}
        resizeMode="cover"
        style={styles.picture}
      />
      {community.officialCommunityFlag && (
        <Icon name="$icon_find_vip" size={px(16)} style={styles.official} />
      )}
    </View>
    <View style={styles.texts}>
      <Text numberOfLines={1} style={textStyles.heading}>
        {community.communityName}
      </Text>
      <View style={styles.role}>
        <RoleTag community={community} />
      </View>
    </View>
  </Pressable>
);

/** Lets the user choose for which community the business side works. */
export default function ChangeCommunityPage({ navigation }: PageProps<Params>) {
  const { communityId } = useCurrentCommunity();
  const [communities, setCommunities] = useState<CommunityToB[]>();
  const [chosen, setChosen] = useState<CommunityToB>();
  const { request, isBusy } = useRequest();
  const { loadingShow, loadingHide } = useLoading();
  const title = communityId ? '切换圈子' : '选择圈子';

  const load = useMemoizedFn(async () => {
    const ask = () => apiCatalogue.getCommunitySwitchInfoList({ page: 1, size: MOST });
    const reply = await request(ask, { isQuiet: true });
    if (!reply) return;
    if (reply.data.length === 0)
      return navigation.reset({ index: 0, routes: [{ name: 'ManagerEmptyPage' }] });
    setCommunities(reply.data);
    if (reply.data.length === 1) setChosen(reply.data[0]);
  });
  useMount(load);

  const isWorking = useRef(false);
  const work = async (change: () => Promise<void>) => {
    isWorking.current = true;
    loadingShow();
    await change();
    loadingHide();
    isWorking.current = false;
  };
  const choose = () =>
    work(async () => {
      appStore.set(globalAtoms.dynamicReviewAtomB, { inReview: false, result: STATUS.PASSED });
      await appStore.set(globalAtoms.CommunityToB, chosen ?? {});
      await restartTabs(navigation);
    });
  // The first page of the business side has only the user side behind it.
  const leave = () =>
    navigation.canGoBack()
      ? navigation.goBack()
      : void work(async () => appStore.set(globalAtoms.UserType, UserType.USER));
  // The system's own way back would leave the app from there.
  useHardwardPress(() => {
    if (!isWorking.current) leave();
    return true;
  });

  return (
    <Container backgroundColor={colors.ground}>
      <Header title={title} goBack={leave} />
      {!communities && !isBusy && <LoadFailed onRetry={() => void load()} style={styles.failed} />}
      <ScrollView role="radiogroup" contentContainerStyle={styles.list}>
        {communities?.map((community) => (
          <Row
            key={community.communityId}
            community={community}
            isChosen={community === chosen}
            onPress={() => setChosen(community)}
          />
        ))}
      </ScrollView>
      <FootBar isFloating>
        <FootButton
          title={communityId ? title : '确定'}
          look={chosen ? 'full' : 'grey'}
          disabled={!chosen}
          onPress={() => void choose()}
        />
      </FootBar>
    </Container>
  );
}

const styles = StyleSheet.create({
  failed: { height: px(300) },
  list: { paddingHorizontal: px(15), paddingBottom: FOOT_BAR_HEIGHT + px(40) },
  row: {
    paddingVertical: px(14),
    flexDirection: 'row',
    alignItems: 'center',
    gap: px(14),
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: colors.line,
  },
  picture: { width: px(50), height: px(50), borderRadius: px(10), overflow: 'hidden' },
  official: { position: 'absolute', right: -px(4), bottom: -px(4) },
  texts: { flex: 1, minWidth: 0, gap: px(6) },
  role: { flexDirection: 'row' },
});
