/*
 * Checks the rules for lessons, progress and library folders by calling the reducer, selectors and
 * helper functions directly, with no app or back end. Reducer tests pass a sequence of actions to
 * `after`, whose argument order is the order in which they are applied, and then inspect the
 * resulting state. The other tests feed small hand-made inputs to a function and compare its
 * result, often as one array in which the position links each input to its expected value. Casts
 * allow these inputs to leave out fields that the tested code does not need.
 */
import { fittingTags } from '@/common/components/buttons/Chip';
import * as appConfig from '@/src/state/appConfig';
import type { LearningProgress, Lesson, Program } from './catalogue';
import * as degreesRef from './degreesRef';
import { chooseVersion } from './chooseVersion';
import { lessonOutcome } from './lessonOutcome';
import { isTryAgainOn, lessonStatus } from './lessonStatus';
import { nameSections, readSections } from './librarySections';
import { resumeIndex } from '../player/resumeIndex';
import { toLesson } from './toLesson';

const { actions, reducer, initialState } = degreesRef;
/**
 * Each call begins with `initialState`, so several sequences can be compared within one test
 * without affecting each other.
 */
const after = (...sent: Parameters<typeof reducer>[1][]) => sent.reduce(reducer, initialState);
/**
 * The lesson id is fixed, so that all actions in a sequence concern the same lesson. A test that
 * needs other lessons overwrites the id.
 */
const progress = (statusId: number | null, rawPoints = 0, read = 1): LearningProgress => ({
  lessonId: '5',
  read,
  statusId,
  rawPoints,
});

test("a stale response never lowers a lesson's progress", () => {
  const { loadLearningProgressSuccess: answer, setProgressLearning: set, readDocumentSuccess: open } = actions;
  const shown = (state: typeof initialState) => state.progressLearning['5'];
  // Completed with 3 points stays as it is, although a local update with status 1 and an opening
  // follow. The next line checks the same for a late server answer.
  expect(shown(after(answer([progress(2, 3)]), set(progress(1)), open('5')))).toEqual(progress(2, 3));
  expect(shown(after(answer([progress(2, 3)]), answer([progress(1, 3)])))).toEqual(progress(2, 3));
  // Progress may still rise: status 1 gives way to status 2 with 1 point.
  expect(shown(after(open('5'), set(progress(1)), answer([progress(2, 1)])))).toEqual(progress(2, 1));
  expect(shown(after(open('5'), answer([progress(null)])))).toEqual(progress(null));
});

test('caches the 20 most recently opened lessons, but removes a lesson that the server no longer has', () => {
  const lesson = (id: number) => actions.loadLessonSuccess({ lessonId: String(id), pages: [] } as unknown as Lesson);
  // Opening 0 to 24 keeps the latest 20, which are 5 to 24. Lesson 6 is among them, so it moves to
  // the front instead of pushing another out. Removing 24 then leaves 19, starting with 6, 23, 22.
  const opened = after(...Array.from({ length: 25 }, (_, id) => lesson(id)), lesson(6), actions.lessonNotFound('24'));
  expect(opened.keptLessonIds.slice(0, 3)).toEqual(['6', '23', '22']);
  expect(Object.keys(opened.keptLessons)).toHaveLength(19);
});

test('a lesson resumes at the first unread page, even if the server does not know yet which pages were read', () => {
  const page = (pageId: string) => ({
    pageId,
    index: 0,
    lang: 'en',
    langId: 2,
    me: { read: 0 },
    data: { template: '', data: {} },
  });
  const open = actions.loadLessonSuccess({
    lessonId: '5',
    pages: ['1', '-1', '2', '3'].map(page),
  } as unknown as Lesson);
  // The second `open` brings pages with `read: 0` again, but the pages read locally must still
  // count. The result is one higher than the array position: with pages 1 and 2 read, page 3 at
  // position 3 gives 4, and page -1 is passed over although it is unread. With nothing read,
  // position 0 gives 1.
  const read = after(open, actions.pageRead('5', '1'), actions.pageRead('5', '2'), open).lesson as Lesson;
  expect([resumeIndex(read.pages), resumeIndex((after(open).lesson as Lesson).pages)]).toEqual([4, 1]);
});

