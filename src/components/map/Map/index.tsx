import { LazyOverlay } from '@/components/overlays/LazyOverlay';
import { Portal } from '@/fe-design/Portal';
import type { AddressInfo, ShownAddress } from './types';

export type { AddressInfo, ShownAddress };

const loadPicker = () => import('./MapPicker');
const loadViewer = () => import('./MapViewer');

let shownKey = -1;

/**
 * Opens the map above every page. With a place it shows that place. Without one the user picks a place: the promise
 * brings it, or nothing when none was chosen. Closing the map leaves the promise open.
 */
export function open({ addressInfo }: { addressInfo?: ShownAddress } = {}): Promise<AddressInfo | undefined> {
  return new Promise((resolve) => {
    Portal.remove(shownKey);
    const close = () => Portal.remove(key);
    const pick = (place?: AddressInfo) => {
      close();
      resolve(place);
    };
    const key: number = Portal.add(
      addressInfo ? (
        <LazyOverlay load={loadViewer} close={close}>
          {(MapViewer) => <MapViewer place={addressInfo} close={close} />}
        </LazyOverlay>
      ) : (
        <LazyOverlay load={loadPicker} close={close}>
          {(MapPicker) => <MapPicker pick={pick} close={close} />}
        </LazyOverlay>
      ),
    );
    shownKey = key;
  });
}
