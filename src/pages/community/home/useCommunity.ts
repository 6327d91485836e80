/*
 * Loads a community, the viewer's location and whether the viewer is barred, and leaves the page
 * if the community is dissolved or closed to them. On opening, the bar check runs beside `open`,
 * which waits for the location and then calls `load`; `renew` repeats the check and the load
 * later. `isLeft` is shared by all of them: once it is set, late replies are dropped.
 */
import { StackActions, useNavigation } from '@react-navigation/native';
import { useMemoizedFn } from 'ahooks';
import { useEffect, useRef, useState } from 'react';
import { useToast } from '@/fe-design/toast/useToast';
import { useOnReturn } from '@/hooks/useOnReturn';
import { useThisPage } from '@/navigation/useThisPage';
import { apiCatalogue, isOk } from '@/services/api';
import { getLocationSoon } from '@/services/location';
import { BanScope, type CommunityHomeInfo, type LocationInfo } from '@/shared/api/types';

interface Options {
  communityId: number;
  /** Set when the page was opened from a share. */
  shareUserId?: number;
  /** The community as it is found when the page opens. */
  onOpened: (record: CommunityHomeInfo) => void;
}

/** A community as the viewer may see it; the page is left when there is nothing to see. */
export function useCommunity({ communityId, shareUserId, onOpened }: Options) {
  const navigation = useNavigation();
  const changePage = useThisPage();
  const { toast, toastWarn } = useToast();
  const [record, setRecord] = useState<CommunityHomeInfo>();
  const [hasFailed, setHasFailed] = useState(false);
  const [isBarred, setIsBarred] = useState(false);
  const [location, setLocation] = useState<LocationInfo>();
  // A ref, because functions already waiting for a reply must see the change at once; a state
  // value would stay as it was when they started.
  const isLeft = useRef(false);

  const close = () => changePage(StackActions.pop());
  /** Once, also when there are two reasons. */
  const leave = (tell: () => void, go: () => void) => {
    // A dissolved community that also bars the viewer would otherwise show two messages and pop
    // two pages.
    if (isLeft.current) return;
    isLeft.current = true;
    tell();
    go();
  };

  const load = useMemoizedFn(async () => {
    // Taken before the request, so that a reply overtaken by a newer load can be recognised and
    // ignored.
    const isCurrent = noteLoad();
    const reply = await apiCatalogue.getCommunityHomeInfo({ communityId });
    if (isLeft.current || !isCurrent()) return;
    // A failed reload keeps the old record, and the returned `hasFailed` stays false as long as
    // there is one.
    setHasFailed(!isOk(reply));
    if (!isOk(reply)) return;
    setRecord(reply.data);
    // `record` is the value from before this load, so a reload of a known community doesn't
    // announce it again.
    if (!record) onOpened(reply.data);
    if (reply.data.communityHome?.dismissed === 1) leave(() => toast('圈子已解散'), close);
  });
  const open = useMemoizedFn(async () => {
    setHasFailed(false);
    const place = await getLocationSoon();
    if (isLeft.current) return;
    setLocation(place);
    await load();
  });
  // A failed check leaves `isBarred` as it was. A bar of another scope than `COMMUNITY` is only
  // noted, and the page stays open.
  const checkBarred = async () => {
    const reply = await apiCatalogue.getCommunityBlackStatus({ communityId });
    if (isLeft.current || !isOk(reply)) return;
    setIsBarred(reply.data.status);
    if (!reply.data.status || reply.data.blackAuth !== BanScope.COMMUNITY) return;
    leave(
      () => toastWarn('您已被该圈子设置了访问权限，无法查看圈子内容。'),
      () =>
        typeof shareUserId === 'number' && navigation.isFocused() ? navigation.navigate('Tab') : close(),
    );
  };
  const renew = () => {
    void checkBarred();
    void load();
  };
  const noteLoad = useOnReturn(renew, 'follow');

  // biome-ignore lint/correctness/useExhaustiveDependencies: once, when the page opens.
  useEffect(() => {
    // Needed when React runs the effect twice in development: the first clean-up has set the flag,
    // and each reply would be dropped.
    isLeft.current = false;
    void checkBarred();
    void open();
    return () => {
      isLeft.current = true;
    };
  }, []);

  // Changes the status without a request, in new objects; before the first record it does nothing.
  const setStatus = useMemoizedFn((statusCode: number) =>
    setRecord((known) => known && { ...known, communityHome: { ...known.communityHome, statusCode } }),
  );
  return {
    record,
    hasFailed: hasFailed && !record,
    retry: open,
    isBarred,
    location,
    reload: load,
    setStatus,
  };
}
