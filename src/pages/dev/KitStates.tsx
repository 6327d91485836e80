/*
 * Draws a page of sample states for the shared components from fixed data. pictureOf and
 * sampleActivity build that data from an index, so the same index gives the same item on each
 * render. Cells and Lists pass the items to ActivityCell and the list components, while Overlays
 * and the sheet button open things through hooks and a ref. State stays with the section that
 * needs it: the collected flag in Cells, the refreshing flag in Lists, the entered code and the
 * sheet ref in KitStates.
 */
import { type ReactNode, useRef, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { ActivityCell, ActivityCellType } from '@/components/cells/ActivityCell';
import { Avatar } from '@/components/cells/Avatar';
import { HighLightText } from '@/components/cells/HighLightText';
import { AuthCodeInput } from '@/components/form/AuthCodeInput';
import { AllLoade } from '@/components/list/AllLoade';
import { Empty } from '@/components/list/Empty';
import { LoadingMore } from '@/components/list/LoadingMore';
import { LottieLoading } from '@/components/list/LottieLoading';
import { RecyclerFlatList } from '@/components/list/RecyclerFlatList';
import { BottomSheet, type BottomSheetRef } from '@/components/overlays/BottomSheet';
import { useActionSheet } from '@/components/overlays/useActionSheet';
import { useDialog } from '@/components/overlays/useDialog';
import { useLoading } from '@/components/overlays/useLoading';
import { colors } from '@/fe-design/colors';
import { NoticeBar } from '@/fe-design/notice-bar/NoticeBar';
import { PullToRefresh } from '@/fe-design/pull-to-refresh/PullToRefresh';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Toast } from '@/fe-design/toast/Toast';
import { useToast } from '@/fe-design/toast/useToast';
import type { IconName } from '@/icons/names';
import type { ActivityListItem } from '@/shared/api/types/records';

/**
 * Long enough to test wrapping and truncation, with emoji at the end. It contains 江边, which the
 * highlight samples search for, so that word has to stay in it.
 */
const LONG_NAME = '周末在滨江森林公园一起放风筝、野餐、看日落，然后沿着江边慢慢走回地铁站🪁🧺🌇第二十三期';

/**
 * Makes a small landscape as a data URI, so the samples have pictures without loading them from a
 * server.
 */
const pictureOf = (index: number) => {
  // The step of 47 shares no factor with 360, so indexes 0 to 359 all get different hues and
  // neighbours look clearly apart. Index 1 gives 47; index 8 gives 376, which wraps to 16.
  const hue = (index * 47) % 360;
  // The circle's hue may pass 360, as with index 15: 705 % 360 is 345, and 345 + 40 is 385. CSS
  // hues are angles, so this draws as 25 and needs no second remainder.
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 9 9"><path fill="hsl(${hue} 60% 70%)" d="M0 0h9v9H0z"/><circle cx="6" cy="3" r="1.4" fill="hsl(${hue + 40} 90% 88%)"/><path fill="hsl(${hue} 45% 45%)" d="M0 9l3-5 2 3 2-2 2 4z"/></svg>`;
  // The markup holds percent signs, quotes and angle brackets. Without encoding, a percent sign in
  // the hsl values could be read as the start of an escape.
  return `data:image/svg+xml,${encodeURIComponent(svg)}`;
};

/**
 * Derives the varying fields from remainders, so a run of indexes mixes the cases. Index 12 gets
 * the long name (12 % 3 is 0), status 1 (12 % 5 is 2) and both flags, being even and a multiple of
 * 4; index 14 gets the short name and status 2. The changes are spread last and override any of
 * this. The cast lets the sample omit fields of ActivityListItem, so the compiler won't report one
 * that a cell starts to need.
 */
export const sampleActivity = (index: number, changes: Partial<ActivityListItem> = {}) =>
  ({
    activityId: index,
    communityId: 1,
    communityName: '江边风筝社',
    communityFollowNum: 1280,
    activityPosterUrl: pictureOf(index),
    activityName: index % 3 === 0 ? LONG_NAME : `第 ${index} 场城市夜跑`,
    activityTimeStr: '12月26日 周六 19:30',
    activityMeetLocation: '滨江大道 2600 号观景台东侧入口',
    activityStatus: index % 5 === 4 ? 2 : 1,
    activityTypeStr: '运动',
    isMultiple: index % 2 === 0,
    uniteActivity: index % 4 === 0,
    distanceStr: '1.2km',
    ...changes,
  }) as ActivityListItem;

