/** Results of one run. Each name ends with its unit, as "first words ms". */
export type Figures = Readonly<Record<string, number>>;

/** The runs of each case. Ratios are relative to the first case. */
export type Cases = Readonly<Record<string, readonly Figures[]>>;

function median(runs: readonly Figures[], name: string): number {
  const values = runs.map((run) => run[name] ?? 0).sort((a, b) => a - b);
  return values[values.length >> 1] ?? 0;
}

/** Prints the median of each case, and its ratio to the first case. */
export function printRatios(title: string, cases: Cases): void {
  const all = Object.entries(cases);
  const base = all[0]?.[1] ?? [];
  const width = Math.max(...all.map(([name]) => name.length));
  const lines = all.map(([name, runs]) => {
    const cells = Object.keys(base[0] ?? {}).map((figure) => {
      const [, label, unit] = /^(.*) (\S+)$/.exec(figure) ?? [];
      const value = median(runs, figure);
      const ratio = (value / median(base, figure)).toFixed(2);
      return `${label} ${value.toFixed(0).padStart(5)} ${unit} (${ratio}×)`;
    });
    return `  ${name.padEnd(width)}  ${cells.join('   ')}`;
  });
  console.log([title, ...lines].join('\n'));
}

/**
 * Measures the cases alternately, every second time in reverse order. The load of the machine, and caches that one case
 * fills for the next, then affect all cases alike.
 */
export async function alternate<Name extends string>(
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