test('a lesson loads even if some of its pages have invalid data: these pages get an empty template name', () => {
  const page = { pageId: '1', index: 0, lang: 'en', langId: 2, me: null };
  // One valid text, then three ways to fail: broken JSON, JSON without an object, and a template
  // that is not a string. All four pages must remain, in order.
  const texts = ['{"template":"ArticleTemplate","data":{"content":[]}}', '{broken', 'null', '{"template":5}'];
  const { pages } = toLesson({ pages: texts.map((data) => ({ ...page, data })) } as never);
  expect(pages.map(({ data }) => data.template)).toEqual(['ArticleTemplate', '', '', '']);
  expect(resumeIndex(pages)).toBe(1);
});

test.each<[string, number | null, number, boolean, string | undefined]>([
  ['begun', 1, 5, true, 'in_progress'],
  ['completed with points', 2, 3, true, 'lesson_completed'],
  ['completed without points', 2, 0, true, 'lesson_tryagain'],
  ['completed without points, with "try again" off', 2, 0, false, 'lesson_completed'],
  ['only opened', null, 0, true, undefined],
])(
  'a lesson is labelled as in progress, completed or "try again", depending on the user\'s progress and points: %s',
  (_how, statusId, rawPoints, canTryAgain, label) => {
    // The status is decided before the points, which is why a begun lesson with 5 points is still
    // in progress.
    expect(lessonStatus({ statusId, rawPoints }, canTryAgain)).toBe(label);
  },
);

test('a course\'s progress counts completed lessons, but not lessons labelled "try again"', () => {
  // The first lesson has no badges and the second has one. Both are completed below with 0 points,
  // so the badge alone makes the difference: the second counts as "try again", and 1 of 2 is done.
  const lessons = [{ badges: [] }, { badges: [{ badgeId: '1' }] }].map((lesson, index) => ({
    ...lesson,
    lessonId: String(index),
  }));
  const program = { programId: '3', degreeId: '4', lessons } as unknown as Program;
  const played = lessons.map(({ lessonId }) => ({ ...progress(2), lessonId }));
  const state = after(actions.loadProgramsSuccess({ 3: program }), actions.loadLearningProgressSuccess(played));
  expect(degreesRef.selectors.degreeProgress({ degreesRef: state, appConfig: appConfig.initialState })).toEqual({
    4: { done: 1, all: 2 },
  });
});

test('the label "try again" is enabled unless the app configuration turns it off with false, "false" or an empty text', () => {
  // A missing setting means on, whereas an empty text means off. The text "false" needs its own
  // check because a non-empty string is truthy.
  expect([undefined, true, 'true', false, 'false', ''].map(isTryAgainOn)).toEqual([
    true,
    true,
    true,
    false,
    false,
    false,
  ]);
});

/**
 * The number and the null are skipped when scores are summed, so the total is 2 + 1 = 3 right
 * answers of 3 + 4 = 7 questions.
 */
