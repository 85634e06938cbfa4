import { ActivityIndicator, type ActivityIndicatorProps } from 'react-native';
import { styleFactory } from '../theme/styleFactory';

type Props = ActivityIndicatorProps & { colorVariable?: '$accentColor' | '$loaderColor' | 'white' | 'black' };

/** The app's standard spinner. */
export const Loader = ({ colorVariable = '$accentColor', ...rest }: Props) => (
  <ActivityIndicator
    accessible
    role="progressbar"
    size="small"
    color={styleFactory.value(colorVariable) as string | undefined}
    {...rest}
  />
);
