/*
 * Feeds the connection state, judged by whether the app's own back end answers, into one shared
 * atom for as long as the calling component is mounted.
 */
import NetInfo, { type NetInfoState } from '@react-native-community/netinfo';
import { useSetAtom } from 'jotai';
import { useEffect } from 'react';
import { globalAtoms } from '@/services/atoms';
import { baseUrl } from '@/services/config';

const probe = {
  reachabilityUrl: `${baseUrl}/app/weakNet/weakNetTest`,
  reachabilityMethod: 'GET',
  reachabilityTest: async ({ status }: Response) => status === 200,
  reachabilityLongTimeout: 30_000,
  reachabilityShortTimeout: 3_000,
  reachabilityRequestTimeout: 6_000,
  reachabilityShouldRun: () => true,
} as const;

/**
 * Reachability is null until it has been probed, and that counts as online; a connection that is
 * itself unknown counts as offline.
 */
const isOnline = ({ isConnected, isInternetReachable }: NetInfoState) =>
  !!isConnected && isInternetReachable !== false;

/** Keeps `isOnlineAtom` equal to whether the back end can be reached. */
export function useNetwork() {
  const setIsOnline = useSetAtom(globalAtoms.isOnlineAtom);

  useEffect(() => {
    NetInfo.configure(probe);
    const follow = (state: NetInfoState) => setIsOnline(isOnline(state));
    // When the first reading fails, the atom keeps its value until the listener reports.
    NetInfo.fetch().then(follow, () => {});
    return NetInfo.addEventListener(follow);
  }, [setIsOnline]);
}
