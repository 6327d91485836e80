import { useContext, useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { px } from '@/fe-design/px';
import { screenHeight } from '@/fe-design/screen';
import { apiCatalogue, isOk } from '@/services/api';
import { FilterContext, LocationContext } from '../contexts';
import { DropDown } from './DropDown';
import { FilterItem } from './FilterItem';

/** Chosen districts by name, in the order in which they were first chosen. */
type Selection = Record<string, { selected: boolean }>;

/** The districts of the city; several can be chosen, and each choice counts at once. */
export function AreaPicker({ open }: { open: boolean }) {
  const { locations } = useContext(LocationContext);
  const { filter, updateFilter } = useContext(FilterContext);
  const [known, setKnown] = useState<{ city: string; districts: string[] }>();
  const [selection, setSelection] = useState<Selection>({});
  const city = locations?.city;

  const districts = known && known.city === city ? known.districts : undefined;

  // biome-ignore lint/correctness/useExhaustiveDependencies: another city has other districts.
  useEffect(() => setSelection({}), [city]);

  // What didn't come is asked for again when the panel opens.
  // biome-ignore lint/correctness/useExhaustiveDependencies: an answer asks for nothing more.
  useEffect(() => {
    if (!city || districts) return;
    let isCurrent = true;
    void apiCatalogue.getCityDistrictName({ city }).then((reply) => {
      if (isCurrent && isOk(reply)) setKnown({ city, districts: reply.data });
    });
    return () => {
      isCurrent = false;
    };
  }, [city, open]);

  const choose = (next: Selection) => {
    setSelection(next);
    const area = Object.keys(next)
      .filter((name) => next[name]?.selected)
      .join(',');
    updateFilter((previous) => ({ ...previous, area }));
  };

  return (
    <DropDown open={open}>
      <ScrollView style={styles.scroller} contentContainerStyle={styles.content}>
        <FilterItem name="全部区域" selected={filter.area === ''} onPress={() => choose({})} />
        <View style={styles.districts}>
          {districts?.map((name) => {
            const selected = !!selection[name]?.selected;
            return (
              <FilterItem
                key={name}
                name={name}
                selected={selected}
                onPress={() => choose({ ...selection, [name]: { selected: !selected } })}
              />
            );
          })}
        </View>
      </ScrollView>
    </DropDown>
  );
}

const styles = StyleSheet.create({
  scroller: { maxHeight: screenHeight * 0.6 },
  content: { paddingHorizontal: px(10) },
  districts: { paddingVertical: px(5), flexDirection: 'row', flexWrap: 'wrap' },
});
