import { useUpdateEffect } from 'ahooks';
import { debounce } from 'es-toolkit/function';
import { useAtomValue } from 'jotai';
import { useEffect, useMemo } from 'react';
import { RecyclerFlatList } from '@/components/list/RecyclerFlatList';
import { useRefreshService } from '@/components/list/useRefreshService';
import { useChat } from '@/hooks/useChat';
import { useSinglePress } from '@/hooks/useSinglePress';
import { apiCatalogue } from '@/services/api';
import { globalAtoms } from '@/services/atoms';
import type { UserRow } from '@/shared/api/types';
import { SearchList } from './SearchList';

interface Props {
  text: string;
  /** On the business side the search runs over this community's fans. */
  communityId?: number;
}

const PAUSE_MS = 500;
const SLOT_HEIGHT = 74;

/** Whom a search has found; a tap opens the chat with them. */
export function SecrchResult({ text, communityId }: Props) {
  const community = useAtomValue(globalAtoms.CommunityToB);
  const { jumpToChatBToC, jumpToChatCToC } = useChat();
  const { listProps, onUpdate } = useRefreshService({
    service: (request: { searchKey: string; size: number; page: number }) =>
      communityId === undefined
        ? apiCatalogue.searchChat(request)
        : apiCatalogue.searchFans({ ...request, content: request.searchKey, communityId }),
    optionsFn: () => ({ searchKey: text, size: 15 }),
    rowKey: ({ userId }: UserRow) => userId,
    isQuiet: true,
  });

  const searchAnew = useMemo(() => debounce(() => void onUpdate(false), PAUSE_MS), [onUpdate]);
  useUpdateEffect(searchAnew, [text]);
  useEffect(() => searchAnew.cancel, [searchAnew]);

  const open = useSinglePress((row: UserRow) => {
    const user = { ...row, strangerMessage: 0 };
    if (communityId === undefined) jumpToChatCToC(user);
    else jumpToChatBToC(user, community);
  }, PAUSE_MS);

  return (
    <RecyclerFlatList
      {...listProps}
      itemHeight={SLOT_HEIGHT}
      renderItem={({ item }) => <SearchList userList={item} handleClick={open} searchKey={text} />}
    />
  );
}
