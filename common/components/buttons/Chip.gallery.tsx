import { Chip } from './Chip';

const TYPES = [{ title: 'Training' }, { title: 'Perfume' }, { title: 'Paris' }];

export const states = {
  One: () => <Chip tags={TYPES} />,
  Several: () => <Chip tags={TYPES} maxTags={3} space={{ marginRight: 10 }} />,
  'More than fit': () => (
    <Chip tags={[{ title: 'Training' }, { title: 'Everything about the new perfumes' }]} maxTags={3} />
  ),
  'Own colours': () => (
    <Chip
      tags={TYPES}
      background={{ backgroundColor: 'rgb(214, 245, 227)' }}
      styleLabel={{ color: 'rgb(10, 104, 60)' }}
    />
  ),
};
