// The form kit, imported whole: `import * as Forms from '@/components/form/Forms'`.
export { CallbackInput } from './CallbackInput';
export { NormalRadio, SingalRadio } from './choices';
export { FormBox, type FormBoxHandle } from './FormBox';
export { InputFiled } from './InputFiled';
export { NumberSelector } from './NumberSelector';
export { Switcher } from './Switcher';
