import { StyleSheet, View } from 'react-native';
import { px } from '@/fe-design/px';
import type { HomeActivityType } from '@/shared/api/types';
import { routeOf } from '../opening';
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
      {data.map((type) => (
        <FilterItem
          key={type.key}
          name={type.name}
          selected={routeOf(type) === focusedRoute}
          onPress={() => {
            hide();
            setTimeout(() => toTab(routeOf(type)), CLOSING_MS);
          }}
        />
      ))}
    </View>
  </DropDown>
);

const styles = StyleSheet.create({
  chips: { padding: px(10), flexDirection: 'row', flexWrap: 'wrap' },
});
