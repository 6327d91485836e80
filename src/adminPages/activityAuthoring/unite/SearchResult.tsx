import { useMemo } from 'react';
import { RecyclerFlatList } from '@/components/list/RecyclerFlatList';
import { madeOf } from '@/components/list/rowIdentity';
import { useRefreshService } from '@/components/list/useRefreshService';
import { px } from '@/fe-design/px';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import { apiCatalogue } from '@/services/api';
import type { UniteCommunity } from '@/shared/api/types';
import { CommunityItem } from './CommunityItem';

interface Props {
  searchWord: string;
  selected: readonly UniteCommunity[];
  chooseCommunity(community: UniteCommunity): void;
}

/** The communities whose name holds the searched word. */
export function SearchResult({ searchWord, selected, chooseCommunity }: Props) {
  const { communityId } = useCurrentCommunity();
  const { data, listProps } = useRefreshService({
    service: apiCatalogue.getSearchUniteCommunityByKeyword,
    optionsFn: () => ({ keyword: searchWord, size: 5, communityId }),
    rowKey: (community) => community.communityId,
    restartOn: searchWord,
  });
  const rows = useMemo(() => {
    const chosenIds = new Set(selected.map((community) => community.communityId));
    return data.map((community) =>
      madeOf(community, { ...community, isSelected: chosenIds.has(community.communityId) }),
    );
  }, [data, selected]);

  return (
    <RecyclerFlatList
      {...listProps}
      data={rows}
      itemHeight={px(64)}
      renderItem={({ item }) => (
        <CommunityItem communityInfo={item} searchWord={searchWord} onPress={chooseCommunity} />
      )}
    />
  );
}
