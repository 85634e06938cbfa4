import type { CreateFeature } from '../backend.ts';

const tagFilter = (clusterId: string, filterTitle: string) => ({ template: 'BattleFilterDocTagTemplate', data: { clusterId, labels: { filterTitle } } });

/** By kind of object and of description. */
const DESCRIPTIONS: Record<string, Record<string, unknown>> = {
  User: {
    filter: [tagFilter('1', 'filter_role'), tagFilter('2', 'filter_country'), tagFilter('3', 'filter_city'), tagFilter('5', 'filter_product_line')],
  },
};

/** Descriptions of how objects are filtered, made and shown. */
export const objectCore: CreateFeature = () => ({
  resolvers: {
    Query: {
      mock(_root, { notion, type }: { notion: string; type: string }) {
        const description = DESCRIPTIONS[notion]?.[type];
        return description ? JSON.stringify(description) : '';
      },
    },
  },
});
