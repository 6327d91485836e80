import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { AtUser } from '@/components/cells/AtUserItem';
import { Button } from '@/components/form/Button';
import { PeoplePicker } from '@/components/form/PeoplePicker';
import type { PagedList } from '@/components/list/useRefreshService';
import { Header } from '@/components/page/Header';
import { px } from '@/fe-design/px';
import { Icon } from '@/icons/Icon';
import type { IconName } from '@/icons/names';
import { eventBus } from '@/services/eventBus';
import type { UserRow } from '@/shared/api/types';
import { MOST_MENTIONS } from '@/shared/postRules';

declare module '@/services/eventBus' {
  interface AppEvents {
    /** The people chosen to be mentioned, in place of those chosen before. */
    addUser: AtUser[];
  }
}

interface MentionPickerProps {
  /** Chosen from the start. */
  atUser?: AtUser[];
  /** The people found by `searchText`. */
  people: PagedList<UserRow>;
  searchText: string;
  onSearch: (text: string) => void;
  /** What stands where nobody was found, for a search and without one. */
  emptyTexts: readonly [string, string];
  /** The picture there without a search, where it is another one. */
  emptyIcon?: IconName;
  /** Whether nobody may be chosen, too. */
  allowsNobody?: boolean;
}

/** Lets the user choose whom a comment or a post mentions. */
export function MentionPicker({ atUser = [], allowsNobody = false, ...list }: MentionPickerProps) {
  const navigation = useNavigation();
  const [chosen, setChosen] = useState(atUser);

  const canFinish = allowsNobody || chosen.length > 0;
  const finish = () => {
    if (!canFinish) return;
    eventBus.emit('addUser', chosen);
    navigation.goBack();
  };

  return (
    <PeoplePicker<AtUser>
      {...list}
      header={<Header title="@" leftRender={() => <Icon name="$icon_delect" size={20} />} />}
      chosen={chosen}
      onChoose={setChosen}
      most={MOST_MENTIONS}
    >
      <View style={styles.footer}>
        <Button
          title={chosen.length > 0 ? `完成(${chosen.length}/${MOST_MENTIONS})` : '完成'}
          look={canFinish ? 'full' : 'grey'}
          containerStyle={styles.done}
          textStyle={styles.doneText}
          onPress={finish}
        />
      </View>
    </PeoplePicker>
  );
}

const styles = StyleSheet.create({
  footer: { paddingVertical: px(12), alignItems: 'center', borderTopWidth: 0.4, borderColor: 'lightgray' },
  done: { width: '100%', maxWidth: px(335), height: px(44), borderRadius: px(22) },
  doneText: { fontSize: px(15), fontWeight: '400' },
});
