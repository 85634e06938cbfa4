import { Text } from 'react-native';
import { Dropdown } from '../fields/Dropdown';
import { ErrorField } from '../fields/ErrorField';
import { Separator } from '../lists/Separator';

export const states = {
  Dropdown: () => (
    <Dropdown data="all" handlePress={() => {}} editable>
      <Text>All messages</Text>
    </Dropdown>
  ),
  ErrorField: () => (
    <ErrorField value="The e-mail address or the password is wrong. Please try again, or ask for a new password." />
  ),
  Separator: () => <Separator />,
};
