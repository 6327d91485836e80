import { UserCell } from '@/components/cells/UserCell';
import { RecyclerFlatList } from '@/components/list/RecyclerFlatList';
import { useRefreshService } from '@/components/list/useRefreshService';
import { px } from '@/fe-design/px';
import { useToUser } from '@/hooks/useToUser';
import { apiCatalogue } from '@/services/api';
import { MemberRole, TagCell } from './TagCell';

interface Props {
  communityId: number;
  /** Shows those alone whose name holds it. */
  text?: string;
}

const PAGE_SIZE = 10;
const titles: Record<number, string> = { [MemberRole.OWNER]: '圈子主', [MemberRole.MANAGER]: '管理员' };

/** Members of a community, all or those who were searched. */
export function MemberList({ communityId, text }: Props) {
  const toUser = useToUser();
  const { listProps } = useRefreshService({
    service: apiCatalogue.getCommunityMemberList,
    optionsFn: () => ({ communityId, size: PAGE_SIZE, ...(text && { keyword: text }) }),
    rowKey: ({ userId }) => userId,
    restartOn: text,
  });
  return (
    <RecyclerFlatList
      {...listProps}
      itemHeight={px(74)}
      scrollViewProps={{ bounces: false }}
      renderItem={({ item: { type: _, ...member } }) => (
        <UserCell
          // Among all members the tag tells of a friend; among those found the row itself does.
          userInfo={{ ...member, isFriend: !!text && member.isFriend, relationStatusId: -1 }}
          searchText={text}
          toOthersHome={() => toUser(member.userId, member.isDelete)}
          renderTag={() => (
            <TagCell
              title={titles[member.membershipStatusId] ?? ''}
              type={member.membershipStatusId}
              isFriend={!text && member.isFriend}
              backgroundColor="rgba(84, 164, 255, 0.1)"
            />
          )}
        />
      )}
    />
  );
}
