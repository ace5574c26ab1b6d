/** What one run has measured; each name ends with its unit, as "first words ms". */
export type Figures = Readonly<Record<string, number>>;

/** Runs of the cases to compare, taken in turn. The first case is the measure for the others. */
export type Cases = Readonly<Record<string, readonly Figures[]>>;

function middle(runs: readonly Figures[], name: string): number {
  const values = runs.map((run) => run[name] ?? 0).sort((a, b) => a - b);
  return values[values.length >> 1] ?? 0;
}

/** Prints the middle of the runs of each case, and how many times the first case's that is. */
export function printRatios(title: string, cases: Cases): void {
  const all = Object.entries(cases);
  const base = all[0]?.[1] ?? [];
  const width = Math.max(...all.map(([name]) => name.length));
  const lines = all.map(([name, runs]) => {
    const cells = Object.keys(base[0] ?? {}).map((figure) => {
      const [, label, unit] = /^(.*) (\S+)$/.exec(figure) ?? [];
      const value = middle(runs, figure);
      const ratio = (value / middle(base, figure)).toFixed(2);
      return `${label} ${value.toFixed(0).padStart(5)} ${unit} (${ratio}×)`;
    });
    return `  ${name.padEnd(width)}  ${cells.join('   ')}`;
  });
  console.log([title, ...lines].join('\n'));
}

/**
 * Measures each case once, then each once more in the other order: whatever else the machine does, and what a case
 * leaves warm for the next one, falls on all of them.
 */
export async function inTurn<Name extends string>(
  runs: number,
  names: readonly Name[],
  measure: (name: Name) => Promise<Figures>,
): Promise<Record<Name, Figures[]>> {
  const cases = Object.fromEntries(names.map((name) => [name, [] as Figures[]])) as Record<Name, Figures[]>;
  for (let run = 0; run < runs; run++) {
    for (const name of run % 2 ? names.toReversed() : names) cases[name].push(await measure(name));
  }
  return cases;
}
