import type { ComponentType, FunctionComponent } from 'react';
import { connect } from 'react-redux';
import type { FilterParams, Notion } from '@/features/content/data/objectCore2';
import { withCapital } from '@/src/core/objects';
import { actions, type ObjectFilter, selectors } from './data/objectCore';
import { OCQueryActionsCreator } from './data/objectCoreCreators';

type Root = Parameters<typeof selectors.filter>[0];

/** The props that `withObjectCoreFilter` injects. For the list "searchEvent", one of them is `searchEventFilter`. */
export type FilterBinding<Name extends string> = Record<`${Uncapitalize<Name>}Filter`, ObjectFilter | undefined> &
  Record<`${Uncapitalize<Name>}Result`, readonly string[]> &
  Record<`${Uncapitalize<Name>}LoadingStatus`, ObjectFilter['loadingStatus']> &
  Record<`create${Capitalize<Name>}Filter`, (params?: FilterParams, limit?: number) => void> &
  Record<`${'loadMore' | 'loadAll'}${Capitalize<Name>}`, () => void> &
  Record<`mergeMore${Capitalize<Name>}`, (secondaryParams: FilterParams) => void>;

/** A higher-order component that connects a component to one named list of the `objectCore` slice. */
export function withObjectCoreFilter<Name extends string>(notion: Notion, filterName: Name) {
  const lower = filterName.charAt(0).toLowerCase() + filterName.slice(1);
  const upper = withCapital(filterName);
  const read = (state: Root) => ({
    [`${lower}Filter`]: selectors.filter(state, filterName),
    [`${lower}Result`]: selectors.filterResult(state, filterName),
    [`${lower}LoadingStatus`]: selectors.loadingStatus(state, filterName),
  });
  const mapActions = {
    [`create${upper}Filter`]: (params?: FilterParams, limit?: number) =>
      actions.createFilter(notion, filterName, params, limit),
    [`loadMore${upper}`]: OCQueryActionsCreator.createLoadMore(filterName),
    [`loadAll${upper}`]: OCQueryActionsCreator.createLoadAll(filterName),
    [`mergeMore${upper}`]: (secondaryParams: FilterParams) => actions.mergeMore(filterName, secondaryParams),
  };
  return <Props extends FilterBinding<Name>>(Component: ComponentType<Props>) =>
    connect(read, mapActions)(Component as never) as unknown as FunctionComponent<
      Omit<Props, keyof FilterBinding<Name>>
    >;
}
