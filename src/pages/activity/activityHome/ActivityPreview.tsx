import { ForbiddenView } from '@/components/page/ForbiddenView';
import { deviceWidth } from '@/fe-design/screen';
import type { PageProps } from '@/navigation/types';
import { ActivityBody } from './ActivityBody';
import { ActivityLoading } from './ActivityLoading';
import { GiveLike } from './components/giveLike/GiveLike';
import { type ActivityHomeParams, useActivity } from './useActivity';
import { useActivityContext } from './useActivityContext';

export type Params = Pick<ActivityHomeParams, 'activityId' | 'communityId' | 'isMultiple'>;

const nothing = () => {};

/** An activity as its visitors see it, for the organiser: nothing in it can be pressed. */
export default function ActivityPreview({ route }: PageProps<Params>) {
  const activity = useActivity(route.params);
  const context = useActivityContext(activity, nothing);
  if (!activity.activityInfo.activityName) return <ActivityLoading {...activity} />;
  return (
    <ActivityBody context={context} membersAt={deviceWidth} isPreview>
      <ForbiddenView Forbidden>
        <GiveLike activityId={activity.activityId} />
      </ForbiddenView>
    </ActivityBody>
  );
}
