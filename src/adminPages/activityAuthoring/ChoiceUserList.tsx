import { useState } from 'react';
import { PeoplePicker } from '@/components/form/PeoplePicker';
import { useRefreshService } from '@/components/list/useRefreshService';
import { Header } from '@/components/page/Header';
import { HeaderButton } from '@/components/page/HeaderButton';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import { useTyped } from '@/hooks/useTyped';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue } from '@/services/api';
import { SEARCH_TYPE, type UserRow } from '@/shared/api/types';

export type Params = {
  /** Chosen from the start. */
  selectUser?: UserRow[];
  updateList(chosen: UserRow[]): void;
};

/** Everybody who uses the app, by their nickname. */
async function searchUsers(request: { keyword: string; size: number; page: number }) {
  // The number differs with each request, so that no cache answers it.
  const reply = await apiCatalogue.searchByType({
    ...request,
    type: SEARCH_TYPE.User,
    a: Math.random() * 100,
  });
  return reply && { ...reply, data: reply.data?.resultList as UserRow[] | undefined };
}

/** Lets an organiser choose people among the community's members, or among all users by a search. */
export default function ChoiceUserList({ route, navigation }: PageProps<Params>) {
  const { communityId } = useCurrentCommunity();
  const [chosen, setChosen] = useState(route.params.selectUser ?? []);
  const [keyword, search] = useTyped();
  const people = useRefreshService({
    service: (request: { keyword: string; size: number; page: number }) =>
      keyword ? searchUsers(request) : apiCatalogue.getListForVisibility({ ...request, communityId }),
    optionsFn: () => ({ keyword, size: 15 }),
    rowKey: ({ userId }) => userId,
    restartOn: keyword,
  });

  const isNobody = chosen.length === 0;
  const finish = () => {
    route.params.updateList(chosen);
    navigation.goBack();
  };

  return (
    <PeoplePicker
      header={
        <Header
          title="选择成员"
          rightRender={() => (
            <HeaderButton disabled={isNobody} look={isNobody ? 'grey' : 'full'} onPress={finish} />
          )}
        />
      }
      chosen={chosen}
      onChoose={setChosen}
      asMembers
      people={people}
      searchText={keyword}
      onSearch={search}
      placeholder="请输入用户昵称"
      emptyTexts={['暂时搜索不到相关结果哦~', '暂时搜索不到相关结果哦~']}
    />
  );
}
