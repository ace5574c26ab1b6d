import { DISTURBANCES } from './disturbances';
import { type AnyFlow, DISTURBANCE_NAMES, type DisturbanceName } from './flow';

export interface Case {
  flow: AnyFlow;
  disturbance: DisturbanceName;
  /** Which request of the flow is affected. */
  operation: string;
}

/** The field that this disturbance needs in the flow's row, unless the row says why it can't occur. */
function missingField(flow: AnyFlow, disturbance: DisturbanceName): string | undefined {
  if (disturbance === 'held: cancel' && !flow.cancel) return 'cancel';
  if (disturbance === 'held: change' && !flow.change) return 'change';
  return undefined;
}

function casesOf(flow: AnyFlow, disturbance: DisturbanceName): Case[] {
  if (flow.never?.[disturbance]) return [];
  const missing = missingField(flow, disturbance);
  if (missing) throw new Error(`"${flow.name}" needs "${missing}", or a reason under "never" for "${disturbance}".`);
  const { strikes } = DISTURBANCES[disturbance];
  const struck = strikes === 'each' ? flow.sends : [strikes === 'first' ? flow.sends[0] : flow.sends.at(-1)!];
  return struck.map((operation) => ({ flow, disturbance, operation }));
}

const has = (name: string, word: string) => name.toLowerCase().includes(word.toLowerCase());

/** All cases whose flow and disturbance contain these words; without words, all there are. */
export function casesFor(flows: AnyFlow[], [flowWord = '', disturbanceWord = '']: string[]): Case[] {
  return flows
    .filter(({ name }) => has(name, flowWord))
    .flatMap((flow) =>
      DISTURBANCE_NAMES.filter((name) => has(name, disturbanceWord)).flatMap((name) => casesOf(flow, name)),
    );
}

/** Each flow and each disturbance at least once, spread over both tables. */
export function sampleCases(flows: AnyFlow[]): Case[] {
  const plays = Math.max(flows.length, DISTURBANCE_NAMES.length);
  return Array.from({ length: plays }, (_, place) => {
    const flow = flows[place % flows.length]!;
    for (let shift = 0; shift < DISTURBANCE_NAMES.length; shift += 1) {
      const [found] = casesOf(flow, DISTURBANCE_NAMES[(place + shift) % DISTURBANCE_NAMES.length]!);
      if (found) return found;
    }
    throw new Error(`Nothing can disturb "${flow.name}".`);
  });
}
