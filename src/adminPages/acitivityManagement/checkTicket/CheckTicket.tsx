export { NotBuilt as default } from '@/navigation/NotBuilt';
export type { ActivityManagementParams as Params } from '@/services/api/types';
