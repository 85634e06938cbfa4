import type { CreateFeature } from '../backend.ts';
import { localize, type Text } from '../localize.ts';
import { readContent } from '../world/library/content.ts';
import { CLUSTERS } from '../world/tags.ts';
import { languageOf } from './people.ts';

type EventType = {
  type: string;
  title: Text;
  color: string;
  order: number;
  parent?: string;
  hasIntermediateDots: boolean;
  selected: boolean;
};

type Clusters = Record<string, string>;

/** The filters of the user list, such as "Country". Maps each tag cluster to the text key of the filter's title. */
const PEOPLE: Clusters = {
  [CLUSTERS.role]: 'filter_role',
  [CLUSTERS.country]: 'filter_country',
  [CLUSTERS.city]: 'filter_city',
  [CLUSTERS.productLine]: 'filter_product_line',
};
const SUBJECTS: Clusters = { [CLUSTERS.productLine]: 'filter_product_line', [CLUSTERS.interest]: 'filter_interest' };

const byTags = (clusters: Clusters) =>
  Object.entries(clusters).map(([clusterId, filterTitle]) => ({
    template: 'BattleFilterDocTagTemplate',
    data: { clusterId, labels: { filterTitle } },
  }));

/** The tag of a master copy: the original document from which versions for single countries are made. */
const MASTER_COPY_TAG_ID = '1114';

/** All filters for documents and drafts. A list in the app shows only the filters that it supports. */
const documentFilter = [
  {
    template: 'DocumentFilterCustomTemplate',
    data: { placeholders: ['filter_version'] },
    criterias: [
      { name: 'market', value: { workflows: ['DRAFT'], excludeTagIds: [MASTER_COPY_TAG_ID] } },
      { name: 'master', value: { workflows: ['DRAFT'], tagIds: [MASTER_COPY_TAG_ID] } },
    ],
  },
  {
    template: 'DocumentFilterTypeTemplate',
    data: {
      placeholders: ['filter_document_type'],
      types: ['lesson', 'insight', 'battle', 'poll', 'card', 'question', 'pdf'],
    },
  },
  { template: 'DocumentFilterLangTemplate', data: { placeholders: ['filter_language'], langs: ['en', 'fr'] } },
  ...Object.entries({ [CLUSTERS.country]: 'filter_country', ...SUBJECTS }).map(([clusterId, title]) => ({
    template: 'DocumentFilterTagTemplate',
    data: { placeholders: [title], clusterId },
  })),
];

const byOpponent = {
  template: 'BattleFilterUsersTemplate',
  data: {
    labels: [{ value: 'filter_opponent' }, { value: 'filter_opponent_title' }],
    criterias: [{ name: 'userType', value: 'userIds' }],
  },
};

/** Describes the event types for the calendar and its filter. Some types are selected in the filter by default. */
function describeEvents(url: string) {
  const all = readContent<EventType>('world/event-types.json', url);
  return {
    types: Object.fromEntries(all.map(({ type, title: _title, selected: _selected, ...rest }) => [type, rest])),
    defaultSelectedTypes: Object.fromEntries(all.map(({ type, selected }) => [type, selected])),
    filters: all.map(({ type, title, parent }) => ({ type, title, parent })),
  };
}

/** The descriptions from which the app builds its filters and forms, by object type and purpose. */
const describe = (url: string): Record<string, Record<string, unknown>> => ({
  User: { filter: byTags(PEOPLE), background: [{ data: `${url}/static/pictures/directory.svg` }] },
  Doc: { filter: documentFilter },
  BattleInstance: { filter: [...byTags(SUBJECTS), byOpponent] },
  Event: {
    filter: byTags(SUBJECTS),
    types: describeEvents(url),
    create: { form: { template: 'CreateEventTemplate' } },
  },
});

/** Resolves the `mock` query. Despite the name, it returns real settings: the app's filters and forms. */
export const objectCore: CreateFeature = ({ url }) => {
  const descriptions = describe(url);
  return {
    resolvers: {
      Query: {
        mock(_root, { notion, type }: { notion: string; type: string }, { user }) {
          const description = descriptions[notion]?.[type];
          return description ? JSON.stringify(localize(description, languageOf(user))) : '';
        },
      },
    },
  };
};
