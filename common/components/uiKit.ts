/**
 * Re-exports the basic UI components from one module. The app does not use it: it imports each component from the
 * component's own file.
 */
export { Background } from './page/Background';
export { Checkbox } from './fields/Checkbox';
export { ComboBox } from './fields/ComboBox';
export { DateText } from './text/DateText';
export { DateView } from './text/DateView';
export { Dropdown } from './fields/Dropdown';
export { ErrorField } from './fields/ErrorField';
export { Icon } from './icons/Icon';
export { InputField } from './fields/InputField';
export { PrimaryButton } from './buttons/PrimaryButton';
export { RadioGroup } from './fields/RadioGroup';
export { RequestOverlay } from './page/RequestOverlay';
export { Role } from './people/Role';
export { SearchBar } from './fields/SearchBar';
export { SecondaryButton } from './buttons/SecondaryButton';
export { SelectionList } from './lists/SelectionList';
export { Separator } from './lists/Separator';
export { SwipeButton } from './lists/SwipeButton';
export { TagSearchThumb } from './tags/TagSearchThumb';
export { TagSelectText } from './tags/TagSelectText';
export { TagSelectThumb } from './tags/TagSelectThumb';
export { TemplateFooter } from './lesson/TemplateFooter';
export { TemplateHeader } from './lesson/TemplateHeader';
export { TemplateLayout } from './lesson/TemplateLayout';
export { TextButton } from './buttons/TextButton';
export { UserRow } from './people/UserRow';
