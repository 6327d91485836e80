export { Icon, type IconProps, SvgIcon } from '@/icons/Icon';
