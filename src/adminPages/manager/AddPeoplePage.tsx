import { PeoplePicker } from '@/components/form/PeoplePicker';
import { usePeopleChoice } from '@/components/form/usePeopleChoice';
import { useRefreshService } from '@/components/list/useRefreshService';
import { FootBar, FootButton } from '@/components/page/FootBar';
import { Header } from '@/components/page/Header';
import { useToast } from '@/fe-design/toast/useToast';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import { useTyped } from '@/hooks/useTyped';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue } from '@/services/api';
import { eventBus } from '@/services/eventBus';
import { type StaffRole, staffRoles } from './staff/staffRoles';

declare module '@/services/eventBus' {
  interface AppEvents {
    /** Members have been given a role. */
    ADD_MANAGEMENT: undefined;
  }
}

export interface Params {
  name: StaffRole;
  /** How many hold the role already. */
  num: number;
}

const PAGE_SIZE = 10;
const NOBODY = '竟然啥也没搜到';

/** Gives members of the community a role. */
export default function AddPeoplePage({ navigation, route }: PageProps<Params>) {
  const { name, num } = route.params;
  const role = staffRoles[name];
  const { communityId } = useCurrentCommunity();
  const { toast, toastSuccess } = useToast();
  const [keyword, setKeyword] = useTyped();
  const people = useRefreshService({
    service: apiCatalogue.getMemberList,
    optionsFn: () => ({ communityId, keyword, filterChecker: role.filterChecker, size: PAGE_SIZE }),
    rowKey: ({ userId }) => userId,
    restartOn: keyword,
  });
  const { chosen, setChosen, send } = usePeopleChoice(people);

  const confirm = async () => {
    if (chosen.length === 0) return toast('请选择用户');
    if (!(await send((userIds) => role.add(communityId, userIds)))) return;
    eventBus.emit('ADD_MANAGEMENT');
    navigation.goBack();
    toastSuccess('添加成功');
  };

  return (
    <PeoplePicker
      header={<Header title={`添加${name}`} />}
      chosen={chosen}
      onChoose={setChosen}
      most={role.most - num}
      asMembers
      people={people}
      searchText={keyword}
      onSearch={setKeyword}
      placeholder="请输入用户昵称或ID"
      emptyTexts={[NOBODY, NOBODY]}
    >
      <FootBar>
        <FootButton title="取消" look="quiet" onPress={() => navigation.goBack()} />
        <FootButton title="确定" onPress={() => void confirm()} />
      </FootBar>
    </PeoplePicker>
  );
}
