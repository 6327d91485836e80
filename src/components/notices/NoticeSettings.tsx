import { useEffect } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { MenuListCell } from '@/components/cells/MenuListCell';
import { HocSwitch } from '@/components/form/HocSwitch';
import { Switch } from '@/components/form/Switch';
import { useNoticePermission } from '@/components/notices/useNoticePermission';
import { Header } from '@/components/page/Header';
import { RecordState } from '@/components/page/RecordState';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import type { useNoticeSwitches } from './useNoticeSwitches';

interface Props<Setting extends { rowId: number }> {
  setting: ReturnType<typeof useNoticeSwitches<Setting>>;
  /** The rows of each card. */
  cards: [title: string, field: Exclude<keyof Setting, 'rowId'>][][];
}

/** Which notices a side brings. While the phone shows none, every switch leads to its settings. */
export function NoticeSettings<Setting extends { rowId: number; receiveMessageNotification: boolean }>({
  setting: { notices, isLoaded, hasFailed, handleGetNoticeSetting, handleSetNotice },
  cards,
}: Props<Setting>) {
  const { isAllowed, openSettings } = useNoticePermission((now) =>
    handleSetNotice('receiveMessageNotification', now),
  );
  // biome-ignore lint/correctness/useExhaustiveDependencies: loaded once, when the page opens.
  useEffect(() => void handleGetNoticeSetting(), []);

  const row = (title: string, checked: boolean, onChange?: (on: boolean) => void) => (
    <MenuListCell
      key={title}
      title={title}
      renderCustom={() => (
        <HocSwitch aria-label={`${title}：去系统设置开启`} enable={!isAllowed} onPress={openSettings}>
          <Switch
            aria-label={title}
            activeBackground={colors.success}
            checked={checked}
            onChange={onChange}
          />
        </HocSwitch>
      )}
    />
  );

  return (
    <View style={styles.page}>
      <Header title="通知设置" />
      {isLoaded ? (
        <ScrollView contentContainerStyle={styles.cards}>
          {!isAllowed && <View style={styles.card}>{row('接收消息通知', false)}</View>}
          {cards.map((rows) => (
            <View key={rows[0]?.[0]} style={styles.card}>
              {rows.map(([title, field]) =>
                row(title, !!notices[field], (on) => void handleSetNotice(field, on)),
              )}
            </View>
          ))}
        </ScrollView>
      ) : (
        <RecordState hasFailed={hasFailed} load={handleGetNoticeSetting} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.groundBox },
  cards: { padding: px(15), gap: px(15) },
  card: { borderRadius: px(10), backgroundColor: colors.ground },
});
