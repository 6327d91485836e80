import { useRefreshService } from '@/components/list/useRefreshService';
import { Container } from '@/components/page/Container';
import { Header } from '@/components/page/Header';
import { colors } from '@/fe-design/colors';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue } from '@/services/api';
import { PeopleList } from './PeopleList';

export type Params = { userId: number };

/** The friends that the signed-in user shares with somebody. */
export default function CommonFriends({ route }: PageProps<Params>) {
  const friends = useRefreshService({
    service: apiCatalogue.getOtherFriendsList,
    optionsFn: () => ({ otherUserId: route.params.userId, size: 10 }),
    rowKey: ({ userId }) => userId,
  });
  return (
    <Container backgroundColor={colors.ground}>
      <Header title="共同好友" />
      <PeopleList people={friends} />
    </Container>
  );
}
