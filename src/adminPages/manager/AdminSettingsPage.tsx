import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { MessageCell } from '@/components/cells/MessageCell';
import { Empty } from '@/components/list/Empty';
import { redAction } from '@/components/list/redAction';
import { SwipeableRow } from '@/components/list/SwipeableRow';
import { useSwipeRows } from '@/components/list/useSwipeRows';
import { useDialog } from '@/components/overlays/useDialog';
import { useRequest } from '@/components/overlays/useRequest';
import { Container } from '@/components/page/Container';
import { FootBar, FootButton } from '@/components/page/FootBar';
import { Header } from '@/components/page/Header';
import { RecordState } from '@/components/page/RecordState';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useToast } from '@/fe-design/toast/useToast';
import { useAppEvent } from '@/hooks/useAppEvent';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import { useRecord } from '@/hooks/useRecord';
import type { PageProps } from '@/navigation/types';
import type { UserRow } from '@/shared/api/types';
import { type StaffRole, staffRoles } from './staff/staffRoles';

export interface Params {
  name: StaffRole;
}

/** Who holds a role in the community. */
export default function AdminSettingsPage({ navigation, route }: PageProps<Params>) {
  const { name } = route.params;
  const role = staffRoles[name];
  const { communityId, isOwner } = useCurrentCommunity();
  const mayChange = isOwner || !role.isOwnersChoice;
  const { toast } = useToast();
  const { dialogShow, dialogHide } = useDialog();
  const { request } = useRequest();
  const { swipeRow, closeRows } = useSwipeRows();
  const { data: holders, ...state } = useRecord(() => role.load({ communityId }), toast);
  const { load } = state;
  useAppEvent('ADD_MANAGEMENT', load);

  const revoke = async (userId: number) => {
    dialogHide();
    const call = () => role.revoke({ communityId, userId });
    if (!(await request(call, { say: toast, withoutOverlay: true, row: userId }))) return;
    closeRows();
    toast('取消成功');
    void load();
  };
  const askToRevoke = (userId: number) =>
    dialogShow({
      title: `确认取消TA的${name}权限？`,
      overlayClose: false,
      onCancel: closeRows,
      comfirm: () => void revoke(userId),
    });
  const add = (num: number) => {
    closeRows();
    if (num >= role.most) return toast(role.full);
    navigation.navigate('AddPeoplePage', { name, num });
  };

  const rowOf = (holder: UserRow, index: number) => {
    const cell = (
      <MessageCell
        userInfo={{ ...holder, num: px(18), applyContent: `ID:${holder.fenloCode}` }}
        onClickUser={closeRows}
      />
    );
    if (!mayChange) return <View key={holder.userId}>{cell}</View>;
    return (
      <SwipeableRow
        key={holder.userId}
        {...swipeRow(index)}
        {...redAction(`取消${name}`, () => askToRevoke(holder.userId), px(92))}
      >
        {cell}
      </SwipeableRow>
    );
  };

  return (
    <Container backgroundColor={colors.groundPage}>
      <Header title={`${name}设置`} />
      <ScrollView style={styles.page} contentContainerStyle={styles.grow} onScrollBeginDrag={closeRows}>
        <Pressable tabIndex={-1} style={styles.content} onPress={closeRows}>
          {!!holders?.length && (
            <View style={styles.card}>
              <Text style={styles.count}>
                当前{name} {holders.length}/{role.most}
              </Text>
              {holders.map(rowOf)}
            </View>
          )}
          {!holders && <RecordState {...state} />}
          {holders?.length === 0 && <Empty emptyIcon="$img_blank_empty" emptyText={`暂无${name}`} />}
        </Pressable>
      </ScrollView>
      {mayChange && holders && (
        <FootBar>
          <FootButton title={`添加${name}`} onPress={() => add(holders.length)} />
        </FootBar>
      )}
    </Container>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  grow: { flexGrow: 1 },
  content: { flex: 1, padding: px(15) },
  card: { borderRadius: px(10), backgroundColor: colors.ground, overflow: 'hidden' },
  count: { ...textStyles.strong, paddingTop: px(15), paddingBottom: px(5), paddingHorizontal: px(15) },
});
