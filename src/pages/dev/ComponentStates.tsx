import { type ReactNode, useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { AtUserItem } from '@/components/cells/AtUserItem';
import { Comment } from '@/components/cells/Comment';
import { MenuItemType, MenuListCell } from '@/components/cells/MenuListCell';
import { MessageCell } from '@/components/cells/MessageCell';
import { TicketView } from '@/components/cells/TicketView';
import { UserCell, UserCellType } from '@/components/cells/UserCell';
import { Button } from '@/components/form/Button';
import { CityPicker, type CityPickerHandle } from '@/components/form/CityPicker';
import { Constellation } from '@/components/form/Constellation';
import * as Forms from '@/components/form/Forms';
import { InputNumber } from '@/components/form/InputNumber';
import { Radio } from '@/components/form/Radio';
import { SearchBar } from '@/components/form/SearchBar';
import { SearchInput } from '@/components/form/SearchInput';
import { SelectedBar } from '@/components/form/SelectedBar';
import { Star } from '@/components/form/Star';
import { StarRating } from '@/components/form/StarRating';
import { Switch } from '@/components/form/Switch';
import { Textarea } from '@/components/form/Textarea';
import { TextInputView } from '@/components/form/TextInputView';
import { SwipeableRow } from '@/components/list/SwipeableRow';
import { useSwipeable } from '@/components/list/useSwipeable';
import { CarouselView } from '@/components/media/CarouselView';
import { Image } from '@/components/media/Image';
import { ImageGridView } from '@/components/media/ImageGridView';
import { ScaledImage } from '@/components/media/ScaledImage';
import { Notification } from '@/components/notices/Notification';
import { CommunityJoinSheet, type CommunityJoinSheetHandle } from '@/components/overlays/CommunityJoinSheet';
import { LoadingRotation } from '@/components/overlays/LoadingRotation';
import { Popover, type PopoverHandle } from '@/components/overlays/Popover';
import { Container } from '@/components/page/Container';
import { ForbiddenView } from '@/components/page/ForbiddenView';
import { Header, type HeaderHandle } from '@/components/page/Header';
import { HeaderReanimated } from '@/components/page/HeaderReanimated';
import { KeyboardAvoidingArea } from '@/components/page/KeyboardAvoidingArea';
import { NavigationTopTabBar } from '@/components/page/NavigationTopTabBar';
import { colors } from '@/fe-design/colors';
import { Portal } from '@/fe-design/Portal';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { TopTabs } from '@/navigation/TopTabs';
import { TextField } from '@/platform/textField';

export type Params = undefined;

const LONG_NAME = '一个长到四十个字也写不完的名字，用来看它在一行里是怎样被截断的，最后还带一个表情🎈';

/** A picture that needs no network. */
const picture = (hue: number, width = 300, height = 200) =>
  `data:image/svg+xml,${encodeURIComponent(
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}"><rect width="100%" height="100%" fill="hsl(${hue} 70% 70%)"/><circle cx="50%" cy="50%" r="30%" fill="hsl(${hue} 70% 55%)"/></svg>`,
  )}`;
const pictures = Array.from({ length: 10 }, (_, index) => picture(index * 36));

function Section({ title, children }: { title: string; children: ReactNode }) {
  return (
    <View style={styles.section}>
      <Text role="heading" style={styles.sectionTitle}>
        {title}
      </Text>
      {children}
    </View>
  );
}

function Buttons() {
  return (
    <Section title="Button">
      <Button title="确定" onPress={() => {}} />
      <Button title="禁用" disabled disabledStyle={{ backgroundColor: colors.groundDisabled }} />
      <Button title="加载" loading />
      <ForbiddenView Forbidden>
        <Button title="只能看" />
      </ForbiddenView>
      <Button title="聊一聊" look="outlined" />
      <Button title="取消" look="quiet" />
      <Button title="下一步" look="grey" disabled />
      <LoadingRotation />
    </Section>
  );
}

function Controls() {
  const [isOn, setIsOn] = useState(false);
  const [count, setCount] = useState(1);
  return (
    <Section title="Switch, Radio, InputNumber">
      <View style={styles.row}>
        <Switch aria-label="开关" checked={isOn} onChange={setIsOn} />
        <Switch checked showText activeBackground={colors.success} />
        <Switch disabled />
        <Switch disabled checked />
        <Radio />
        <Radio select />
        <Radio select selectColor={colors.textOnDark} iconColor={colors.brand} />
      </View>
      <View style={styles.row}>
        <InputNumber min={1} max={3} countNum={count} changeHandle={setCount} />
        <InputNumber disable countNum={2} />
      </View>
    </Section>
  );
}

function TextInputs() {
  const [reason, setReason] = useState('');
  const [accepted, setAccepted] = useState('');
  return (
    <Section title="TextInputView, Textarea, SearchInput, SearchBar">
      <TextInputView
        maxByteLen={45}
        placeholderText="昵称"
        changeTextValue={setAccepted}
        style={styles.tight}
        inputStyle={styles.short}
      />
      <Text testID="accepted">{accepted}</Text>
      <Textarea
        maxLength={30}
        value={reason}
        onChangeText={setReason}
        autoFocus={false}
        placeHolder="举报原因"
        containerStyle={styles.short}
      />
      <SearchInput />
      <SearchBar placeholder="搜索" hideSafeArea />
    </Section>
  );
}

function FormSection() {
  const form = useRef<Forms.FormBoxHandle>(null);
  const [kind, setKind] = useState(0);
  const [result, setResult] = useState('');
  return (
    <Section title="Forms">
      <Forms.FormBox
        ref={form}
        sectionTitle="活动信息"
        dsecription="带*的必填，说明很长很长很长很长很长的时候"
      >
        <Forms.InputFiled label="活动名称" isRequired />
        <Forms.InputFiled label="价格" defalutValue={35} format={(text) => `¥${text}`} rightTips="元" />
        <Forms.CallbackInput
          label="活动时间"
          isRequired
          behavior={{ pageName: '' }}
          onClick={() => {}}
          onCallback={() => {}}
        />
        <Forms.NormalRadio
          label="类型"
          selection={[
            { value: 0, title: '线下' },
            { value: 1, title: '线上' },
          ]}
          defalutValue={kind}
          onChange={(_, value) => setKind(value)}
        />
        <Forms.NumberSelector label="人数" minNum={1} defalutValue={2} />
        <Forms.Switcher label="需要审核" defalutValue />
        <Forms.SingalRadio label="限购" checked />
      </Forms.FormBox>
      <Button title="提交" onPress={() => setResult(form.current?.submit() ? '请将信息填写完整' : '完整')} />
      <Text>{result}</Text>
    </Section>
  );
}

function MenuCells() {
  const [name, setName] = useState('芬洛');
  return (
    <Section title="MenuListCell">
      <View style={styles.card}>
        <MenuListCell title="手机号" value="138****0000" isLink onClick={() => {}} required showBorder />
        <MenuListCell title="学校" isLink onClick={() => {}} showBorder />
        <MenuListCell title="简介" value={LONG_NAME} isLinkLittle onClick={() => {}} />
        <MenuListCell
          type={MenuItemType.INPUT}
          title="姓名"
          required
          placeholder="请输入"
          value={name}
          maxLength={30}
          onChangeText={setName}
        />
        <MenuListCell
          type={MenuItemType.ICON}
          icon="$icon_home_search"
          size={18}
          title="搜索"
          value="好友"
          isLink
        />
      </View>
    </Section>
  );
}

function Pictures() {
  return (
    <Section title="Image, ImageGridView, ScaledImage, CarouselView">
      <View style={styles.row}>
        <Image source={{ uri: picture(200) }} style={styles.thumbnail} resizeMode="cover" />
        <Image source={{ uri: 'http://127.0.0.1:9/missing.png' }} style={styles.thumbnail} />
        <Image source={{ uri: '' }} style={[styles.thumbnail, { backgroundColor: colors.groundPicture }]} />
      </View>
      <Image source={{ uri: picture(90, 600, 200) }} autoResize />
      <ImageGridView
        imageUrls={pictures}
        imageSize={{ height: px(60) }}
        columnOffset={px(6)}
        rowOffset={px(6)}
      />
      <ScaledImage uri={picture(300, 630, 400)} width={px(160)} />
      <CarouselView
        data={pictures.slice(0, 3)}
        width={px(335)}
        height={px(120)}
        renderItem={({ item }) => <Image source={{ uri: item }} resizeMode="cover" style={styles.slide} />}
      />
    </Section>
  );
}

function Pickers() {
  const city = useRef<CityPickerHandle>(null);
  const [names, setNames] = useState<string[]>([]);
  return (
    <Section title="CityPicker">
      <Button title="选择城市" onPress={() => city.current?.open()} />
      <Text>{names.join('-')}</Text>
      <CityPicker ref={city} region initCity={['广东', '深圳']} confirm={setNames} />
    </Section>
  );
}

const person = {
  userId: 1,
  userNick: '小芬',
  userAvatarUrl: picture(20, 100, 100),
  userSex: 'F',
  extUserInfo: '天秤座',
  verified: true,
  isFriend: true,
};

function People() {
  const rows = useSwipeable();
  const refuse = { title: '删除', color: colors.alert, width: px(80) };
  return (
    <Section title="UserCell, MessageCell, Notification, SwipeableRow">
      <View style={styles.card}>
        {['小芬', '小洛'].map((userNick, index) => (
          <SwipeableRow
            key={userNick}
            index={index}
            rightActions={[refuse]}
            rightActionWidth={px(80)}
            keepSwiperRow={rows.closeSwipeable}
            onActivedRow={(row) => {
              rows.saveSwipeableRefs(row, index);
              rows.setActiveIndex(index);
            }}
          >
            <UserCell userInfo={{ ...person, userNick }} searchText="芬" />
          </SwipeableRow>
        ))}
        <UserCell
          userInfo={{ ...person, userNick: LONG_NAME, remarkName: '老同学', applyStatus: 0, isAgree: true }}
        />
        <UserCell userInfo={{ userNick: '没有头像', userSex: 'N', remarkContent: '待对方确认' }} />
        <UserCell type={UserCellType.AUTHOR} userInfo={{ ...person, answerType: 2, datetime: '3分钟前' }} />
        <UserCell
          type={UserCellType.AUTHOR}
          userInfo={{ ...person, userNick: LONG_NAME, userSex: 'M', datetime: '04.07' }}
        />
      </View>
      <View style={styles.card}>
        <MessageCell
          userInfo={{
            ...person,
            num: px(18),
            applyContent: LONG_NAME,
            createTimeStr: '10:24',
            subscript: 120,
          }}
          onClickUser={() => {}}
        />
        <MessageCell
          userInfo={{
            ...person,
            num: px(4),
            applyContent: '申请加入',
            createTimeStr: '昨天',
            applyType: 1,
            applyStatus: 0,
          }}
          onClickUser={() => {}}
        />
        <MessageCell
          userInfo={{ ...person, rightText: '¥120', lowerRight: '2张', flag: true }}
          onClickUser={() => {}}
        />
      </View>
      <View style={styles.card}>
        {['COMMUNITY', 'ACTIVITY', 'ASK'].map((messageType, index) => (
          <Notification
            key={messageType}
            noticeInfo={{
              messageType,
              roomName: LONG_NAME,
              messageContent: '明天见',
              createTime: Date.now() - index * 4_000_000,
              messageNum: [0, 12, 120][index],
            }}
            handleClick={() => {}}
          />
        ))}
      </View>
      <SelectedBar data={[person]} onPress={() => {}} />
      <AtUserItem userInfo={{ ...person, isSelected: true }} onPress={() => {}} />
      <AtUserItem
        userInfo={{ ...person, remarkName: '老同学', isShowID: true, fenloCode: 'F1024' }}
        onPress={() => {}}
      />
    </Section>
  );
}

function Ratings() {
  return (
    <Section title="Star, StarRating, Constellation, Comment, TicketView">
      <View style={styles.row}>
        <Star score={3.5} />
        <StarRating score={3.26} />
        <Constellation userSex="M" constellationName="狮子座" />
        <Constellation />
      </View>
      <Comment
        item={{
          ...person,
          commentStar: 4,
          commitTimeStr: '2026.04.07',
          commentPics: pictures.slice(0, 4),
          replyList: [
            { replyType: 1, replyContent: '又去了一次，还是很好。' },
            { replyType: 2, replyContent: '谢谢，欢迎再来！' },
          ],
        }}
      />
      <TicketView showDot dotStyle={{ dotSize: 2, dotColor: colors.line }}>
        <Text style={styles.ticketText}>周末徒步</Text>
        <Text style={styles.ticketText}>¥35.00</Text>
      </TicketView>
    </Section>
  );
}

function Overlays() {
  const sheet = useRef<CommunityJoinSheetHandle>(null);
  const popover = useRef<PopoverHandle<{ text: string }>>(null);
  const anchor = useRef<View>(null);
  const showActions = () =>
    anchor.current?.measureInWindow((pageX, pageY, width, height) =>
      popover.current?.show({ pageX, pageY, width, height }, [{ text: '回复' }, { text: '复制' }]),
    );
  return (
    <Section title="Popover, CommunityJoinSheet">
      <View ref={anchor}>
        <Button title="长按菜单" onPress={showActions} />
      </View>
      <Button title="加入圈子" onPress={() => sheet.current?.open('你为什么想加入？', '回答问题后需审核')} />
      <CommunityJoinSheet
        ref={sheet}
        communityInfo={{ communityId: 1, communityName: LONG_NAME, communityProfilePictureUrl: picture(120) }}
      />
      <Portal>
        <Popover ref={popover} actionHandleClick={() => {}} />
      </Portal>
    </Section>
  );
}

const EmptyTab = () => <View style={styles.tabPage} />;

function Tabs() {
  return (
    <Section title="NavigationTopTabBar">
      <View style={styles.tabs}>
        <TopTabs.Navigator
          tabBar={(tabBarProps) => (
            <NavigationTopTabBar
              tabBarProps={tabBarProps}
              tabBarScrollable
              autoScroll
              tabBarItemStyle={styles.tab}
              subscript={[0, 5, 120]}
            />
          )}
        >
          {['推荐', '运动', '读书会', '户外徒步', '音乐', '美食', '摄影'].map((name) => (
            <TopTabs.Screen key={name} name={name} component={EmptyTab} />
          ))}
        </TopTabs.Navigator>
      </View>
    </Section>
  );
}

/** The shared components in their states, side by side. */
export default function ComponentStates() {
  const overlayHeader = useRef<HeaderHandle>(null);
  const [isCommenting, setIsCommenting] = useState(false);
  return (
    <Container>
      <Header
        title={LONG_NAME}
        rightRender={(color) => <Text style={{ color, textAlign: 'right' }}>完成</Text>}
      />
      <View style={styles.page}>
        <HeaderReanimated
          ref={overlayHeader}
          title="滚动后出现的标题"
          targetOffsetHeight={100}
          rightIcons={['lianxi', 'share']}
          bgShadow
        />
        <ScrollView
          scrollEventThrottle={16}
          onScroll={({ nativeEvent }) => overlayHeader.current?.setOffsetHeight(nativeEvent.contentOffset.y)}
        >
          <View style={styles.cover} />
          <Buttons />
          <Controls />
          <TextInputs />
          <FormSection />
          <MenuCells />
          <Pictures />
          <Pickers />
          <People />
          <Ratings />
          <Overlays />
          <Tabs />
          <Section title="KeyboardAvoidingArea">
            <Button title="评论" onPress={() => setIsCommenting(true)} />
          </Section>
        </ScrollView>
        {isCommenting && (
          <KeyboardAvoidingArea withOverlay onOverlayPress={() => setIsCommenting(false)}>
            <TextField autoFocus placeholder="说点什么" style={styles.comment} />
          </KeyboardAvoidingArea>
        )}
      </View>
    </Container>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  cover: { height: px(160), backgroundColor: '#8FB8DE' },
  section: { padding: px(15), gap: px(10) },
  sectionTitle: textStyles.note,
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: px(12) },
  tight: { padding: 0 },
  short: { height: px(80) },
  card: { backgroundColor: colors.ground, borderRadius: px(10) },
  thumbnail: { width: px(80), height: px(60) },
  slide: { width: px(335), height: px(120) },
  ticketText: { padding: px(15) },
  tabs: { height: px(120), backgroundColor: colors.ground },
  tab: { paddingHorizontal: px(14), paddingVertical: px(12) },
  tabPage: { flex: 1, backgroundColor: colors.groundPage },
  comment: { height: px(48), paddingHorizontal: px(15) },
});
