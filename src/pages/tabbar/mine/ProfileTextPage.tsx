import { TextInputView } from '@/components/form/TextInputView';
import { Container } from '@/components/page/Container';
import { Header } from '@/components/page/Header';
import { HeaderButton } from '@/components/page/HeaderButton';
import type { PageProps } from '@/navigation/types';
import { profileBytes } from '@/shared/profileRules';
import { type ProfileFieldParams, useProfileCopy } from './useProfileCopy';

interface Props {
  page: PageProps<ProfileFieldParams>;
  title: string;
  field: keyof typeof profileBytes;
  placeholder?: string;
  withoutEmoji?: boolean;
  isRequired?: boolean;
}

/** Edits one text of the profile. */
export function ProfileTextPage({
  page,
  title,
  field,
  placeholder = title,
  withoutEmoji,
  isRequired = false,
}: Props) {
  const { profile, change, save, leave } = useProfileCopy(page);
  const isEmpty = !profile[field];
  return (
    <Container>
      <Header
        title={title}
        goBack={leave}
        rightRender={() => (
          <HeaderButton
            disabled={isRequired && isEmpty}
            look={isEmpty ? 'grey' : 'full'}
            onPress={() => void save()}
          />
        )}
      />
      <TextInputView
        textValue={profile[field]}
        maxByteLen={profileBytes[field]}
        beChineseEng={withoutEmoji}
        placeholderText={placeholder}
        changeTextValue={(text) => change({ [field]: text })}
      />
    </Container>
  );
}
