/*
 * Renders the consent step: a description, links to the legal documents, a checkbox and two
 * buttons. The checkbox drives the local `accepted` state, which in turn enables Continue.
 * Continue dispatches `nextStep` directly, without the `resetStepData` wrapper that
 * `useFollowRoute` uses, and Cancel dispatches a logout with a reason. Links open outside this
 * flow and do not affect consent.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { Checkbox } from '@/common/components/fields/Checkbox';
import { ICON_NAMES } from '@/common/components/icons/Icon';
import { PrimaryButton } from '@/common/components/buttons/PrimaryButton';
import * as onboarding from '@/features/auth/data/onboarding';
import { BottomButtonGroup } from '@/features/auth/steps/BottomButtonGroup';
import type { OnboardingTemplateProps } from '@/features/auth/steps/OnboardingTemplateProps';
import { Screen } from '@/features/auth/steps/Screen';
import { openUrl } from '@/platform/system/links';
import * as app from '@/src/state/app';
import { useAppDispatch, useLocalize } from '@/src/state/storeHooks';
import { styles } from './PolicyAndTermsTemplate.styles';

/**
 * `hyperText` is what the user sees. `hyperLink` is the URL to open and also the React key, so two
 * links in one list must not share a URL.
 */
type HyperLink = { hyperText: string; hyperLink: string };
type Datas = { description?: string; hyperLinks?: readonly HyperLink[]; legal?: string };

/** Asks the user to accept the terms. Declining signs the user out. */
export default function PolicyAndTermsTemplate({ datas, metas }: OnboardingTemplateProps<Datas>) {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  // Consent lives only in this component and starts as false, so a newly mounted step asks again.
  // Unticking the box disables Continue again.
  const [accepted, setAccepted] = useState(false);

  // Without `hyperLinks` the list renders nothing, and the checkbox still has to be ticked.
  return (
    <Screen background={metas.background} backgroundType={metas.backgroundType}>
      <View style={styles.style.terms}>
        <Text style={styles.style.description}>{datas.description}</Text>
        {datas.hyperLinks?.map((link) => (
          <TermsLink key={link.hyperLink} {...link} />
        ))}
        <View style={styles.style.consent}>
          <Checkbox label={datas.legal} icon={ICON_NAMES.OK} value={accepted} onChange={setAccepted} />
        </View>
      </View>
      <BottomButtonGroup
        topContent={[
          <PrimaryButton
            key="cancel"
            level="secondary"
            label={t('cancel')}
            onPress={() => dispatch(app.actions.logout('terms declined'))}
          />,
          <PrimaryButton
            key="continue"
            label={t('continue')}
            enabled={accepted}
            onPress={() => dispatch(onboarding.actions.nextStep('continue'))}
          />,
        ]}
      />
    </Screen>
  );
}

/** A link to a terms document. Failure to open the URL is ignored. */
const TermsLink = ({ hyperText, hyperLink }: HyperLink) => (
  <Text accessibilityRole="link" style={styles.style.link} onPress={() => openUrl(hyperLink).catch(() => {})}>
    {hyperText}
  </Text>
);