/**
 * Stands in wherever a component takes a handler but the sample has no effect to show.
 */
const ignore = () => {};
/**
 * Spread first on each ActivityCell, so that a prop written after it wins. The first cell in Cells
 * relies on this to replace collect with a handler that works.
 */
const cellActions = { toActivity: ignore, share: ignore, collect: ignore };

/**
 * Reads styles, which is declared at the end of the file. That works because the body runs at
 * render time, once the whole module has been evaluated; calling it while the module loads would
 * throw.
 */
const Section = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.section}>
    <Text style={styles.title}>{title}</Text>
    {children}
  </View>
);

const Choice = ({ title, onPress }: { title: string; onPress: () => void }) => (
  <Pressable role="button" style={styles.choice} onPress={onPress}>
    <Text>{title}</Text>
  </Pressable>
);

/**
 * Each button opens one overlay through the functions its hook returns. The dialogs and action
 * sheets receive their own hide function as the callback, so confirming or choosing an entry
 * closes the overlay and does nothing else.
 */
function Overlays() {
  const { toast, toastSuccess, toastError, toastWarn } = useToast();
  const { dialogShow, dialogHide } = useDialog();
  const { loadingShow, loadingHide } = useLoading();
  const { actionSheetShow, actionSheetHide } = useActionSheet();
  // Builds an action sheet entry that only closes the sheet. It sits inside the component because
  // it needs actionSheetHide from the hook. Leaving out icon passes undefined, which gives entries
  // with and without one in the same sheet.
  const closing = (label: string, id: number, icon?: IconName) => ({
    id,
    label,
    icon,
    onPress: actionSheetHide,
  });
  // The samples cover the extremes as well as the usual case: a title far longer than a line, a
  // toast whose duration is Infinity, and an action sheet with an empty list of items, where
  // onCancel is the only callback passed.
  return (
    <Section title="浮层">
      <View style={styles.choices}>
        <Choice title="提示" onPress={() => toast('已保存')} />
        <Choice title="成功" onPress={() => toastSuccess('收藏成功')} />
        <Choice title="失败" onPress={() => toastError('网络异常')} />
        <Choice title="警告" onPress={() => toastWarn('请先选择城市')} />
        <Choice title="长提示" onPress={() => toastError(LONG_NAME)} />
        <Choice
          title="常驻提示"
          onPress={() => void Toast.middle({ content: '不会消失', duration: Infinity })}
        />
        <Choice
          title="对话框"
          onPress={() =>
            dialogShow({ title: '确定取消关注？', decText: '取消后将收不到活动通知', comfirm: dialogHide })
          }
        />
        <Choice
          title="长对话框"
          onPress={() =>
            dialogShow({ title: LONG_NAME, decText: `${LONG_NAME}。${LONG_NAME}`, comfirm: dialogHide })
          }
        />
        <Choice
          title="单按钮"
          onPress={() =>
            dialogShow({
              title: '审核中',
              overlayClose: false,
              // Fills the cancel slot with an empty view, which leaves comfirm as the one callback
              // in this call that hides the dialog.
              renderCancel: () => <View />,
              comfirm: dialogHide,
            })
          }
        />
        <Choice
          title="加载"
          onPress={() => {
            // Nothing is really loading, so a timer ends the state after 1.5 seconds. This timer
            // is the only caller of loadingHide here.
            loadingShow();
            setTimeout(loadingHide, 1500);
          }}
        />
        <Choice
          title="选项"
          onPress={() =>
            actionSheetShow({
              actionItems: [
                closing('拍照', 1, '$icon_hint_Lightbulb'),
                closing('从相册选择', 2),
                closing(LONG_NAME, 3),
              ],
              onCancel: actionSheetHide,
            })
          }
        />
        <Choice
          title="仅取消"
          onPress={() => actionSheetShow({ actionItems: [], onCancel: actionSheetHide })}
        />
      </View>
    </Section>
  );
}

/**
 * Shows ActivityCell in each layout it is sampled with, choosing indexes for the data they
 * produce. The two tiles use 13 and 15 to set a short name beside the long one, since only 15 is
 * divisible by 3.
 */
