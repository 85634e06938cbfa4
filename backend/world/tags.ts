import { inEveryLanguage, type Text } from '../localize.ts';
import { type FolderRecord, readContent } from './library/content.ts';
import { COUNTRIES } from './places.ts';
import { fold } from './search.ts';

export type Tag = {
  tagId: string;
  title: Text;
  pic: string;
  cluster: Cluster;
  parent?: Tag;
  children: Tag[];
  /** A reserved tag can be chosen only after an invite code has unlocked it. */
  isReserved: boolean;
};
/** A tag cluster, such as all countries. `deepness`: 1 for countries, 2 for cities, 3 for shops, 0 for all others. */
export type Cluster = { clusterId: string; name: string; groupId: string; deepness: number; tags: Tag[] };

/** Ids of tag clusters. Each cluster contains tags of one kind, such as all countries. The app uses the same ids. */
export const CLUSTERS = {
  role: '1',
  country: '2',
  city: '3',
  shop: '4',
  productLine: '5',
  interest: '6',
  startingRole: '7',
} as const;
/** The tag clusters for topics. Documents have such tags, and users choose those that interest them. */
export const SUBJECTS: readonly string[] = [CLUSTERS.productLine, CLUSTERS.interest];

/** The ids of the four groups of tags: job role, location, interests and file library. */
const [WORK_GROUP, PLACE_GROUP, INTEREST_GROUP, LIBRARY_GROUP] = ['1', '2', '3', '4'];

const regionNames = {
  en: new Intl.DisplayNames('en', { type: 'region' }),
  fr: new Intl.DisplayNames('fr', { type: 'region' }),
};

/** Stores all tags. Their ids must stay stable, because the app and the onboarding steps hard-code some of them. */
export class Tags {
  readonly clusters = new Map<string, Cluster>();
  readonly byId = new Map<string, Tag>();
  private readonly byTitle = new Map<string, Tag>();
  private readonly folders = new Map<string, Tag>();
  private readonly url: string;

  constructor(url: string) {
    this.url = url;
    this.addRoles();
    this.addPlaces();
    this.addInterests();
    this.addRights();
    this.addLibraryTags();
  }

  /** Finds a tag by its English title, or throws. */
  named(title: string): Tag {
    const tag = this.byTitle.get(title);
    if (!tag) throw new Error(`There is no tag "${title}"`);
    return tag;
  }

  /** Returns the tag that marks a file as belonging to this library folder. Undefined for a folder without a title. */
  ofFolder = (key: string) => this.folders.get(key);

  /** Returns the topic tag with this title. If there is none in any language, creates a user-defined tag. */
  createCustom(title: string): Tag {
    const wanted = title.trim();
    const own = this.clusters.get(OWN_SUBJECTS_CLUSTER_ID)!;
    const known = [...SUBJECTS, OWN_SUBJECTS_CLUSTER_ID].flatMap((clusterId) => this.clusters.get(clusterId)!.tags);
    const isSame = (text: string) => fold(text) === fold(wanted);
    return (
      known.find((tag) => isSame(tag.title.en) || isSame(tag.title.fr)) ??
      this.add(own, 5001 + own.tags.length, inEveryLanguage(wanted))
    );
  }

  private cluster(clusterId: string, name: string, groupId: string, deepness = 0): Cluster {
    const cluster = { clusterId, name, groupId, deepness, tags: [] };
    this.clusters.set(clusterId, cluster);
    return cluster;
  }

  private add(
    cluster: Cluster,
    tagId: number,
    title: Text,
    options: { parent?: Tag; isReserved?: boolean; pic?: string } = {},
  ): Tag {
    const { parent, isReserved = false, pic = '' } = options;
    const tag: Tag = { tagId: String(tagId), title, pic, cluster, parent, children: [], isReserved };
    cluster.tags.push(tag);
    parent?.children.push(tag);
    this.byId.set(tag.tagId, tag);
    if (!this.byTitle.has(title.en)) this.byTitle.set(title.en, tag);
    return tag;
  }

  private addRoles() {
    const roles = this.cluster(CLUSTERS.role, 'Role', WORK_GROUP!);
    this.add(roles, 17, { en: 'Beauty adviser', fr: 'Conseil beauté' });
    this.add(roles, 15, { en: 'Counter manager', fr: 'Responsable de comptoir' });
    this.add(roles, 20, { en: 'Pharmacy adviser', fr: 'Conseil en pharmacie' });
    this.add(roles, 22, { en: 'Head office', fr: 'Siège' });
    this.add(roles, 21, { en: 'Product expert', fr: 'Expertise produit' }, { isReserved: true });
    this.add(roles, 9, { en: 'Trainer', fr: 'Formation' }, { isReserved: true });
    this.add(roles, 8, { en: 'Administrator', fr: 'Administration' }, { isReserved: true });
    this.add(roles, 7, { en: 'Developer', fr: 'Développement' }, { isReserved: true });
  }

