import { memo, type Ref } from 'react';
import { View } from 'react-native';
import type { UserCellInfo, UserCellProps } from './types';
import { UserCellDynamic } from './UserCellDynamic';
import { UserCellNormal } from './UserCellNormal';

export { UserCellDynamic, type UserCellInfo, UserCellNormal, type UserCellProps };

/** How a user stands there: in a list of people, or above what they have written. */
export const UserCellType = { ROW: 1, AUTHOR: 2 } as const;

interface Props<Info extends UserCellInfo> extends UserCellProps<Info> {
  /** A `UserCellType`. */
  type?: number;
  ref?: Ref<View>;
}

export function UserCellComponents<Info extends UserCellInfo>({
  type = UserCellType.ROW,
  ref,
  ...cell
}: Props<Info>) {
  // The cells hand back the record they were given, whatever more it holds.
  const props = cell as unknown as UserCellProps;
  return (
    <View ref={ref}>
      {type === UserCellType.ROW && <UserCellNormal {...props} />}
      {type === UserCellType.AUTHOR && <UserCellDynamic {...props} />}
    </View>
  );
}

/** One user as a row. */
export const UserCell = memo(UserCellComponents) as typeof UserCellComponents;
