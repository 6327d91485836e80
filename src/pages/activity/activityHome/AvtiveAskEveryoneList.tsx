import { useAtomValue } from 'jotai';
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { Empty } from '@/components/list/Empty';
import { Header } from '@/components/page/Header';
import { HeaderButton } from '@/components/page/HeaderButton';
import { AskEveryone, type AskEveryoneHandle } from '@/components/posts/AskEveryone';
import { colors } from '@/fe-design/colors';
import type { PageProps } from '@/navigation/types';
import { globalAtoms } from '@/services/atoms';
import { AnswerType } from '@/shared/api/types';

export type Params = { activityId: number; communityId: number };

/** The questions about an activity, for those who take part in it or think of it. */
export default function AvtiveAskEveryoneList({ route, navigation }: PageProps<Params>) {
  const { activityId, communityId } = route.params;
  const userId = useAtomValue(globalAtoms.UserId);
  const board = useRef<AskEveryoneHandle>(null);

  const ask = () =>
    navigation.navigate('AvtiveQuestionPage', {
      activityId,
      communityId,
      userId,
      onChange: () => board.current?.renew(),
    });

  return (
    <View style={styles.page}>
      <Header
        title="问大家"
        rightRender={() => <HeaderButton title="提问" look="outlined" onPress={ask} />}
      />
      <AskEveryone
        ref={board}
        activityId={activityId}
        answerType={AnswerType.PARTICIPANT}
        roleOf={({ answerType }) =>
          answerType === AnswerType.ORGANISER ? ['主办方', colors.brand] : undefined
        }
        empty={<Empty emptyIcon="$img_blank_empty" emptyText="暂时还没有人提问" />}
      />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.groundBox } });
