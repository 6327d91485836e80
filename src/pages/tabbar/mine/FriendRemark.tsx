import { useState } from 'react';
import { TextInputView } from '@/components/form/TextInputView';
import { useLeaveQuestion } from '@/components/overlays/useLeaveQuestion';
import { useRequest } from '@/components/overlays/useRequest';
import { Container } from '@/components/page/Container';
import { Header } from '@/components/page/Header';
import { HeaderButton } from '@/components/page/HeaderButton';
import { useToast } from '@/fe-design/toast/useToast';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue } from '@/services/api';
import { changeCards } from '@/services/chat/changeCards';
import { createRoomId } from '@/services/chat/chatRooms';
import { ChatType } from '@/shared/api/types';
import { REMARK_BYTES } from '@/shared/profileRules';

export type Params = {
  /** The friend's `userId` and present `remarkName`, as JSON text. */
  userInfoObj: string;
  updateRemarkName(remarkName: string): void;
};

/** What the signed-in user calls a friend. */
export default function FriendRemark({ route, navigation }: PageProps<Params>) {
  const { userInfoObj, updateRemarkName } = route.params;
  const [friend] = useState<{ userId: number; remarkName: string }>(() => JSON.parse(userInfoObj));
  const [remarkName, setRemarkName] = useState(friend.remarkName);
  const { leave } = useLeaveQuestion(remarkName !== friend.remarkName);
  const { toast } = useToast();
  const { request } = useRequest();

  const save = async () => {
    const call = () => apiCatalogue.setUserRemark({ userId: friend.userId, remarkName });
    const onSuccess = () => {
      changeCards(createRoomId(ChatType.SINGLE, null, friend.userId), ({ userInfo }) =>
        userInfo ? { userInfo: { ...userInfo, remarkName } } : undefined,
      );
      updateRemarkName(remarkName);
    };
    if (await request(call, { say: toast, onSuccess })) navigation.goBack();
  };

  return (
    <Container>
      <Header
        title="给TA备注"
        goBack={leave}
        rightRender={() => <HeaderButton onPress={() => void save()} />}
      />
      <TextInputView
        textValue={friend.remarkName}
        maxByteLen={REMARK_BYTES}
        placeholderText="请输入备注名"
        changeTextValue={setRemarkName}
      />
    </Container>
  );
}
