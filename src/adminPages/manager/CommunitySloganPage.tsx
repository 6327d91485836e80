/*
 * Edits a community's slogan in a single field and hands the text to the opening page through
 * updateSlogan. The header button and the leave question both finish in handBack, which reports
 * first and then goes back; nothing is sent to the server here.
 */
import { useState } from 'react';
import { TextInputView } from '@/components/form/TextInputView';
import { useKeepChanges } from '@/components/overlays/useKeepChanges';
import { Container } from '@/components/page/Container';
import { Header } from '@/components/page/Header';
import { HeaderButton } from '@/components/page/HeaderButton';
import type { PageProps } from '@/navigation/types';
import { communityBytes } from '@/shared/communityRules';
import { keepQuestion } from './edit/keepQuestion';

export interface Params {
  slogan?: string;
  updateSlogan?(text: string): void;
}

/** A community's one line about itself. */
export default function CommunitySloganPage({ navigation, route }: PageProps<Params>) {
  const { slogan = '', updateSlogan } = route.params;
  const [text, setText] = useState(slogan);
  // Never set back to false, so retyping the old slogan still counts as a change.
  const [isChanged, setIsChanged] = useState(false);

  const handBack = () => {
    updateSlogan?.(text);
    navigation.goBack();
  };
  const { leave } = useKeepChanges({ ...keepQuestion, hasChanges: () => isChanged, save: handBack });

  return (
    <Container>
      <Header title="Slogan" goBack={leave} rightRender={() => <HeaderButton onPress={handBack} />} />
      <TextInputView
        textValue={slogan}
        maxByteLen={communityBytes.communityAnnouncement}
        placeholderText="请输入Slogan"
        changeTextValue={(typed) => {
          // The field keeps starting from slogan, while text follows the typing and is what
          // handBack gives away.
          setText(typed);
          setIsChanged(true);
        }}
      />
    </Container>
  );
}
