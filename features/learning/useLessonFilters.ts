import { useEffect, useState } from 'react';
import { useAppDispatch, useSelect } from '@/src/state/storeHooks';
import type { LessonSummary, Program } from './data/catalogue';
import { actions, selectors } from './data/degreesRef';

/** Filters a course's lessons by program (a group of lessons), then by tag. Index 0 of each filter means "all". */
export function useLessonFilters(programs: readonly Program[]) {
  const dispatch = useAppDispatch();
  const tags = useSelect(selectors.tags);
  const [programIndex, setProgramIndex] = useState(0);
  const [chosenTagIndex, setTagIndex] = useState(0);
  const tagIndex = chosenTagIndex <= tags.length ? chosenTagIndex : 0;
  const tagId = tags[tagIndex - 1]?.tagId;

  // Remove the filter tags that the previously opened course has left in the store.
  useEffect(() => dispatch(actions.saveTags([])), [dispatch]);

  const open = programs.filter(({ lessons }) => lessons.length > 0);
  const chosen = open[programIndex - 1];
  const chosenPrograms = chosen ? [chosen] : open;
  const isShown = ({ tags: own }: LessonSummary) => tagId === undefined || own.some((tag) => tag.tagId === tagId);
  return {
    tags,
    open,
    programIndex: chosen ? programIndex : 0,
    tagIndex,
    /** The chosen groups of lessons, before the tag filter is applied. */
    chosenPrograms,
    shown: chosenPrograms.map((program) => ({ ...program, lessons: program.lessons.filter(isShown) })),
    chooseProgram(index: number) {
      const program = open[index - 1];
      dispatch(program ? actions.requestLoadTags(program.programId) : actions.saveTags([]));
      setProgramIndex(index);
      setTagIndex(0);
    },
    chooseTag: setTagIndex,
  };
}

export type LessonFilters = ReturnType<typeof useLessonFilters>;
