import { useMemoizedFn } from 'ahooks';
import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { flex } from '@/components/cells/styles';
import { px } from '@/fe-design/px';
import { Icon } from '@/icons/Icon';
import type { IconName } from '@/icons/names';
import type { ActivityListItem } from '@/shared/api/types/records';

const ICON_SIZE = 20;
export const ACTION_MARGIN = px(7);

export interface ActionProps {
  activityInfo: ActivityListItem;
  share?: (activity: ActivityListItem) => void;
  /** The cell shows the new state once it is given the changed row. */
  collect?: (activity: ActivityListItem) => void;
  isHideShareBtn?: boolean;
}

interface ActionButtonProps {
  icon: IconName;
  label: string;
  onPress: () => void;
}

const ActionButton = memo(function ActionButton({ icon, label, onPress }: ActionButtonProps) {
  return (
    <Pressable role="button" aria-label={label} style={styles.button} onPress={onPress}>
      <Icon name={icon} size={ICON_SIZE} />
    </Pressable>
  );
});

/** The share and the collect button of an activity. */
export const ActionView = memo(function ActionView({
  activityInfo,
  share,
  collect,
  isHideShareBtn,
}: ActionProps) {
  const isCollected = !!activityInfo.collectStatus;
  // Buttons that look the same aren't drawn again when a list hands their cell to another row.
  const shareRow = useMemoizedFn(() => share?.(activityInfo));
  const collectRow = useMemoizedFn(() => collect?.(activityInfo));
  return (
    <View style={flex.flexRowCenter}>
      {!isHideShareBtn && <ActionButton icon="$activty_share" label="分享" onPress={shareRow} />}
      <ActionButton
        icon={isCollected ? '$btn_home_colct' : '$btn_home_collect_activity_nor'}
        label={isCollected ? '取消收藏' : '收藏'}
        onPress={collectRow}
      />
    </View>
  );
});

const styles = StyleSheet.create({ button: { padding: ACTION_MARGIN } });
