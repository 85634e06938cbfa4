/*
 * Tests the onboarding steps that collect profile data or an invitation code. Each test seeds the
 * store through `before`, types and presses as a user would, and compares the payloads of
 * dispatched actions. Server replies are simulated with `happen`, so the order of those calls
 * stands for the order in which the replies arrive. Steps that save first are checked through the
 * action carried by `resetStepData`, others through `requestUpdateProfile` or `nextStep`.
 */
import { screen } from '@testing-library/react-native';
import * as inviteCode from '@/features/auth/data/inviteCode';
import * as onboarding from '@/features/auth/data/onboarding';
import * as meProfile from '@/features/people/data/meProfile';
import { showStep } from '@/src/app/testing/showStep';
import * as app from '@/src/state/app';
import * as network from '@/src/state/network';
import AboutYouTemplate from './AboutYouTemplate';
import PersonnalInformationTemplate from './PersonnalInformationTemplate';
import TextProfileTemplate from './TextProfileTemplate';
import TrainerCodeTemplate from './TrainerCodeTemplate';

const { nextStep, resetStepData } = onboarding.actions;
const { loadProfileSuccess, requestUpdateProfile } = meProfile.actions;
/**
 * Returns a list because `before` takes actions to dispatch before the step is shown.
 */
const profile = (fields: meProfile.MeProfile) => [loadProfileSuccess(fields)];
const button = (name: string) => screen.getByRole('button', { name });
type Saved = { nextAction: ReturnType<typeof requestUpdateProfile> }[];
/**
 * The profile update is carried inside the reset as its next action, so the payload has to be
 * unwrapped. The cast is needed because the carried action has a wider type.
 */
const savesOf = (resets: unknown) => (resets as Saved).map(({ nextAction }) => nextAction.payload);

test('the user’s first and last name are trimmed and saved before onboarding advances, unless they are unchanged', async () => {
  const { user, happen, payloadsOf } = await showStep(AboutYouTemplate, {
    before: profile({ firstName: 'Ana', lastName: '', lang: 'en' }),
  });
  await user.press(button('continue'));
  // Only the last name is empty, so exactly one error is expected, and this press saves nothing.
  expect(screen.getAllByText('onboarding_error_required_field')).toHaveLength(1);

  // Typing adds to the saved "Ana" and gives "Ana   Maria ". The expected "Ana Maria" shows that
  // inner runs of spaces shrink to one and the ends are trimmed.
  await user.type(screen.getByTestId('firstName'), '   Maria ');
  await user.type(screen.getByTestId('lastName'), ' Ruiz');
  await user.press(button('continue'));
  const params = { firstName: 'Ana Maria', lastName: 'Ruiz', lang: 'en' };
  expect(savesOf(payloadsOf(resetStepData))).toEqual([{ params, requestName: 'about_you' }]);

  await happen(app.actions.startRequest('about_you'));
  // The profile has to hold the new names before the request succeeds, so that the second press
  // below finds nothing to save.
  await happen(meProfile.actions.updateProfileSuccess(params));
  await happen(app.actions.setRequestSuccess('about_you'));
  expect(payloadsOf(nextStep)).toHaveLength(1);

  // Nothing has changed since the save, so there is still one reset, while `nextStep` goes from
  // one to two.
  await user.press(button('continue'));
  expect(payloadsOf(resetStepData)).toHaveLength(1);
  expect(payloadsOf(nextStep)).toHaveLength(2);
});

test('a successful save does not advance the onboarding once the user has moved on to a later step', async () => {
  const { happen, payloadsOf } = await showStep(AboutYouTemplate);
  // The template is still mounted, but it is no longer the current step when its request succeeds.
  await happen(onboarding.actions.setStepName('a later step'));
  await happen(app.actions.startRequest('about_you'));
  await happen(app.actions.setRequestSuccess('about_you'));
  expect(payloadsOf(nextStep)).toEqual([]);
});

// The first three cases test the limits themselves: "a" has length 1, which fails a minimum of 2,
// and "ab" just meets it. The last two omit one limit each, which disables Continue for any text.
test.each([
  [{ minLength: 0, maxLength: 5 }, 'a', true],
  [{ minLength: 2, maxLength: 5 }, 'a', false],
  [{ minLength: 2, maxLength: 5 }, 'ab', true],
  [{ minLength: 0 }, 'ab', false],
  [{ maxLength: 5 }, 'ab', false],
])(
  'Continue is enabled only for a text between the minimum and maximum length: limits %j, text "%s", enabled %s',
  async (bounds, city, enabled) => {
    const { user, payloadsOf } = await showStep(TextProfileTemplate, {
      metas: { profileField: 'city', ...bounds },
      before: profile({ city }),
    });
    expect(screen.getByRole('button', { name: 'continue', disabled: !enabled })).toBeTruthy();
    await user.press(button('continue'));
    // The text equals the saved city, so an enabled Continue advances at once without waiting for
    // a save.
    expect(payloadsOf(nextStep)).toHaveLength(enabled ? 1 : 0);
  },
);

