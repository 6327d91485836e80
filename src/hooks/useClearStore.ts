import { appStore } from '@/services/appStore';
import { globalAtoms } from '@/services/atoms';

const actions = {
  /** Signs out on this device; no server is told. */
  getClearStore() {
    appStore.set(globalAtoms.Token, '');
    appStore.set(globalAtoms.UserId, -1);
  },
};

export const useClearStore = () => actions;
