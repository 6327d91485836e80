import { FlatList, StyleSheet, Text, View } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Icon } from '@/icons/Icon';
import { RecyclerFlatList } from '../src/components/list/RecyclerFlatList';
import { startPage } from './Page';

const ROW_HEIGHT = 60;
const icons = [
  '$icon_home_location',
  '$icon_home_search',
  '$icon_menu_uns',
  '$icon_guanv_16px',
  'icon_common_chenggong',
] as const;

const rowsNamed = (count: number) => Array.from({ length: count }, (_, i) => ({ name: `第${i + 1}行` }));
const manyRows = rowsNamed(2000);
const fewRows = rowsNamed(200);

const Row = ({ name, withIcons = false }: { name: string; withIcons?: boolean }) => (
  <View style={styles.row}>
    <View style={styles.picture} />
    <View style={styles.texts}>
      <Text numberOfLines={1}>{name}</Text>
      <Text numberOfLines={1}>周六下午两点，在公园的南门见面</Text>
    </View>
    {withIcons && icons.map((icon) => <Icon key={icon} name={icon} size={20} />)}
  </View>
);

const lists = {
  recycler: () => (
    <RecyclerFlatList
      data={manyRows}
      itemHeight={ROW_HEIGHT}
      renderItem={({ item }) => <Row name={item.name} />}
    />
  ),
  plain: () => <FlatList style={styles.list} data={fewRows} renderItem={({ item }) => <Row {...item} />} />,
  icons: () => (
    <FlatList style={styles.list} data={fewRows} renderItem={({ item }) => <Row {...item} withIcons />} />
  ),
};

/** The lists to scroll through; the address names one. */
startPage(() => {
  const List = lists[location.hash.slice(1) as keyof typeof lists];
  return (
    <SafeAreaProvider>
      <List />
    </SafeAreaProvider>
  );
});

const styles = StyleSheet.create({
  list: { flex: 1 },
  row: { height: ROW_HEIGHT, paddingHorizontal: 15, flexDirection: 'row', alignItems: 'center', gap: 10 },
  picture: { width: 40, height: 40, borderRadius: 20, backgroundColor: '#FF8D1A' },
  texts: { flex: 1 },
});
