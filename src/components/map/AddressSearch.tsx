import BottomSheet, { BottomSheetFlatList, type BottomSheetFlatListMethods } from '@gorhom/bottom-sheet';
import { useMemoizedFn } from 'ahooks';
import { memo, useEffect, useMemo, useRef, useState } from 'react';
import { Keyboard, Pressable, StyleSheet, Text, View } from 'react-native';
import { HighLightText } from '@/components/cells/HighLightText';
import { SearchBar, type SearchBarHandle } from '@/components/form/SearchBar';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { screenHeight } from '@/fe-design/screen';
import { textStyles } from '@/fe-design/textStyles';
import { Icon } from '@/icons/Icon';
import { keyboard } from '@/platform/keyboard';
import type { AddressInfo, UserLocation } from './Map/types';
import { OWN_POSITION, ownPlace, placesAround, placesByName } from './places';

interface Props {
  userLocation?: UserLocation;
  /** A current position was found. */
  hasPermission: boolean;
  onChooseAddress: (place: AddressInfo) => void;
  /** The user wants to allow the position. */
  onSettings: () => void;
}

const AT_REST = 0;
const FULL = 1;
const heights = [px(screenHeight / 2 - 50), screenHeight - px(108)];
const ROW_HEIGHT = px(64);
const LAST_PAGE = 100;

interface ItemProps {
  place: AddressInfo;
  keywords: string;
  isChosen: boolean;
  onPress: (place: AddressInfo) => void;
}

const AddressItem = memo(function AddressItem({ place, keywords, isChosen, onPress }: ItemProps) {
  const isOwn = place.id === OWN_POSITION;
  return (
    <Pressable role="button" aria-label={place.name} style={styles.row} onPress={() => onPress(place)}>
      <View style={styles.texts}>
        <HighLightText target={keywords} highLightStyle={styles.found} style={styles.name}>
          {place.name}
        </HighLightText>
        <Text numberOfLines={1} style={styles.address}>
          {place.address}
        </Text>
      </View>
      {isOwn && <Text style={styles.own}>我的位置</Text>}
      {!isOwn && isChosen && <Icon name="$icon_find_check" size={px(24)} />}
    </Pressable>
  );
});

/** The places around the user, or those that a search by name finds page by page. */
function usePlaces({ userLocation, hasPermission }: Pick<Props, 'userLocation' | 'hasPermission'>) {
  const [nearby, setNearby] = useState<AddressInfo[]>([]);
  const [results, setResults] = useState<AddressInfo[]>([]);
  const [keywords, setKeywords] = useState('');
  const [isSearched, setIsSearched] = useState(false);
  const isLoading = useRef(false);
  const page = useRef(1);
  const lastSearch = useRef(0);

  useEffect(() => {
    if (!userLocation || !hasPermission) {
      setNearby([]);
      setResults([]);
      return;
    }
    let isWanted = true;
    const own = ownPlace(userLocation);
    setNearby([own]);
    void placesAround(userLocation).then((reply) => {
      if (isWanted && reply?.places) setNearby([own, ...reply.places]);
    });
    return () => {
      isWanted = false;
    };
  }, [userLocation, hasPermission]);

  /** Only the latest search is listened to: an older one may answer last. */
  const load = async (text: string, wantedPage: number, take: (places: AddressInfo[]) => void) => {
    if (!userLocation) return;
    const thisSearch = ++lastSearch.current;
    isLoading.current = true;
    const reply = await placesByName(text, wantedPage, userLocation);
    if (thisSearch !== lastSearch.current || !reply) return;
    isLoading.current = false;
    if (!reply.places) return;
    page.current = wantedPage;
    take(reply.places);
  };

  return {
    nearby,
    results,
    keywords,
    isSearched,
    search: (text: string) => {
      if (!hasPermission) return;
      setIsSearched(true);
      setKeywords(text);
      void load(text, 1, setResults);
    },
    loadMore: (text: string) => {
      if (isLoading.current || page.current >= LAST_PAGE) return;
      void load(text, page.current + 1, (places) => setResults((earlier) => [...earlier, ...places]));
    },
    clear: () => {
      lastSearch.current++;
      isLoading.current = false;
      page.current = 1;
      setIsSearched(false);
      setResults([]);
      setKeywords('');
    },
  };
}

