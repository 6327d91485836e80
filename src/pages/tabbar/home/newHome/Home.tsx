import { useEffect, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useCNoticeSetting } from '@/hooks/useCNoticeSetting';
import { useGetUserInfo } from '@/hooks/useGetUserInfo';
import { useNoticeCards } from '@/hooks/useNoticeCards';
import { notificationPermissions } from '@/services/location';
import { LocationContext } from './contexts';
import { HomeFeed } from './HomeFeed';
import { HomeHeader } from './HomeHeader';
import { initBadge as useNoticeCounters } from './initBadge';
import { insuranceSocket as useInsuranceResult } from './insuranceSocket';
import { useHomeLocation } from './useHomeLocation';

export type Params = undefined;

/** The user side's first tab: activities near the user. It lives as long as the user side is shown. */
export default function Home() {
  useNoticeCounters();
  useInsuranceResult();
  useNoticeCards(false);
  const { getUserInfo } = useGetUserInfo();
  const { handleSetNotice } = useCNoticeSetting();

  // biome-ignore lint/correctness/useExhaustiveDependencies: both are reported once.
  useEffect(() => {
    void getUserInfo();
    void notificationPermissions().then((isAllowed) => {
      if (isAllowed) void handleSetNotice('receiveMessageNotification', true, true);
    });
  }, []);

  const { locations, ...location } = useHomeLocation();
  const context = useMemo(() => ({ locations }), [locations]);

  return (
    <LocationContext.Provider value={context}>
      <View style={styles.page}>
        <HomeHeader city={locations?.city} locations={locations} {...location} />
        <HomeFeed />
      </View>
    </LocationContext.Provider>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: 'rgba(252, 252, 252, 1)' } });