test('pressing Continue with an empty text field neither saves the profile nor advances the onboarding', async () => {
  // These limits allow a length of 0, so Continue stays enabled and the empty check in `submit` is
  // what stops the press.
  const metas = { profileField: 'city', minLength: 0, maxLength: 9 };
  const { user, payloadsOf } = await showStep(TextProfileTemplate, { metas, before: profile({ city: 'Lyon' }) });
  await user.clear(screen.getByTestId('profile'));
  await user.press(button('continue'));
  expect([payloadsOf(resetStepData), payloadsOf(nextStep)]).toEqual([[], []]);
});

describe('the phone number field', () => {
  // `prefix` names the profile field that holds the country, and the placeholder "FR" is the
  // default country.
  const field = { key: 'phoneNumber', prefix: 'region', data: { label: 'Phone', placeholder: 'FR' } };
  const step = (saved: meProfile.MeProfile, disabled = false) =>
    showStep(PersonnalInformationTemplate, {
      datas: { fields: { phone: field } },
      metas: { disabled },
      before: profile(saved),
    });
  // Keeps only the changed fields of each update.
  const updates = (payloads: readonly { params: object }[]) => payloads.map(({ params }) => params);

  test('if the profile has no country, the phone number field saves its default country in the profile', async () => {
    const { user, payloadsOf } = await step({ phoneNumber: '612345678' });
    expect(screen.getByTestId('Phone').props.value).toBe('612345678');
    await user.press(button('continue'));
    // Two separate updates, with the country before the number.
    expect(updates(payloadsOf(requestUpdateProfile))).toEqual([{ region: 'FR' }, { phoneNumber: '612345678' }]);
  });

  test('choosing another country clears the phone number and saves the country', async () => {
    const { user, payloadsOf } = await step({ phoneNumber: '612345678', region: 'FR' });
    await user.press(button('France, +33'));
    await user.type(screen.getByPlaceholderText('search'), 'united st');
    await user.press(screen.getByText('United States (+1)'));
    // Only the country is saved. The number is cleared on screen, and no update for it is
    // dispatched here.
    expect(updates(payloadsOf(requestUpdateProfile))).toEqual([{ region: 'US' }]);
    expect(screen.getByTestId('Phone').props).toMatchObject({ value: '', placeholder: '2015550123' });
  });

  test('the phone number field is hidden when it is read-only and empty', async () => {
    await step({}, true);
    expect(screen.queryByTestId('Phone')).toBeNull();
  });
});

// Follows one code through its whole life: typed, not checked, retried, refused, replaced,
// accepted and revisited. Each stage builds on the store state left by the one before, so the
// steps cannot be reordered.
test('a typed invitation code is verified in upper case, and onboarding advances only after that verification succeeds', async () => {
  const { verifyInviteCode, verifyInviteCodeFail, verifyInviteCodeSuccess } = inviteCode.actions;
  const { user, happen, change, payloadsOf } = await showStep(TrainerCodeTemplate, {
    datas: { label: 'Code' },
    metas: { codeLength: 4 },
    before: [verifyInviteCodeSuccess()],
  });
  // A function, so that each use looks the element up again after a render.
  const cells = () => screen.getByLabelText('Code');

  await user.type(cells(), 'ab12');
  expect(payloadsOf(verifyInviteCode)).toEqual([{ code: 'AB12' }]);
  expect(payloadsOf(nextStep)).toEqual([]);
  await happen(verifyInviteCodeFail());
  await happen(app.actions.setRequestFail('check invite code', 'no network'));
  expect(screen.getByText('invitation_code_not_checked')).toBeTruthy();
  // Going offline and back online triggers the automatic retry, which sends the same code again
  // without any typing.
  await happen(network.actions.networkIsOffline());
  await happen(network.actions.networkIsOnline());
  expect(payloadsOf(verifyInviteCode)).toEqual([{ code: 'AB12' }, { code: 'AB12' }]);
  await happen(verifyInviteCodeFail());
  // "unvalid" is a definite refusal, so the text differs from the "not checked" error, the only
  // one that is retried.
  await happen(app.actions.setRequestFail('check invite code', 'unvalid'));
  expect(screen.getByText('invalid_invite_code')).toBeTruthy();

  await user.clear(cells());
  await user.type(cells(), 'ab34');
  await happen(verifyInviteCodeSuccess());
  // A repeated success must not advance twice: the step moves on only when the code turns from not
  // valid to valid.
  await happen(verifyInviteCodeSuccess());
  expect(payloadsOf(nextStep)).toHaveLength(1);
  expect(screen.queryByRole('button', { name: 'continue' })).toBeNull();

  // Losing focus once marks the step as left. On return the code is still valid but no longer
  // turns valid, so the Continue button is the way forward.
  await change({ isFocused: false });
  await change({ isFocused: true });
  await user.press(button('continue'));
  expect(payloadsOf(nextStep)).toHaveLength(2);
});