function Cells() {
  // Belongs to the first cell alone. Pressing collect flips it, and the new value returns to the
  // cell as collectStatus, so the round trip can be tried.
  const [isCollected, setIsCollected] = useState(false);
  // Forces the flags on whatever the index would give. Index 1, for example, is odd, so
  // sampleActivity alone would set isMultiple and uniteActivity to false.
  const flags = { uniteActivity: true, isMultiple: true, toppingStatus: true };
  // The last cell gets no activityInfo on purpose, to show the order layout without data. The cell
  // with searchText uses index 3 because its name is the long one, which contains the searched
  // word; its status 2 has to be passed in, as 3 % 5 would give 1.
  return (
    <Section title="活动">
      <View style={styles.cells}>
        <ActivityCell
          {...cellActions}
          collect={() => setIsCollected(!isCollected)}
          activityInfo={sampleActivity(1, { ...flags, collectStatus: isCollected })}
          isShowDistanceStr
          isShowActivityType
        />
        <ActivityCell
          {...cellActions}
          activityInfo={sampleActivity(3, { orderNumber: 2, activityStatus: 2 })}
          searchText="江边"
          isShowActivityEndIcon
          isHideShareBtn
        />
        <ActivityCell
          {...cellActions}
          activityInfo={sampleActivity(6, { commentStatus: true })}
          isHideActionBtn
        />
        <ActivityCell
          {...cellActions}
          type={ActivityCellType.PLAIN_ROW}
          activityInfo={sampleActivity(8, flags)}
        />
        <ActivityCell {...cellActions} type={ActivityCellType.CARD} activityInfo={sampleActivity(9, flags)} />
        <ActivityCell {...cellActions} type={ActivityCellType.IN_ARTICLE} activityInfo={sampleActivity(12)} />
        <View style={styles.choices}>
          <ActivityCell {...cellActions} type={ActivityCellType.TILE} activityInfo={sampleActivity(13)} />
          <ActivityCell {...cellActions} type={ActivityCellType.TILE} activityInfo={sampleActivity(15)} />
        </View>
        <ActivityCell
          {...cellActions}
          type={ActivityCellType.IN_ORDER}
          activityInfo={sampleActivity(15, flags)}
        />
        <ActivityCell {...cellActions} type={ActivityCellType.IN_ORDER} activityInfo={sampleActivity(14)} />
        <ActivityCell {...cellActions} type={ActivityCellType.IN_ORDER} />
      </View>
    </Section>
  );
}

/**
 * Shows the list in five boxes: twelve rows, a single row while loading more, no rows, no rows
 * with isFirst, and plain text inside PullToRefresh.
 */
function Lists() {
  // Shared by the first list and the PullToRefresh box, so pulling either one puts both in the
  // refreshing state.
  const [refreshing, setRefreshing] = useState(false);
  const refresh = () => {
    // The flag is raised at once and lowered 1.2 seconds later. The rows come back unchanged, as
    // no data is fetched.
    setRefreshing(true);
    setTimeout(() => setRefreshing(false), 1200);
  };
  // Rebuilt on each render with the ids 0 to 11. The ids also serve as keys in the PullToRefresh
  // box, so they have to stay unique.
  const rows = Array.from({ length: 12 }, (_, i) => sampleActivity(i));
  // Common to the four RecyclerFlatList samples, so they differ only in their data and state
  // props.
  const list = { itemHeight: px(130), emptyHeight: 260 };
  // The item arrives as unknown and is cast. This holds because every list here takes its data
  // from rows or an empty array.
  const renderItem = ({ item }: { item: unknown }) => (
    <ActivityCell {...cellActions} activityInfo={item as ActivityListItem} />
  );
  return (
    <Section title="列表">
      <View style={styles.lists}>
        <View style={styles.list}>
          <RecyclerFlatList
            {...list}
            data={rows}
            renderItem={renderItem}
            noData
            refreshing={refreshing}
            onRefresh={refresh}
          />
        </View>
        <View style={styles.list}>
          <RecyclerFlatList {...list} data={rows.slice(0, 1)} renderItem={renderItem} loadingMore />
        </View>
        <View style={styles.list}>
          <RecyclerFlatList {...list} data={[]} renderItem={renderItem} />
        </View>
        <View style={styles.list}>
          <RecyclerFlatList {...list} data={[]} renderItem={renderItem} isFirst />
        </View>
        <View style={styles.list}>
          <PullToRefresh refreshing={refreshing} onRefresh={refresh}>
            <ScrollView>
              {rows.map(({ activityId, activityName }) => (
                <Text key={activityId} style={styles.line}>
                  {activityName}
                </Text>
              ))}
            </ScrollView>
          </PullToRefresh>
        </View>
      </View>
    </Section>
  );
}

