import { useMemoizedFn } from 'ahooks';
import { useState } from 'react';
import type { PagedList } from '@/components/list/useRefreshService';
import { useRequest } from '@/components/overlays/useRequest';
import { useToast } from '@/fe-design/toast/useToast';
import { type ApiResult, ErrorCode } from '@/shared/api/types';

/** Who is chosen in a `PeoplePicker`, and the way to send them; resolves with whether they were taken. */
export function usePeopleChoice<Person extends { userId: number }>(people: PagedList<Person>) {
  const [chosen, setChosen] = useState<Person[]>([]);
  const { request } = useRequest();
  const { toast } = useToast();

  const send = useMemoizedFn(async (call: (userIds: number[]) => Promise<ApiResult | undefined>) => {
    const reply = await request(
      async () => {
        const answer = await call(chosen.map(({ userId }) => userId));
        // The list is older than what a colleague or one of them has done since.
        if (answer?.errorCode === ErrorCode.CHOICE_OUTDATED) {
          setChosen([]);
          void people.onUpdate(false);
        }
        return answer;
      },
      { say: toast },
    );
    return !!reply;
  });

  return { chosen, setChosen, send };
}
