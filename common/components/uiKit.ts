/** The one import point for the kit's parts. Modules of the kit import each other directly. */
export { Checkbox } from './Checkbox';
export { ComboBox } from './ComboBox';
export { Dropdown } from './Dropdown';
export { ErrorField } from './ErrorField';
export { Icon } from './Icon';
export { InputField } from './InputField';
export { PrimaryButton } from './PrimaryButton';
export { RadioGroup } from './RadioGroup';
export { SearchBar } from './SearchBar';
export { SecondaryButton } from './SecondaryButton';
export { Separator } from './Separator';
export { TextButton } from './TextButton';
