import { useEffect, useRef, useState } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  Pressable,
  ScrollView,
  StyleSheet,
  Text,
  View,
} from 'react-native';
import { Button } from '@/components/form/Button';
import { useChangeSide } from '@/components/overlays/useChangeSide';
import { Header, type HeaderHandle, HeaderType } from '@/components/page/Header';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useGetUserInfo } from '@/hooks/useGetUserInfo';
import { useHardwardPress } from '@/hooks/useHardwardPress';
import { Icon } from '@/icons/Icon';
import type { PageProps } from '@/navigation/types';
import { LinearGradient } from '@/platform/gradient';
import { Picture } from '@/platform/picture';
import { isOk } from '@/services/api';
import { appStore } from '@/services/appStore';
import { globalAtoms } from '@/services/atoms';
import { signInState, UserType } from '@/services/storage/signInState';
import type { UserMineVO } from '@/shared/api/types';
import emptyPicture from '../../../assets/mine/ta_track_empty.png';
import { useAccountMenu } from './useAccountMenu';

export type Params = undefined;

const HEADER_TARGET = 100;

/** Stands for the community that the user doesn't have: the pages that create one read the user from it. */
const placeholderOf = ({ userNick, userId, userAvatarUrl }: Partial<UserMineVO>) => ({
  communityId: 0,
  communityProfilePictureUrl: '',
  communityName: '',
  membershipStatusId: 0,
  officialCommunityFlag: false,
  userNick,
  userId,
  userIdentity: '',
  userAvatarUrl,
});

/** Invites a user without any community to make one. */
export default function ManagerEmptyPage({ navigation }: PageProps<Params>) {
  const [profile, setProfile] = useState<Partial<UserMineVO>>({});
  const bar = useRef<HeaderHandle>(null);
  const { getUserInfo } = useGetUserInfo();
  const changeSide = useChangeSide();
  const { certifiedStatus, msg } = profile;
  const openMenu = useAccountMenu({ ...placeholderOf(profile), certifiedStatus, msg, showCommunity: false });

  useEffect(() => {
    let isOpen = true;
    void getUserInfo().then((reply) => {
      if (isOpen && isOk(reply)) setProfile({ ...reply.data });
    });
    return () => {
      isOpen = false;
    };
  }, [getUserInfo]);
  useEffect(() => {
    // The user may be on the way to the other side, where no community is kept.
    if (signInState.userType === UserType.MANAGE)
      void appStore.set(globalAtoms.CommunityToB, placeholderOf(profile));
  }, [profile]);

  // The first page of the business side has only the user side behind it.
  useHardwardPress(() => {
    if (!navigation.isFocused()) return false;
    void changeSide(UserType.USER);
    return true;
  });

  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
    bar.current?.setOffsetHeight(nativeEvent.contentOffset.y);

  return (
    <View style={styles.page}>
      <LinearGradient colors={['#FFE7CC', 'rgba(255, 231, 204, 0)']} style={styles.fade} />
      <Header
        ref={bar}
        type={HeaderType.HIDEBACK}
        position
        targetOffsetHeight={HEADER_TARGET}
        rightRender={() => (
          <View style={styles.button}>
            <Pressable role="button" aria-label="菜单" hitSlop={px(10)} onPress={openMenu}>
              <Icon name="$mine_hamburger" size={px(24)} />
            </Pressable>
          </View>
        )}
      />
      <ScrollView
        bounces={false}
        scrollEventThrottle={16}
        contentContainerStyle={styles.body}
        onScroll={onScroll}
      >
        <Picture source={emptyPicture} contentFit="contain" style={styles.picture} />
        <Text style={styles.text}>你还没有自己的圈子</Text>
        <Button
          title="创建圈子"
          containerStyle={styles.create}
          onPress={() => navigation.navigate('CreateCommunityPage', { isEdit: false })}
        />
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.ground },
  fade: { position: 'absolute', top: 0, right: 0, left: 0, height: px(208) },
  button: { alignItems: 'flex-end' },
  body: { paddingTop: px(208), paddingBottom: px(40), alignItems: 'center' },
  picture: { width: px(160), height: px(130) },
  text: { ...textStyles.hint, marginTop: px(16) },
  create: { width: px(180), marginTop: px(28) },
});
