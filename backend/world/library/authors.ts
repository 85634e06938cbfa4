import { seededRandom } from '../colleagues.ts';
import type { People, Person } from '../people.ts';
import { CLUSTERS } from '../tags.ts';
import { hashOf } from './content.ts';

/** Maps each team that writes demo content to a role (tag id). A user with this role is shown as the author. */
const TEAMS: Readonly<Record<string, string>> = {
  'The trainer team': '9',
  'The product team': '21',
  'The window team': '15',
  'Head office': '22',
};
const [TEAM_SIZE, GROUP_SIZE] = [5, 40];

/** Picks a demo user as the author of each piece of demo content. The same content key always gets the same user. */
export class Authors {
  private readonly byShop = new Map<string, Person[]>();
  private readonly byRole = new Map<string, Person[]>();
  private readonly everybody: readonly Person[];

  constructor(people: People) {
    this.everybody = [...people.all()];
    const add = (groups: Map<string, Person[]>, name: string, person: Person) => {
      const group = groups.get(name);
      if (!group) groups.set(name, [person]);
      else if (group.length < GROUP_SIZE) group.push(person);
    };
    for (const person of this.everybody) {
      if (person.profile.pointOfSales) add(this.byShop, person.profile.pointOfSales, person);
      for (const { tagId, cluster } of person.tags.values())
        if (cluster.clusterId === CLUSTERS.role) add(this.byRole, tagId, person);
    }
  }

  private pick = (from: readonly Person[], key: string, draw = 0) =>
    from[seededRandom(hashOf(key), draw, from.length)]!;

  /** Picks an author from a team or shop, given by its English name. The same `key` always gets the same author. */
  of(name: string, key: string): Person {
    const shop = this.byShop.get(name);
    return shop ? this.pick(shop, key) : this.ofRole(TEAMS[name] ?? '9', key);
  }

  ofRole = (tagId: string, key: string, draw = 0) => this.pick(this.byRole.get(tagId)!.slice(0, TEAM_SIZE), key, draw);

  anybody = (key: string, draw = 0) => this.pick(this.everybody, key, draw);
}