  private addPlaces() {
    const [countries, cities, shops] = [
      this.cluster(CLUSTERS.country, 'Country', PLACE_GROUP!, 1),
      this.cluster(CLUSTERS.city, 'City', PLACE_GROUP!, 2),
      this.cluster(CLUSTERS.shop, 'Point of sale', PLACE_GROUP!, 3),
    ];
    for (const [region, country] of Object.entries(COUNTRIES)) {
      const title = { en: regionNames.en.of(region)!, fr: regionNames.fr.of(region)! };
      const countryTag = this.add(countries, 101 + countries.tags.length, title);
      for (const [city, quarters] of Object.entries(country.cities)) {
        const cityTag = this.add(cities, 201 + cities.tags.length, inEveryLanguage(city), { parent: countryTag });
        for (const quarter of quarters)
          this.add(shops, 401 + shops.tags.length, inEveryLanguage(`Lumacrest ${quarter}`), { parent: cityTag });
      }
    }
  }

  private addInterests() {
    const lines = this.cluster(CLUSTERS.productLine, 'Product line', INTEREST_GROUP!);
    const products: Record<string, Text> = {
      jar: { en: 'Face care', fr: 'Soin du visage' },
      compact: { en: 'Complexion', fr: 'Teint' },
      lipstick: { en: 'Lips', fr: 'Lèvres' },
      brush: { en: 'Eyes', fr: 'Yeux' },
      flask: { en: 'Perfume', fr: 'Parfum' },
      tube: { en: 'Sun care', fr: 'Solaire' },
      serum: { en: 'Hair', fr: 'Cheveux' },
      pump: { en: 'Body', fr: 'Corps' },
      soap: { en: 'For men', fr: 'Homme' },
    };
    for (const [product, title] of Object.entries(products))
      this.add(lines, 301 + lines.tags.length, title, { pic: `${this.url}/media/products/${product}.svg` });

    const interests = this.cluster(CLUSTERS.interest, 'Interest', INTEREST_GROUP!);
    const subjects: Text[] = [
      { en: 'Sensitive skin', fr: 'Peaux sensibles' },
      { en: 'Ageing well', fr: 'Bien vieillir' },
      { en: 'Ingredients', fr: 'Ingrédients' },
      { en: 'Make-up looks', fr: 'Idées maquillage' },
      { en: 'Gift ideas', fr: 'Idées cadeaux' },
      { en: 'Window dressing', fr: 'Étalage' },
      { en: 'Selling well', fr: 'Bien vendre' },
      { en: 'Refills and recycling', fr: 'Recharges et recyclage' },
      { en: 'New launches', fr: 'Nouveautés' },
      { en: 'Customer stories', fr: 'Histoires de clients' },
      { en: 'Team life', fr: 'Vie d’équipe' },
      { en: 'Skin diagnosis', fr: 'Diagnostic de peau' },
    ];
    for (const title of subjects) this.add(interests, 321 + interests.tags.length, title);

    const privacy = this.cluster('9', 'Privacy', INTEREST_GROUP!);
    this.add(privacy, Number(DENY_TRACKING), { en: 'No usage statistics', fr: 'Sans statistiques d’usage' });
  }

  private addRights() {
    // An invite code has a "starting role" tag, e.g. "Trainer". Its user gets the role tag with the same title instead.
    const startingRoles = this.cluster(CLUSTERS.startingRole, 'Starting role', WORK_GROUP!);
    for (const [index, roleId] of ['17', '15', '20', '22', '21', '9'].entries()) {
      this.add(startingRoles, 701 + index, this.byId.get(roleId)!.title, { isReserved: true });
    }
    const rights = this.cluster('8', 'Extra right', WORK_GROUP!);
    this.add(
      rights,
      Number(SEVERAL_COUNTRIES),
      { en: 'Several countries', fr: 'Plusieurs pays' },
      { isReserved: true },
    );
  }

  private addLibraryTags() {
    const brands = this.cluster('18', 'Brand', LIBRARY_GROUP!);
    this.add(brands, 1801, inEveryLanguage('Lumacrest'));
    this.add(brands, 1802, { en: 'Lumacrest training', fr: 'Formation Lumacrest' });

    const folders = this.cluster('19', 'Library folder', LIBRARY_GROUP!);
    for (const { key, title } of readContent<FolderRecord>('world/library-folders.json', this.url))
      if (title) this.folders.set(key, this.add(folders, 1901 + folders.tags.length, title));

    this.cluster(OWN_SUBJECTS_CLUSTER_ID, 'Own subject', LIBRARY_GROUP!);

    const versions = this.cluster('20', 'Version', LIBRARY_GROUP!);
    this.add(versions, 1114, { en: 'Master copy', fr: 'Version de référence' });
  }
}

/** The id of the tag cluster for topics that users add to their own questions and answers. */
export const OWN_SUBJECTS_CLUSTER_ID = '21';

/** The tag that lets a user see the lessons of other countries. */
export const SEVERAL_COUNTRIES = '95';

/** The tag of users who have opted out of usage tracking. */
export const DENY_TRACKING = '900';
