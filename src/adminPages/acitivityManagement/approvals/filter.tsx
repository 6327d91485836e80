import { createContext, type ReactNode, useContext, useMemo, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { FILTER_TYPE } from '@/shared/api/types';

export const FilterOption = [
  { id: FILTER_TYPE.TO_APPROVE, name: '待审批' },
  { id: FILTER_TYPE.PASSED, name: '已通过' },
  { id: FILTER_TYPE.TO_SUBMIT, name: '待提交' },
] as const;

type Option = (typeof FilterOption)[number];

const FilterContext = createContext<{ option: Option; setOption(option: Option): void } | undefined>(
  undefined,
);

/** Which deposit tasks the pages inside show. */
export function FilterProvider({ children }: { children: ReactNode }) {
  const [option, setOption] = useState<Option>(FilterOption[0]);
  const context = useMemo(() => ({ option, setOption }), [option]);
  return <FilterContext.Provider value={context}>{children}</FilterContext.Provider>;
}

function useFilterContext() {
  const context = useContext(FilterContext);
  if (!context) throw new Error('There is no filter outside a FilterProvider.');
  return context;
}

export const useFilter = () => useFilterContext().option;

export function FilterBar() {
  const { option, setOption } = useFilterContext();
  return (
    <View role="radiogroup" style={styles.bar}>
      {FilterOption.map((each, index) => {
        const isChosen = each.id === option.id;
        return (
          <Pressable
            key={each.id}
            role="radio"
            aria-checked={isChosen}
            style={[styles.segment, index > 0 && styles.later, isChosen && styles.chosen]}
            onPress={() => setOption(each)}
          >
            <Text style={[styles.text, isChosen && styles.chosenText]}>{each.name}</Text>
          </Pressable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    borderWidth: 1,
    borderColor: colors.brand,
    borderRadius: px(5),
    overflow: 'hidden',
  },
  segment: { height: px(24), paddingHorizontal: px(6), justifyContent: 'center' },
  later: { borderLeftWidth: 1, borderColor: colors.brand },
  chosen: { backgroundColor: colors.brand },
  text: { fontSize: px(11), color: colors.brand },
  chosenText: { fontWeight: 'bold', color: colors.textOnDark },
});
