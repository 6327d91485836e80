/*
 * Lets an organiser edit the contact entries of an activity and hands them back through the route.
 * `useService` holds the entries and their submission; the page wires it to the form, to the
 * button and to the check for unsaved changes on leaving. The function given to it returns the
 * finished list and closes the page.
 */
import { StyleSheet } from 'react-native';
import { useKeepChanges } from '@/components/overlays/useKeepChanges';
import { Container } from '@/components/page/Container';
import { FootBar, FootButton } from '@/components/page/FootBar';
import { FormScroll } from '@/components/page/FormScroll';
import { Header } from '@/components/page/Header';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import type { PageProps } from '@/navigation/types';
import type { ContactEntry } from '@/shared/api/types';
import { ContactModule } from './contacts/ContactModule';
import { useService } from './contacts/useService';

export type Params = {
  activityConcatInformationList?: ContactEntry[];
  callback?(answer: { activityConcatInformationList: ContactEntry[] }): void;
};

/** The numbers under which participants reach an activity's organisers. */
export default function ActivityContact({ route, navigation }: PageProps<Params>) {
  // The callback gets the list before the page goes back. Nothing is sent to a server at this
  // point; keeping the entries is up to whoever passed the callback.
  const service = useService(route.params.activityConcatInformationList, (activityConcatInformationList) => {
    route.params.callback?.({ activityConcatInformationList });
    navigation.goBack();
  });
  // Saving on the way out runs the same `submit` as the button.
  const { leave } = useKeepChanges({
    hasChanges: service.isChanged,
    save: service.submit,
    overlayClose: true,
  });
  return (
    <Container backgroundColor={colors.groundPage}>
      <Header title="联系方式设置" goBack={leave} />
      <FormScroll ref={service.ScrollViewRef} contentContainerStyle={styles.content}>
        <ContactModule service={service} />
      </FormScroll>
      <FootBar>
        <FootButton title="保存" onPress={service.submit} />
      </FootBar>
    </Container>
  );
}

const styles = StyleSheet.create({ content: { padding: px(15), gap: px(15) } });
