import { apiCatalogue } from '@/services/api';
import type { CustomerSetting } from '@/shared/api/types';
import { customerSettingDefaults } from '@/shared/api/types/notices';
import { useNoticeSwitches } from './useNoticeSwitches';

const service = {
  load: apiCatalogue.getCustomerSetting,
  save: apiCatalogue.setCustomerSetting,
  defaults: customerSettingDefaults,
};

/** What the user is told of on the user side. */
export const useCNoticeSetting = () => useNoticeSwitches<CustomerSetting>(service);
