import { useAppEvent } from '@/hooks/useAppEvent';
import type { CommunityRow } from '@/shared/api/types';
import type { Found } from './search';

/** Communities that were found show how the user stands to them since they were opened. */
export function useFollowed(setRows: (update: (rows: Found[]) => Found[]) => void) {
  useAppEvent('follow', ({ communityId, statusCode }) =>
    setRows((rows) => rows.map((row) => (isRowOf(communityId, row) ? { ...row, statusCode } : row))),
  );
}

/** Activities name their community as well, but not how the user stands to it. */
const isRowOf = (communityId: number | null | undefined, row: Found): row is CommunityRow =>
  'statusCode' in row && row.communityId === communityId;
