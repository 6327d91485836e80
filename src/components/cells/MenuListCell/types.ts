import type { ReactNode } from 'react';
import type { KeyboardTypeOptions, StyleProp, TextStyle, ViewStyle } from 'react-native';
import type { IconName } from '@/icons/names';
import type { TextFieldProps } from '@/platform/textField/types';

export interface MenuCellProps {
  title?: string;
  titleStyle?: StyleProp<TextStyle>;
  style?: StyleProp<ViewStyle>;
  value?: string | number;
  valueStyle?: StyleProp<TextStyle>;
  /** A red star beside the text it marks. */
  required?: boolean;
  /** An arrow at the right end. */
  isLink?: boolean;
  onClick?(): void;
  /** Takes the place of the whole right part. */
  renderCustom?(): ReactNode;
}

export interface NormalCellProps extends MenuCellProps {
  placeholder?: string;
  placeholderStyle?: StyleProp<TextStyle>;
  showBorder?: boolean;
  isLinkLittle?: boolean;
  /** The arrow's size in design points. */
  iconSize?: number;
  textProps?: { numberOfLines?: number };
}

export interface InputCellProps extends Omit<MenuCellProps, 'onClick' | 'renderCustom'> {
  placeholder?: string;
  placeholderStyle?: StyleProp<TextStyle>;
  /** The budget in bytes: a Chinese character takes 3, a Latin letter 1. */
  maxLength?: number;
  keyboardType?: KeyboardTypeOptions;
  onChangeText?(text: string): void;
  hideRenderClear?: boolean;
  iconSize?: number;
  titleWidth?: number;
  textInputProps?: TextFieldProps;
}

export interface IconCellProps extends MenuCellProps {
  icon?: IconName;
  /** The icon's size in design points. */
  size?: number;
}
