import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { px } from '@/fe-design/px';
import type { ActivityListItem } from '@/services/api/types/records';
import { Icon } from '../Icon';
import { flex } from '../styles';

const ICON_SIZE = 20;
export const ACTION_MARGIN = px(7);

export interface ActionProps {
  activityInfo: ActivityListItem;
  share?: (activity: ActivityListItem) => void;
  /** The cell shows the new state once it is given the changed row. */
  collect?: (activity: ActivityListItem) => void;
  isHideShareBtn?: boolean;
}

/** The share and the collect button of an activity. */
export const ActionView = memo(function ActionView({
  activityInfo,
  share,
  collect,
  isHideShareBtn,
}: ActionProps) {
  const isCollected = !!activityInfo.collectStatus;
  return (
    <View style={flex.flexRowCenter}>
      {!isHideShareBtn && (
        <Pressable
          role="button"
          aria-label="分享"
          style={styles.button}
          onPress={() => share?.(activityInfo)}
        >
          <Icon name="$activty_share" size={ICON_SIZE} />
        </Pressable>
      )}
      <Pressable
        role="button"
        aria-label={isCollected ? '取消收藏' : '收藏'}
        style={styles.button}
        onPress={() => collect?.(activityInfo)}
      >
        <Icon name={isCollected ? '$btn_home_colct' : '$btn_home_collect_activity_nor'} size={ICON_SIZE} />
      </Pressable>
    </View>
  );
});

const styles = StyleSheet.create({ button: { padding: ACTION_MARGIN } });
