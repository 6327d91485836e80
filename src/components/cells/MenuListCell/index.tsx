/*
 * Picks the row component by type and passes the props on; the three components are exported as
 * well for direct use.
 */
import { memo } from 'react';
import { MenuListIconCell } from './MenuListIconCell';
import { MenuListInputCell } from './MenuListInputCell';
import { MenuListNormalCell } from './MenuListNormalCell';
import type { IconCellProps, InputCellProps, NormalCellProps } from './types';

export { MenuListIconCell, MenuListInputCell, MenuListNormalCell };

export enum MenuItemType {
  NORMAL = 1,
  INPUT = 2,
  ICON = 3,
}

/**
 * Only the normal form may leave type out; the other two must name theirs for the compiler to
 * check their props.
 */
type Props =
  | ({ type?: MenuItemType.NORMAL } & NormalCellProps)
  | ({ type: MenuItemType.INPUT } & InputCellProps)
  | ({ type: MenuItemType.ICON } & IconCellProps);

/** A row of a settings or form page, in one of three forms. */
export const MenuListCell = memo(function MenuListCell(props: Props) {
  switch (props.type) {
    case undefined:
    case MenuItemType.NORMAL:
      return <MenuListNormalCell {...props} />;
    case MenuItemType.INPUT:
      return <MenuListInputCell {...props} />;
    case MenuItemType.ICON:
      return <MenuListIconCell {...props} />;
    // A type outside the enum draws nothing.
    default:
      return null;
  }
});
