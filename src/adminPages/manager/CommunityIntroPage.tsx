/*
 * Edits the introduction and pictures of a community on a local copy and gives the result to the
 * page that opened it through the updateIntro callback. The text and pictures arrive as route
 * params, both kinds of edit go through change, and both the header button and the leave question
 * end in handBack. The edited record isn't sent to the server from here.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { TextInputView } from '@/components/form/TextInputView';
import { ImageMedia } from '@/components/media/ImageMedia';
import { useStoredPictures } from '@/components/media/useStoredPictures';
import { useKeepChanges } from '@/components/overlays/useKeepChanges';
import { Container } from '@/components/page/Container';
import { Header } from '@/components/page/Header';
import { HeaderButton } from '@/components/page/HeaderButton';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import type { PageProps } from '@/navigation/types';
import { communityBytes } from '@/shared/communityRules';
import { keepQuestion } from './edit/keepQuestion';

interface Intro {
  intro: string;
  imageList: string[];
}

/**
 * Either field may be left out; the page then starts with an empty text or an empty list.
 */
export interface Params extends Partial<Intro> {
  updateIntro?(record: Intro): void;
}

/** What a community says of itself, with pictures. */
export default function CommunityIntroPage({ navigation, route }: PageProps<Params>) {
  const { updateIntro, intro = '', imageList = [] } = route.params;
  const storePictures = useStoredPictures();
  const [record, setRecord] = useState({ intro, imageList });
  // Set by the first edit and never cleared, so typing a letter and deleting it again still counts
  // as a change.
  const [isChanged, setIsChanged] = useState(false);

  const change = (fields: Partial<Intro>) => {
    // Merges into the latest record, not the one from the render that started the edit. Pictures
    // arrive only after storePictures resolves, and text typed in the meantime would otherwise be
    // overwritten.
    setRecord((known) => ({ ...known, ...fields }));
    setIsChanged(true);
  };
  const handBack = () => {
    updateIntro?.(record);
    navigation.goBack();
  };
  const { leave } = useKeepChanges({ ...keepQuestion, hasChanges: () => isChanged, save: handBack });
  // Only a record with neither text nor pictures disables the header button; one picture without
  // text is enough to enable it.
  const isEmpty = !record.intro && record.imageList.length === 0;

  return (
    <Container>
      <Header
        title="圈子简介"
        goBack={leave}
        rightRender={() => (
          <HeaderButton disabled={isEmpty} look={isEmpty ? 'grey' : 'full'} onPress={handBack} />
        )}
      />
      <ScrollView keyboardShouldPersistTaps="handled">
        <TextInputView
          textValue={intro}
          maxByteLen={communityBytes.communityOverview}
          placeholderText="介绍一下你的圈子吧～"
          changeTextValue={(text) => change({ intro: text })}
        />
        <View style={styles.pictures}>
          <ImageMedia
            imageList={record.imageList}
            onChoose={(pictures) =>
              void storePictures(pictures).then((stored) => change({ imageList: stored }))
            }
          />
        </View>
      </ScrollView>
    </Container>
  );
}

const styles = StyleSheet.create({
  pictures: {
    marginHorizontal: px(15),
    marginBottom: px(20),
    paddingTop: px(12),
    paddingHorizontal: px(12),
    paddingBottom: px(4),
    borderRadius: px(10),
    backgroundColor: colors.ground,
  },
});
