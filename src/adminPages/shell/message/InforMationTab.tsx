/*
 * Shows three tiles in a row, each with a count and a page to open. The counts come from shared
 * state, two from atoms and one from `usePending`, and nothing is loaded here: whoever writes that
 * state makes the tiles follow. As the component takes no props, `memo` keeps a new drawing of the
 * parent from drawing it again.
 */
import { useNavigation } from '@react-navigation/native';
import { useAtomValue } from 'jotai';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { NoticeTile } from '@/components/notices/NoticeTile';
import { px } from '@/fe-design/px';
import { globalAtoms } from '@/services/atoms';
import { usePending } from '@/services/pending';

/** New fans, what is to be decided, and the system's notices, each with its number. */
export const InforMationTab = memo(function InforMationTab() {
  const { navigate } = useNavigation();
  const newFans = useAtomValue(globalAtoms.addFollowersAtom_B);
  const systemNotices = useAtomValue(globalAtoms.systemAtom_B);
  // Spread first into each tile, so that a prop written after it would win.
  const tile = { size: 52, style: styles.tile, labelStyle: styles.label };
  // `usePending` is a hook called among the tiles, which works because no condition stands before
  // it; a tile shown only sometimes would need the call moved up.
  return (
    <View style={styles.row}>
      <NoticeTile
        {...tile}
        icon="$icon_msgB_xinzengfensi"
        label="新增粉丝"
        count={newFans}
        onPress={() => navigate('AppFollowers')}
      />
      <NoticeTile
        {...tile}
        icon="$icon_msgB_shenpi"
        label="审批"
        count={usePending()}
        onPress={() => navigate('ApprovalPage')}
      />
      <NoticeTile
        {...tile}
        icon="$icon_msgB_xitongtongzhi"
        label="系统通知"
        count={systemNotices}
        onPress={() => navigate('SystemNotification')}
      />
    </View>
  );
});

/**
 * Three tiles of 62 and two margins of 42 take 270; in a width of 375 the remaining 105 becomes
 * two gaps of 52.5.
 */
const styles = StyleSheet.create({
  row: {
    height: px(82),
    marginTop: px(19),
    marginHorizontal: px(42),
    flexDirection: 'row',
    justifyContent: 'space-between',
  },
  tile: { width: px(62), height: px(82) },
  label: { marginTop: px(8), fontSize: px(13), lineHeight: px(18), fontWeight: 'bold' },
});
