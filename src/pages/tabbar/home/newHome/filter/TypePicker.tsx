import { StyleSheet, View } from 'react-native';
import { px } from '@/fe-design/px';
import type { HomeActivityType } from '@/services/api/types';
import { DropDown } from './DropDown';
import { FilterItem } from './FilterItem';

/** The panel folds away first, so that the tabs don't move under it. */
const CLOSING_MS = 200;

interface Props {
  open: boolean;
  data: HomeActivityType[];
  /** The route name of the focused tab. */
  focusedRoute?: string;
  hide: () => void;
  toTab: (routeName: string) => void;
}

/** All activity types at a glance. */
export const TypePicker = ({ open, data, focusedRoute, hide, toTab }: Props) => (
  <DropDown open={open}>
    <View style={styles.chips}>
      {data.map(({ key, name }) => (
        <FilterItem
          key={key}
          name={name}
          selected={`home_${key}` === focusedRoute}
          onPress={() => {
            hide();
            setTimeout(() => toTab(`home_${key}`), CLOSING_MS);
          }}
        />
      ))}
    </View>
  </DropDown>
);

const styles = StyleSheet.create({
  chips: { padding: px(10), flexDirection: 'row', flexWrap: 'wrap' },
});
