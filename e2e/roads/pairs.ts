import { DISTURBANCES } from './disturbances';
import { type AnyRoad, DISTURBANCE_NAMES, type DisturbanceName } from './road';

export interface Pair {
  road: AnyRoad;
  disturbance: DisturbanceName;
  /** Which of the road's requests is struck. */
  operation: string;
}

/** What a disturbance needs of a road's row, where the row gives no reason for its absence. */
function missingIn(road: AnyRoad, disturbance: DisturbanceName): string | undefined {
  if (disturbance === 'held: cancel' && !road.cancel) return 'cancel';
  if (disturbance === 'held: change' && !road.change) return 'change';
  return undefined;
}

function pairsOf(road: AnyRoad, disturbance: DisturbanceName): Pair[] {
  if (road.never?.[disturbance]) return [];
  const missing = missingIn(road, disturbance);
  if (missing) throw new Error(`"${road.name}" needs "${missing}", or a reason under "never" for "${disturbance}".`);
  const { strikes } = DISTURBANCES[disturbance];
  const struck = strikes === 'each' ? road.sends : [strikes === 'first' ? road.sends[0] : road.sends.at(-1)!];
  return struck.map((operation) => ({ road, disturbance, operation }));
}

const has = (name: string, word: string) => name.toLowerCase().includes(word.toLowerCase());

/** All pairs of the roads and disturbances whose names contain these words; none means all. */
export function pairsFor(roads: AnyRoad[], [roadWord = '', disturbanceWord = '']: string[]): Pair[] {
  return roads
    .filter(({ name }) => has(name, roadWord))
    .flatMap((road) =>
      DISTURBANCE_NAMES.filter((name) => has(name, disturbanceWord)).flatMap((name) => pairsOf(road, name)),
    );
}

/** Each road once and each disturbance once, dealt out by their places in the tables. */
export function dealtOut(roads: AnyRoad[]): Pair[] {
  const plays = Math.max(roads.length, DISTURBANCE_NAMES.length);
  return Array.from({ length: plays }, (_, place) => {
    const road = roads[place % roads.length]!;
    for (let shift = 0; shift < DISTURBANCE_NAMES.length; shift += 1) {
      const [pair] = pairsOf(road, DISTURBANCE_NAMES[(place + shift) % DISTURBANCE_NAMES.length]!);
      if (pair) return pair;
    }
    throw new Error(`Nothing can disturb "${road.name}".`);
  });
}
