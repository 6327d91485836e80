import { useNavigation } from '@react-navigation/native';
import { useSetAtom } from 'jotai';
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, type TextStyle, View } from 'react-native';
import { Button } from '@/components/form/Button';
import { TapRating } from '@/components/form/Rating/TapRating';
import { Star } from '@/components/form/Star';
import { Switch } from '@/components/form/Switch';
import { useDialog } from '@/components/overlays/useDialog';
import { Container } from '@/components/page/Container';
import { ReportType } from '@/components/share/reportTypes';
import { px } from '@/fe-design/px';
import { useToast } from '@/fe-design/toast/useToast';
import { globalAtoms } from '@/services/atoms';
import { getLocation } from '@/services/location';
import { storageService } from '@/services/storage/storageService';

export type Params = undefined;

/** As the server's list of regions names a city. */
const sampleCity = {
  citycode: '0755',
  groupId: null,
  id: 440300,
  isHot: null,
  latitude: 22.547,
  level: 2,
  longitude: 114.086,
  mername: '中国,广东省,深圳市',
  name: '深圳市',
  pid: 440000,
  pinyin: 'Shenzhen',
  sname: '深圳',
  yzcode: '518035',
};

/** The texts name 500 to 700 too, but all of these are drawn in the one bold that every phone has. */
const fontSamples: [label: string, fontWeight: TextStyle['fontWeight']][] = [
  ['100', '100'],
  ['200', '200'],
  ['300', '300'],
  ['400', '400'],
  ['500', 'bold'],
  ['600', 'bold'],
  ['700', 'bold'],
  ['800', '800'],
  ['900', '900'],
  ['blod', 'bold'],
];

/** For trying things out: pages with fixed parameters, and single controls. */
export default function ChatMessage() {
  const navigation = useNavigation();
  const { toastSuccess } = useToast();
  const { dialogShow, dialogHide } = useDialog();
  const setTabbarHidden = useSetAtom(globalAtoms.tabbarHideAtom);
  const [isHidden, setIsHidden] = useState(false);

  const toggleTabbar = () => {
    setIsHidden(!isHidden);
    setTabbarHidden(!isHidden);
  };
  const showDialog = () =>
    dialogShow({
      title: '是否需要更换绑定的手机号',
      titleStyle: { fontWeight: 'bold', paddingHorizontal: px(11) },
      decText: '+86 13800138000',
      IconStyle: { marginBottom: px(13) },
      overlayClose: false,
    });

  /** Chats are kept on this phone alone. */
  const askToClear = () =>
    dialogShow({
      title: '确认删除缓存？',
      decText: '聊天记录将全部清空，且无法恢复\n重启后需重新登录',
      comfirm: () => {
        dialogHide();
        storageService.clearAll();
      },
    });

  return (
    <Container>
      <ScrollView>
        <View style={styles.band}>
          <View style={styles.shade}>
            <Star size={20} fillColor="#FFC300" defaultColor="rgba(112, 176, 188, 0.9)" score={2.7} />
          </View>
        </View>
        <Button title="视频" onPress={() => navigation.navigate('VideoPage')} />
        <Button title="跳转测试" onPress={() => navigation.navigate('SearchListView')} />
        <Button title="跳转文章" onPress={() => navigation.navigate('ArticlePage', {})} />
        <Button title="获取定位" onPress={() => void getLocation()} />
        <Button title="oss-上传" onPress={() => navigation.navigate('UploadToOss')} />
        <Button title="toast" onPress={() => toastSuccess('测试测试测试测试测试测试测试测试测试')} />
        <Button title="验证" />
        <Button title="删除缓存" onPress={askToClear} />
        <Button
          title="more"
          onPress={() =>
            navigation.navigate('MorePage', { isLocationPermissions: false, locations: sampleCity })
          }
        />
        <Button title="编辑资料" onPress={() => navigation.navigate('EditUserInfoPage')} />
        <Button title="客服" onPress={() => navigation.navigate('CustomerServicePage')} />
        <Button title="Recycler" onPress={() => navigation.navigate('Recycler')} />
        <Button title="CommunityPoster" onPress={() => navigation.navigate('CommunityPoster')} />
        <Button title="普通按钮" loading look="grey" />
        <Switch aria-label="开关" />
        <Button title="Community" onPress={() => navigation.navigate('Community', { communityId: 7628 })} />
        <Button
          title="举报圈子"
          onPress={() => navigation.navigate('Report', { type: ReportType.community, id: 7628 })}
        />
        <Button title="Dialog" onPress={showDialog} />
        <Button title="账号与安全" onPress={() => navigation.navigate('AccountPage')} />
        <Button title="tabbar" onPress={toggleTabbar} />
        <Button
          title="活动主页"
          onPress={() =>
            navigation.navigate('ActivityHome', { activityId: 11882, communityId: 7536, isMultiple: false })
          }
        />
        <Button title="关注" onPress={() => navigation.navigate('FocusOn', { otherUserId: 115 })} />
        <Button title="收藏" onPress={() => navigation.navigate('CollectList', { otherUserId: 115 })} />
        <Button
          title="活动成员"
          onPress={() => navigation.navigate('ActivityMember', { activityId: 10, activityMemberNum: 0 })}
        />
        <Button
          title="候补人员"
          onPress={() =>
            navigation.navigate('AlternateMember', { activityId: 11697, activityWaitingUserNum: 0 })
          }
        />
        <Button
          title="活动公告"
          onPress={() => navigation.navigate('ActivityAnnouncement', { activityId: 11697 })}
        />
        <Button
          title="问大家"
          onPress={() => navigation.navigate('AvtiveAskEveryoneList', { activityId: 11, communityId: 1 })}
        />
        <Button title="好友申请" onPress={() => navigation.navigate('FriendRequests')} />
        <TapRating size={25} />
        <Button title="svgs" onPress={() => navigation.navigate('Svgs')} />
        <Button title="跳转" onPress={() => navigation.navigate('Mine')} />
        {fontSamples.map(([label, fontWeight]) => (
          <Text key={label} style={{ fontWeight }}>{`这是一段文字 ${label}`}</Text>
        ))}
        <View style={styles.end} />
      </ScrollView>
    </Container>
  );
}

const styles = StyleSheet.create({
  band: { backgroundColor: '#70B0BC' },
  shade: { backgroundColor: 'rgba(0,0,0,0.1)' },
  end: { height: 200 },
});
