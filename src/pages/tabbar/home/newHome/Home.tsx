import { useEffect, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useCNoticeSetting } from '@/components/notices/useCNoticeSetting';
import { useNoticeCards } from '@/components/notices/useNoticeCards';
import { useAppState } from '@/hooks/useAppState';
import { useGetUserInfo } from '@/hooks/useGetUserInfo';
import { useWhenDrawn } from '@/hooks/useWhenDrawn';
import { notificationPermissions } from '@/services/location';
import { LocationContext } from './contexts';
import { HomeFeed } from './HomeFeed';
import { HomeHeader } from './HomeHeader';
import { initBadge as useNoticeCounters } from './initBadge';
import { insuranceSocket as useInsuranceResult } from './insuranceSocket';
import { useHomeLocation } from './useHomeLocation';

export type Params = undefined;

/** What the home page does for the whole user side. */
function Services() {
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
  return null;
}

const today = () => new Date().toDateString();

/** They begin once the feed has been drawn. */
const HomeServices = () => useWhenDrawn() && <Services />;

/** The user side's first tab: activities near the user. It lives as long as the user side is shown. */
export default function Home() {
  const isDrawn = useWhenDrawn();
  const { locations, ...location } = useHomeLocation();
  const context = useMemo(() => ({ locations }), [locations]);
  const [attempt, setAttempt] = useState(0);
  // Whoever comes back on another day would find among what is to come what is over.
  const [day, setDay] = useState(today);
  useAppState({ onActive: () => setDay(today()) });

  return (
    <LocationContext.Provider value={context}>
      <View style={styles.page}>
        <HomeHeader city={locations?.city} locations={locations} {...location} />
        {isDrawn && <HomeFeed key={`${day} ${attempt}`} retry={() => setAttempt(attempt + 1)} />}
        {isDrawn && <HomeServices />}
      </View>
    </LocationContext.Provider>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: 'rgba(252, 252, 252, 1)' } });
