import { apiCatalogue } from '@/services/api';
import type { CustomerSetting } from '@/services/api/types';
import { customerSettingDefaults } from '@/services/api/types/notices';
import { useNoticeSwitches } from './useNoticeSwitches';

const service = {
  load: apiCatalogue.getCustomerSetting,
  save: apiCatalogue.setCustomerSetting,
  defaults: customerSettingDefaults,
};

/** What the user is told of on the user side. */
export const useCNoticeSetting = () => useNoticeSwitches<CustomerSetting>(service);