/** The sheet below the map, in which a place is chosen. */
export function AddressSearch({ userLocation, hasPermission, onChooseAddress, onSettings }: Props) {
  const sheet = useRef<BottomSheet>(null);
  const list = useRef<BottomSheetFlatListMethods>(null);
  const field = useRef<SearchBarHandle>(null);
  const fieldText = useRef('');
  const [isSearching, setIsSearching] = useState(false);
  const [selectedItem, setSelectedItem] = useState<AddressInfo>();
  const { nearby, results, keywords, isSearched, search, loadMore, clear } = usePlaces({
    userLocation,
    hasPermission,
  });
  const places = isSearching ? results : nearby;

  const choose = useMemoizedFn((place: AddressInfo) => {
    sheet.current?.snapToIndex(AT_REST);
    setSelectedItem(place);
    list.current?.scrollToIndex({ index: places.indexOf(place), viewOffset: ROW_HEIGHT });
    onChooseAddress(place);
  });
  const toFirst = () => list.current?.scrollToOffset({ offset: 0, animated: false });
  const beginSearch = () => {
    setIsSearching(true);
    setTimeout(() => field.current?.focus());
  };
  const cancel = () => {
    sheet.current?.snapToIndex(AT_REST);
    Keyboard.dismiss();
    clear();
    setIsSearching(false);
    setSelectedItem(undefined);
    toFirst();
  };

  // The field keeps its text, so it must stay the same one while the list changes.
  const searchRow = (
    <View style={styles.searchRow}>
      <View style={styles.field}>
        <SearchBar
          ref={field}
          placeholder="请输入定位的地点"
          showBackButton={false}
          hideSafeArea
          onFocus={() => sheet.current?.snapToIndex(FULL)}
          onChange={(text) => {
            fieldText.current = text;
          }}
          onClosePress={() => {
            fieldText.current = '';
          }}
          searchEvent={(text) => {
            toFirst();
            search(text);
          }}
        />
        {!isSearching && (
          <Pressable
            role="button"
            aria-label="搜索地点"
            style={StyleSheet.absoluteFill}
            onPress={beginSearch}
          />
        )}
      </View>
      {isSearching && (
        <Pressable role="button" hitSlop={10} style={styles.cancel} onPress={cancel}>
          <Text style={styles.cancelText}>取消</Text>
        </Pressable>
      )}
    </View>
  );

  const empty = hasPermission ? (
    <View style={styles.empty}>
      {isSearched && results.length === 0 && <Text style={styles.emptyText}>无结果</Text>}
    </View>
  ) : (
    <Pressable role="button" style={styles.toSettings} onPress={onSettings}>
      <Text style={styles.own}>暂未开启定位，点击设置</Text>
    </Pressable>
  );

  return (
    <BottomSheet
      ref={sheet}
      snapPoints={useMemo(() => [...heights], [])}
      enableDynamicSizing={false}
      handleComponent={null}
      backgroundStyle={styles.sheet}
      onChange={(index) => {
        if (index < AT_REST || (keyboard.coversSheets && index === AT_REST)) Keyboard.dismiss();
      }}
    >
      <BottomSheetFlatList
        ref={list}
        data={places}
        keyExtractor={({ id }: AddressInfo, index: number) => `${id}_${index}`}
        ListHeaderComponent={searchRow}
        stickyHeaderIndices={[0]}
        ListEmptyComponent={empty}
        getItemLayout={(_: unknown, index: number) => ({
          length: ROW_HEIGHT,
          offset: ROW_HEIGHT * (index + 1),
          index,
        })}
        keyboardShouldPersistTaps="handled"
        onEndReached={() => isSearching && results.length > 0 && loadMore(fieldText.current)}
        renderItem={({ item }: { item: AddressInfo }) => (
          <AddressItem
            place={item}
            keywords={isSearching ? keywords : ''}
            isChosen={item.id === selectedItem?.id}
            onPress={choose}
          />
        )}
      />
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  sheet: { borderTopLeftRadius: px(20), borderTopRightRadius: px(20), backgroundColor: colors.ground },
  searchRow: {
    height: ROW_HEIGHT,
    paddingHorizontal: px(15),
    borderTopLeftRadius: px(20),
    borderTopRightRadius: px(20),
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: colors.ground,
  },
  field: { flex: 1 },
  cancel: { marginLeft: px(12) },
  cancelText: textStyles.body,
  row: {
    height: ROW_HEIGHT,
    paddingHorizontal: px(20),
    flexDirection: 'row',
    alignItems: 'center',
    gap: px(12),
  },
  texts: { flex: 1, minWidth: 0, gap: px(4) },
  name: textStyles.strong,
  found: { color: colors.link },
  address: textStyles.note,
  own: { fontSize: px(14), fontWeight: 'bold', color: colors.brand },
  empty: { height: px(screenHeight / 2 - 100), alignItems: 'center', justifyContent: 'center' },
  emptyText: { fontSize: px(14), fontWeight: 'bold', color: colors.textMuted },
  toSettings: { height: ROW_HEIGHT, alignItems: 'center', justifyContent: 'center' },
});
