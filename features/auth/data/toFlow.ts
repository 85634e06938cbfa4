import { isRecord } from '@/src/core/objects';
import type { OnboardingFlow, OnboardingStep } from './onboarding';

type Fields = Record<string, unknown>;
const toRecord = (value: unknown): Fields => (isRecord(value) ? value : {});

function toStep(served: Fields): OnboardingStep {
  const metas = toRecord(served.metas);
  return {
    template: String(served.template),
    progress: Number(served.progress) || 0,
    datas: toRecord(served.datas),
    // Convert `clusterId` to a string, so that it can be compared with the `clusterId` of tags.
    metas: metas.clusterId === undefined ? metas : { ...metas, clusterId: String(metas.clusterId) },
    routes: toRecord(served.routes) as OnboardingStep['routes'],
  };
}

/** Parses the server's onboarding steps. Undefined if the server does not name the first step. */
export function toFlow(document: unknown): OnboardingFlow | undefined {
  const entries = Object.entries(toRecord(document)).flatMap(([name, entry]): [string, OnboardingStep | string][] => {
    if (typeof entry === 'string') return [[name, entry]];
    return isRecord(entry) ? [[name, toStep(entry)]] : [];
  });
  const flow = Object.fromEntries(entries);
  return typeof flow.start === 'string' && typeof flow.startLogged === 'string' ? flow : undefined;
}
