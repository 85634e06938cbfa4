import { isRecord } from '@/src/core/objects';
import { parseJson } from '@/src/core/parseJson';
import type { ProfileTemplateEntry } from './sectionProps';

/** Parses the server's profile layout: the profile's sections and, if it has any, its tabs. */
export function readLayout(text?: string): readonly LayoutEntry[] {
  const entries = parseJson<unknown>(text, []);
  return Array.isArray(entries) ? entries.filter((entry): entry is LayoutEntry => isRecord(entry)) : [];
}

type LayoutEntry = Partial<ProfileTemplateEntry>;
const isSection = (entry: LayoutEntry): entry is ProfileTemplateEntry => typeof entry.template === 'string';

export type SectionGroup = { group: string; isBox: boolean; templates: readonly ProfileTemplateEntry[] };

const NO_GROUP = 'no-group';

/** Puts profile sections with the same `group` together. A section without a `group` stays on its own. */
export function groupSections(entries: readonly LayoutEntry[]): readonly SectionGroup[] {
  const groups: (SectionGroup & { templates: ProfileTemplateEntry[] })[] = [];
  for (const entry of entries.filter(isSection)) {
    const known = entry.group && groups.find(({ group }) => group === entry.group);
    if (known) known.templates.push(entry);
    else groups.push({ group: entry.group || NO_GROUP, isBox: Boolean(entry.group), templates: [entry] });
  }
  return groups;
}
