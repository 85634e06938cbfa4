import type { ComponentType } from 'react';
import type { ChoiceSheetProps } from './ChoiceSheet';
import { lazily } from './lazily';

/** The choice sheet for what is there from the start, which must not wait for the code that drags a sheet. Whoever offers a choice asks for it with `preload`. */
export const LateChoiceSheet = lazily(async () => ({ default: (await import('./ChoiceSheet')).ChoiceSheet as ComponentType<ChoiceSheetProps<number>> }), {
  isPart: true,
});
