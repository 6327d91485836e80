/*
 * Shows a community's name, slogan, counts and join button, with rows below that lead to its page
 * and to the report form. The route brings what the picture and the follow call need, while the
 * texts, counts and membership status are loaded by id and are absent until then. Following can
 * open the join sheet with a question. Both a change of membership and the hiding of the sheet
 * load the record again, so the card keeps up with the server.
 */
import { useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { CommunityJoinBtn } from '@/components/cells/CommunityJoinBtn';
import { MenuListCell } from '@/components/cells/MenuListCell';
import {
  CommunityJoinSheet,
  type CommunityJoinSheetHandle,
  type JoinedCommunity,
} from '@/components/overlays/CommunityJoinSheet';
import { useFollow } from '@/components/overlays/useFollow';
import { Container } from '@/components/page/Container';
import { Header } from '@/components/page/Header';
import { ReportType } from '@/components/share/reportTypes';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useRecord } from '@/hooks/useRecord';
import type { PageProps } from '@/navigation/types';
import { Picture } from '@/platform/picture';
import { apiCatalogue } from '@/services/api';
import { getImageURI_square } from '@/services/upload';

/**
 * The whole record is needed, not just its id: the picture, `useFollow` and the join sheet read
 * from it as well.
 */
export type Params = { communityInfo: JoinedCommunity };

/** The community with whose organisers the user chats. */
export default function CommunityChatManagement({ route, navigation }: PageProps<Params>) {
  const { communityInfo } = route.params;
  const { communityId, communityProfilePictureUrl } = communityInfo;
  // `load` is kept because the follow hook and the sheet call it again later.
  const { data, load } = useRecord(() => apiCatalogue.getCommunityHomeInfo({ communityId }));
  // Undefined until a reply is there, hence the optional reads below; meanwhile the counts show
  // their words without a number.
  const community = data?.communityHome;
  // The sheet is opened through this handle rather than by state. It is null until the sheet is
  // mounted, hence the `?.` in the callback below.
  const sheet = useRef<CommunityJoinSheetHandle>(null);

  // The second argument hands a question and its tips on to the sheet, which is drawn at the end
  // of this page.
  const { follow } = useFollow(
    communityInfo,
    (question, joinTips) => sheet.current?.open(question, joinTips),
    { onChange: load },
  );

  // The slogan uses `||`, so an empty announcement gets the stock sentence just as a missing one
  // does. A count of 0 is still printed, as nothing tests it for truth.
  return (
    <Container>
      <Header title="圈子官方" />
      <View style={styles.card}>
        <View style={styles.top}>
          <View style={styles.texts}>
            <Text numberOfLines={1} style={styles.name}>
              {community?.communityName}
            </Text>
            <Text numberOfLines={1} style={styles.slogan}>
              {community?.communityAnnouncement || '圈子主很懒，也没有什么slogan...'}
            </Text>
          </View>
          <View style={styles.frame}>
            <Picture
              source={{ uri: getImageURI_square(communityProfilePictureUrl, 180) }}
              contentFit="cover"
              style={styles.picture}
            />
          </View>
        </View>
        <View style={styles.foot}>
          <Text style={styles.count}>活动数 {community?.activityNum}</Text>
          <Text style={styles.count}>粉丝数 {community?.allNum}</Text>
          <View style={styles.room} />
          <CommunityJoinBtn
            communityMembershipStatus={community?.communityMembershipStatus}
            subscribeCommunnity={() => void follow()}
          />
        </View>
      </View>
      <View style={styles.rows}>
        <MenuListCell
          title="圈子主页"
          value=" "
          isLink
          showBorder
          onClick={() => navigation.navigate('Community', { communityId })}
        />
        <MenuListCell
          title="举报"
          value=" "
          isLink
          showBorder={false}
          onClick={() => navigation.navigate('Report', { type: ReportType.community, id: communityId })}
        />
      </View>
      <CommunityJoinSheet ref={sheet} communityInfo={communityInfo} onHide={() => void load()} />
    </Container>
  );
}

/**
 * `texts` has `minWidth: 0` so that a long name is cut to its line instead of pushing the picture
 * out. `room` takes the free width in the foot and so moves the join button to the right edge.
 * `overflow` in `rows` clips the square cells to the rounded corners.
 */
const styles = StyleSheet.create({
  card: {
    margin: px(15),
    padding: px(15),
    borderRadius: px(10),
    gap: px(14),
    backgroundColor: colors.ground,
  },
  top: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: px(12) },
  texts: { flex: 1, minWidth: 0, gap: px(8) },
  name: { minHeight: 24, fontSize: 18, lineHeight: 24, fontWeight: 'bold', color: colors.text },
  slogan: { ...textStyles.note, maxWidth: px(240), lineHeight: px(17) },
  frame: { borderRadius: px(10), boxShadow: '0px 2px 6px rgba(0, 0, 0, 0.12)' },
  picture: {
    width: px(60),
    height: px(60),
    borderWidth: px(2),
    borderColor: colors.ground,
    borderRadius: px(10),
    backgroundColor: colors.groundPicture,
  },
  foot: { minHeight: px(28), flexDirection: 'row', alignItems: 'center', gap: px(16) },
  count: { fontSize: px(12), color: '#808080' },
  room: { flex: 1 },
  rows: {
    marginHorizontal: px(15),
    borderRadius: px(10),
    overflow: 'hidden',
    backgroundColor: colors.ground,
  },
});