const QUIZ = [{ score: 2, questions: 3 }, { score: 1, questions: 4 }, 640, null];
// The arguments are the progress before, the progress after, the scores and whether the lesson has
// badges. The third argument of `progress` is the read count; going from 1 to 2 is what marks a
// lesson as read again.
test.each<[string, Parameters<typeof lessonOutcome>, ReturnType<typeof lessonOutcome>]>([
  ['points for the first time', [progress(1), progress(2, 12), QUIZ, true], { kind: 'won', points: 12 }],
  ['points after an attempt without any', [progress(2), progress(2, 1), QUIZ, true], { kind: 'won', points: 1 }],
  ['a lesson that already had points', [progress(2, 2), progress(2, 2), QUIZ, true], undefined],
  ['points for a lesson still in progress', [progress(1), progress(1, 3, 2), QUIZ, true], { kind: 'won', points: 3 }],
  [
    'wrong answers in a lesson still in progress',
    [progress(1), progress(1, 0, 2), QUIZ, true],
    { kind: 'tryAgain', right: 3, questions: 7 },
  ],
  ['a lesson without badges', [{}, progress(2, 4), QUIZ, false], { kind: 'completed' }],
  ['a lesson without questions', [progress(1), progress(2, 0, 2), [], true], undefined],
  ['a lesson with no newly read page', [progress(1), progress(1), QUIZ, true], undefined],
])(
  'after a lesson, a dialog shows new points, offers another try or confirms the completion, if there is news: %s',
  (_how, given, outcome) => {
    expect(lessonOutcome(...given)).toEqual(outcome);
  },
);

test("previews a lesson in the requested language or, if none is requested, in the user's. English is the fallback", () => {
  const versions = [1, 2, 3].map((langId) => ({ langId, lang: ['fr', 'en', 'de'][langId - 1]! }));
  const chosen = (lang: string | null, own: unknown, all = versions) => chooseVersion(all, lang, own)?.langId;
  // A requested language that is missing leads to English (2), not to the user's own (1). An
  // unknown own id, 5, also gives English, and without an English version the French one, first in
  // the list, is chosen.
  expect([
    chosen('de', '1'),
    chosen('it', '1'),
    chosen(null, '3'),
    chosen(null, 5),
    chosen(null, 5, [versions[0]!, versions[2]!]),
  ]).toEqual([3, 2, 3, 2, 1]);
  expect(chosen('en', 1, [])).toBeUndefined();
});

test("the file library shows the folders configured for the user's country, or else the default folders, and skips deleted folders", () => {
  // Mixes numeric and string ids, an entry with neither id nor folders, and a folder, "gone", that
  // has no matching tag below.
  const config = {
    files: {
      77: [{ id: 1, subCategories: [{ id: 2 }] }],
      default: [{ id: '1', subCategories: [{ id: '2' }, { id: 'gone' }] }, {}, { subCategories: [{ id: '3' }] }],
    },
  };
  expect(readSections(config, '77')).toEqual([{ id: '1', folderIds: ['2'] }]);
  expect([readSections(undefined, '77'), readSections({ files: 5 }, undefined)]).toEqual([[], []]);

  // Country 78 has no entry, so the default folders apply.
  const { groups, subGroups } = nameSections(readSections(config, '78'), [
    { tagId: '1', title: 'Products' },
    { tagId: '2', title: 'Sheets' },
    { tagId: '3', title: 'Start here' },
  ]);
  // Groups without an id stay in the list, hidden and under a generated key, so that their folders
  // remain reachable. The folder "gone" is dropped.
  expect(groups.map(({ tagId, hidden, subGroupIds }) => [tagId, hidden, ...subGroupIds])).toEqual([
    ['1', false, '2'],
    ['hiddenCategory1', true],
    ['hiddenCategory2', true, '3'],
  ]);
  expect(subGroups).toEqual([
    { tagId: '2', title: 'Sheets' },
    { tagId: '3', title: 'Start here' },
  ]);
});

test("a lesson's row of tag chips ends before the first tag that does not fit", () => {
  const chips = (...lengths: number[]) =>
    fittingTags(
      lengths.map((length) => ({ title: 'x'.repeat(length) })),
      3,
    ).map(({ title }) => title!.length);
  // A title of 10 fits but the following 30 does not; an empty title is left out without ending
  // the row; 38 is too long even alone. Of four short titles three remain, as many as the second
  // argument of `fittingTags`.
  expect([chips(10, 30), chips(0, 10, 10), chips(38), chips(5, 5, 5, 5)]).toEqual([[10], [10, 10], [], [5, 5, 5]]);
});
