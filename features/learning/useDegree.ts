import { useEffect, useEffectEvent } from 'react';
import { useIsScreenFocused } from '@/common/components/hooks/useIsScreenFocused';
import * as meTags from '@/features/people/data/meTags';
import * as app from '@/src/state/app';
import * as network from '@/src/state/network';
import { useAppDispatch, useSelect } from '@/src/state/storeHooks';
import type { Degree } from './data/catalogue';
import { actions, loadDegreeRequest, loadProgramsRequest, selectors } from './data/degreesRef';
import { mayChangeMarket } from './data/markets';
import { hasUnsentMarks } from './data/unsentMarks';

/** The course (degree) to show. A deep link provides only the course's id. */
export type DegreeParams = { degree?: Degree; degreeId?: string; isBoGranted?: boolean };

/** Loads a course and its lessons. Refreshes the user's progress whenever the screen gains focus. */
export function useDegree({ degree: given, isBoGranted = false, ...params }: DegreeParams) {
  const degreeId = params.degreeId ?? given?.degreeId ?? '';
  const hasNoId = degreeId === '' || degreeId === 'undefined';
  const dispatch = useAppDispatch();
  const loaded = useSelect(selectors.degreeById, degreeId);
  const degree = given ?? loaded;
  const programs = useSelect(selectors.programs, degreeId);
  const requests = [
    useSelect(app.selectors.request, loadDegreeRequest(degreeId)),
    useSelect(app.selectors.request, loadProgramsRequest(degreeId)),
  ];
  const lacksDegree = useSelect(app.selectors.isGone, loadDegreeRequest(degreeId));
  const lacksPrograms = useSelect(app.selectors.isGone, loadProgramsRequest(degreeId));
  const seesAll = mayChangeMarket(useSelect(meTags.selectors.tagIds)) || isBoGranted;
  const isConnected = useSelect(network.selectors.isConnected);

  function load() {
    if (!degree) dispatch(actions.requestLoadDegree(degreeId));
    dispatch(actions.requestLoadPrograms(degreeId, null, seesAll));
  }
  const open = useEffectEvent(load);
  useEffect(() => {
    if (isConnected && !hasNoId) open();
  }, [degreeId, hasNoId, isConnected]);

  // True if the server has received all read pages and points, including those of a just-finished lesson.
  const isCounted = !useSelect(hasUnsentMarks);
  const isCurrent = useIsScreenFocused() && isConnected && isCounted && !hasNoId;
  useEffect(() => {
    if (isCurrent) dispatch(actions.requestLearningProgress(degreeId));
  }, [isCurrent, degreeId, dispatch]);

  /** True if the course's lessons can't be loaded, because the device is offline. Shown as an error, not as loading. */
  const isOutOfReach = !isConnected && !requests[1]!.success;
  return {
    hasNoId,
    degree,
    programs,
    load,
    isFailed: isOutOfReach || requests.some(({ fail }) => fail),
    /** True if the server has no such course for the user. */
    isGone: lacksDegree || lacksPrograms,
    isLoading: !isOutOfReach && requests.every(({ fail }) => !fail) && !requests[1]!.success,
  };
}
