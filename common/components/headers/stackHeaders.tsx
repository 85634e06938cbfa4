import type { StackNavigationOptions } from '@react-navigation/stack';
import type { StyleProp, ViewStyle } from 'react-native';
import { useLocalize } from '@/src/state/storeHooks';
import { SecondaryButton } from '../buttons/SecondaryButton';
import { StackHeader, type StackHeaderParams } from './StackHeader';

/** A header with a back button and a title (a translation key). A route param can replace the title. */
export const backHeader = (defaultTitle = '', hasSmallTitle = false): StackNavigationOptions => ({
  header: (props) => <StackHeader {...props} defaultTitle={defaultTitle} hasSmallTitle={hasSmallTitle} />,
});

export type CtaHeaderParams = StackHeaderParams & {
  /** Translation key of the right button. */
  ctaLabel?: string;
  headerStyle?: StyleProp<ViewStyle>;
  onPressHeaderCTA?: () => void;
};

/** Like `backHeader`, plus a right button configured by `CtaHeaderParams`. Without a label the button is hidden. */
export const ctaHeader = (
  defaultTitle = '',
  defaultLabel = '',
  defaultStyle?: StyleProp<ViewStyle>,
): StackNavigationOptions => ({
  header(props) {
    const {
      ctaLabel = defaultLabel,
      headerStyle = defaultStyle,
      onPressHeaderCTA,
    } = (props.route.params ?? {}) as CtaHeaderParams;
    const press = onPressHeaderCTA ?? (() => console.warn('add onPressHeaderCTA in screen params'));
    return (
      <StackHeader
        {...props}
        defaultTitle={defaultTitle}
        style={headerStyle}
        right={ctaLabel ? <Cta label={ctaLabel} onPress={press} /> : null}
      />
    );
  },
});

function Cta({ label, onPress }: { label: string; onPress: () => void }) {
  const t = useLocalize();
  return <SecondaryButton level="secondary" label={t(label)} onPress={onPress} />;
}
