import { memo, type Ref } from 'react';
import { View } from 'react-native';
import type { UserCellInfo, UserCellProps } from './types';
import { UserCellDynamic } from './UserCellDynamic';
import { UserCellNormal } from './UserCellNormal';

export { UserCellDynamic, type UserCellInfo, UserCellNormal, type UserCellProps };

interface Props<Info extends UserCellInfo> extends UserCellProps<Info> {
  /** 1, the row of a list of people, or 2, an author's line. */
  type?: number;
  ref?: Ref<View>;
}

export function UserCellComponents<Info extends UserCellInfo>({ type = 1, ref, ...cell }: Props<Info>) {
  // The cells hand back the record they were given, whatever more it holds.
  const props = cell as unknown as UserCellProps;
  return (
    <View ref={ref}>
      {type === 1 && <UserCellNormal {...props} />}
      {type === 2 && <UserCellDynamic {...props} />}
    </View>
  );
}

/** One user as a row. */
export const UserCell = memo(UserCellComponents) as typeof UserCellComponents;
