/*
 * Draws a community's home page as a preview, from the same parts as the real home. One load
 * fetches the location and then the home record; the record fills the info block, the header title
 * and the tabs in the sheet. The info block is wrapped in ForbiddenView and the tabs get
 * isPreviewMode. A failed load puts a retry view in place of the info block.
 */
import { useEffect, useRef, useState } from 'react';
import { ScrollView, StatusBar, StyleSheet, View } from 'react-native';
import { ForbiddenView } from '@/components/page/ForbiddenView';
import { Header, type HeaderHandle } from '@/components/page/Header';
import { useRecord } from '@/hooks/useRecord';
import type { PageProps } from '@/navigation/types';
import { CommunityFailed } from '@/pages/community/home/CommunityFailed';
import { CommunityInfo } from '@/pages/community/home/CommunityInfo';
import { CommunitySheet } from '@/pages/community/home/CommunitySheet';
import { CommunityTabs } from '@/pages/community/home/CommunityTabs';
import { useTabSheet } from '@/pages/community/home/useTabSheet';
import { apiCatalogue } from '@/services/api';
import { getBackground, isTheme } from '@/services/communityTheme';
import { getLocationSoon } from '@/services/location';
import type { LocationInfo } from '@/shared/api/types';

export interface Params {
  communityId: number;
}

const HEADER_AT = 50;

/** A community's home as its members see it, where nothing can be done. */
export default function CommunityPreview({ route }: PageProps<Params>) {
  const { communityId } = route.params;
  const sheet = useTabSheet();
  // Scroll offsets go to the header through this ref and not through state, so scrolling doesn't
  // render the whole page again.
  const header = useRef<HeaderHandle>(null);
  const joinSheet = useRef(null);
  const [location, setLocation] = useState<LocationInfo>();
  const {
    data: record,
    hasFailed,
    load,
  } = useRecord(async () => {
    // Awaited before the record is asked for, so the location is already set when the record
    // arrives and the tabs are first drawn.
    setLocation(await getLocationSoon());
    return apiCatalogue.getCommunityHomeInfo({ communityId });
  });

  const home = record?.communityHome;
  // Has three outcomes: undefined while there is no home, then true or false. No activities and 3
  // posts give true; none of either gives false.
  const isFilled = home && home.activityNum + home.postNum > 0;
  // Taken out of sheet so that the effect depends on this function alone and not on the whole
  // sheet object.
  const { present } = sheet;
  useEffect(() => {
    // Without this check the sheet would be presented before it is known whether the community has
    // any content.
    if (isFilled !== undefined) present(isFilled);
  }, [isFilled, present]);
  const theme = home?.communityBackgroundColor ?? '';
  // A colour key that isTheme doesn't accept, as may be the case before the record is there, falls
  // back to F2888B.
  const [color] = getBackground(isTheme(theme) ? theme : 'F2888B');
  return (
    <View style={[styles.page, { backgroundColor: color }]}>
      <StatusBar translucent barStyle="light-content" />
      <ScrollView
        bounces={false}
        scrollEventThrottle={16}
        showsVerticalScrollIndicator={false}
        onScroll={({ nativeEvent }) => header.current?.setOffsetHeight(nativeEvent.contentOffset.y)}
      >
        {!hasFailed && (
          <ForbiddenView Forbidden>
            <CommunityInfo
              communityHome={home}
              communityComment={record?.communityComment}
              communityJoinRef={joinSheet}
            />
          </ForbiddenView>
        )}
      </ScrollView>
      {hasFailed && <CommunityFailed onRetry={() => void load()} />}
      <Header ref={header} position title={home?.communityName} targetOffsetHeight={HEADER_AT} />
      <CommunitySheet sheet={sheet}>
        {record && (
          <CommunityTabs
            communityId={communityId}
            record={record}
            isBarred={false}
            location={location}
            isPreviewMode
          />
        )}
      </CommunitySheet>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden' },
});
