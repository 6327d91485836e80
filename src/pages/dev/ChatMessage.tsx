export { type LaterParams as Params, NotBuilt as default } from '@/navigation/NotBuilt';
