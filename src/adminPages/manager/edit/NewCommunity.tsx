/*
 * Collects the picture, name, city and settings of a new community and creates it. Once it is
 * made, the page stays open, mounts a sheet offering further details and turns its foot button
 * into the way out. The form hook holds the state and receives a callback that opens the sheet,
 * and the page opens it again whenever it regains focus.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useRef, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { Image } from '@/components/media/Image';
import type { ModalSheetHandle } from '@/components/overlays/ModalSheet';
import { Container } from '@/components/page/Container';
import { FootBar, FootButton } from '@/components/page/FootBar';
import { Header } from '@/components/page/Header';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { Icon } from '@/icons/Icon';
import { getLocation } from '@/services/location';
import { AccessRows, LookRows, NameAndCity, Section } from './fields';
import { PerfectModal } from './PerfectModal';
import { useCreateCommunity } from './useCreateCommunity';

/** Makes a community, and then offers its owner to say more about it. */
export function NewCommunity({ onDone }: { onDone: () => void }) {
  // Null until the community is made, because the sheet is mounted only then.
  const perfectModal = useRef<ModalSheetHandle>(null);
  // The optional call skips a sheet that isn't mounted. The callback keeps its identity over
  // renders; a new one each time would make the focus effect below run again and reopen the sheet.
  const askMore = useCallback(() => perfectModal.current?.open(), []);
  const form = useCreateCommunity(askMore);
  // After creation the foot button calls onDone instead of the create function, so a second press
  // can't make another community.
  const { isMade, communityInfo } = form;
  const picture = communityInfo.communityProfilePictureUrl;
  const [nearbyCity, setNearbyCity] = useState('');
  // Asked once on mounting. The city stays empty until an answer comes, and also when there is no
  // place or it has no city, so the form is usable meanwhile.
  useEffect(() => {
    void getLocation().then((place) => setNearbyCity(place?.city ?? ''));
  }, []);

  // It comes back from each page that it leads to.
  useFocusEffect(
    useCallback(() => {
      // Besides a return to the page, this runs when isMade turns true while the page is in focus,
      // as the callback changes with it. By then the sheet has been mounted in the same render and
      // its ref is set. Before creation there is nothing to open.
      if (isMade) askMore();
    }, [isMade, askMore]),
  );

  return (
    <Container backgroundColor={colors.groundPage}>
      <Header
        title="创建圈子"
        customBgColor={colors.brand}
        customTitleColor={colors.textOnDark}
        leftRender={() => <Icon name="$icon_page_close_white" size={px(20)} />}
        goBack={form.leave}
      />
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        <View style={styles.band}>
          <Pressable
            role="button"
            aria-label="上传圈子头像"
            onPress={() => form.handleSelectImage('communityProfilePictureUrl')}
          >
            {picture ? (
              <Image source={{ uri: picture }} resizeMode="cover" style={styles.cover} />
            ) : (
              <View style={[styles.cover, styles.noCover]}>
                <Icon name="$icon_addpictureB" size={px(36)} />
              </View>
            )}
          </Pressable>
          <Text style={styles.bandText}>请上传圈子头像</Text>
        </View>
        <NameAndCity form={form} nearbyCity={nearbyCity} />
        <Section title="更多设置">
          <AccessRows form={form} />
        </Section>
        <Section title="个性设置">
          <LookRows form={form} />
        </Section>
      </ScrollView>
      <FootBar>
        <FootButton title="创建" onPress={isMade ? onDone : () => void form.handleCreateCommunity()} />
      </FootBar>
      {isMade && <PerfectModal ref={perfectModal} communityId={communityInfo.communityId} goback={onDone} />}
    </Container>
  );
}

/**
 * The band has the header's colour, so the two look like one area; the placeholder lies over the
 * cover's style and changes only its ground and alignment, keeping the size.
 */
const styles = StyleSheet.create({
  content: { paddingBottom: px(30) },
  band: { paddingTop: px(16), paddingBottom: px(20), alignItems: 'center', backgroundColor: colors.brand },
  cover: { width: px(90), height: px(90), borderRadius: px(10), backgroundColor: colors.groundPicture },
  noCover: { alignItems: 'center', justifyContent: 'center', backgroundColor: colors.ground },
  bandText: { marginTop: px(10), fontSize: px(13), color: colors.textOnDark },
});