/** Every colour and text of the kit, with its name. */
const Looks = () => (
  <Section title="颜色与文字">
    <View style={styles.choices}>
      {Object.entries(colors).map(([name, color]) => (
        <View key={name} style={styles.swatch}>
          <View style={[styles.color, { backgroundColor: color }]} />
          <Text style={textStyles.tiny}>{name}</Text>
        </View>
      ))}
    </View>
    {Object.entries(textStyles).map(([name, style]) => (
      <Text key={name} style={style}>
        {name} 周末去江边放风筝
      </Text>
    ))}
  </Section>
);

/**
 * Each tab supplies a function that receives onScroll and must pass it to its own ScrollView, or
 * the caller would hear nothing of the scrolling. A throttle of 16 ms allows about one event per
 * frame at 60 Hz. The cast is needed because touchAction is a web style that ViewStyle doesn't
 * list; pan-y leaves vertical panning to the browser and sideways gestures to scripts.
 */
const sheetTabs = ['全部', '同城', '关注'].map((name) => ({
  component: (onScroll: React.ComponentProps<typeof ScrollView>['onScroll']) => (
    <ScrollView onScroll={onScroll} scrollEventThrottle={16} style={{ touchAction: 'pan-y' } as ViewStyle}>
      {Array.from({ length: 30 }, (_, i) => (
        <Text key={i} style={styles.line}>
          {name} {i + 1}
        </Text>
      ))}
    </ScrollView>
  ),
}));

/** The kit's components, each with its states side by side. */
export default function KitStates() {
  // Null until BottomSheet has mounted, hence the optional call in the button's handler.
  const sheet = useRef<BottomSheetRef>(null);
  // Shown in the section title, so what AuthCodeInput reports through its callback can be read on
  // the page.
  const [code, setCode] = useState('');
  // The indexes 1 to 4 give the hues 47, 94, 141 and 188, so the order of the avatars can be
  // followed when reverse is set.
  const images = [1, 2, 3, 4].map(pictureOf);
  // BottomSheet is a sibling of the ScrollView, not a child, so it is laid out against the page
  // and doesn't move with the scrolled content.
  return (
    <View style={styles.page}>
      <ScrollView>
        <Looks />
        <Overlays />
        <Section title="公告条">
          <NoticeBar text="本周日因下雨改期" />
          <NoticeBar text={LONG_NAME} animation mode="link" onPress={ignore} />
          <NoticeBar text={LONG_NAME} mode="close" onPress={ignore} />
        </Section>
        <Section title="文字与头像">
          <HighLightText target="江边">{LONG_NAME}</HighLightText>
          <HighLightText target="江边" highLightStyle={{ color: colors.link }}>
            江边江边
          </HighLightText>
          <Avatar images={images} />
          <Avatar images={images} size={24} reverse />
        </Section>
        <Section title={`验证码 ${code}`}>
          <View style={styles.dark}>
            <AuthCodeInput callback={setCode} />
          </View>
        </Section>
        <Section title="底部面板">
          <Choice title="打开" onPress={() => sheet.current?.open()} />
        </Section>
        <Section title="状态">
          <View style={styles.states}>
            <LoadingMore />
            <AllLoade />
          </View>
          <LottieLoading style={{ width: '100%', height: 100 }} />
          <Empty containerStyle={{ height: 260 }} />
        </Section>
        <Cells />
        <Lists />
      </ScrollView>
      <BottomSheet ref={sheet} modalHeight={px(520)} tabs={sheetTabs} isOverlay />
    </View>
  );
}

/**
 * The fixed height in list matters: the page's ScrollView sets no limit on the height of its
 * children, so without it the inner lists would grow to their full length and have nothing to
 * scroll.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.groundBox },
  section: { padding: px(15), gap: px(10) },
  title: { fontSize: px(16), fontWeight: 'bold' },
  choices: { flexDirection: 'row', flexWrap: 'wrap', gap: px(8) },
  choice: {
    paddingHorizontal: px(12),
    paddingVertical: px(8),
    borderRadius: px(6),
    backgroundColor: colors.ground,
  },
  swatch: { width: px(78), alignItems: 'center', gap: px(4) },
  color: { width: px(60), height: px(30), borderRadius: px(6), borderWidth: 1, borderColor: colors.line },
  dark: { paddingVertical: px(20), backgroundColor: colors.brand },
  states: { height: 60, flexDirection: 'row' },
  cells: { gap: px(20) },
  lists: { gap: px(10) },
  list: { height: 300, backgroundColor: colors.ground },
  line: { padding: px(12) },
});
