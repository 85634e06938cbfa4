import { AppConstants } from '@/src/core/constants';
import type { Lesson } from './catalogue';

const IS_PICTURE = /\.(?:svg|png|jpe?g|webp)$/i;

/** The addresses of all pictures that a lesson shows, wherever its pages name them. */
export function picturesOf(lesson: Lesson): readonly string[] {
  const store = AppConstants.IMAGE_OPTI_USE_FOR;
  const found = new Set<string>();
  function look(value: unknown) {
    if (typeof value === 'string') {
      if (store !== '' && value.startsWith(store) && IS_PICTURE.test(value)) found.add(value);
    } else if (typeof value === 'object' && value !== null) Object.values(value).forEach(look);
  }
  look(lesson);
  return [...found];
}
