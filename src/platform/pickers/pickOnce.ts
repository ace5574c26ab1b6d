/** By then the phone's own picker is on view, and no second press can reach the button below it. */
const OPENS_WITHIN_MS = 3000;

/**
 * One picker for all presses that come before it is on view: a second one would cost the user the file that they pick
 * in the first. Whoever pressed last gets it, and nobody else hears of it.
 */
export function pickOnce<File, Asked extends unknown[]>(open: (...asked: Asked) => Promise<File>) {
  let opening: { work: Promise<File>; at: number; receiver?: (file: File) => void } | undefined;
  return (...asked: Asked): Promise<File> =>
    new Promise((resolve, reject) => {
      if (!opening || Date.now() - opening.at > OPENS_WITHIN_MS) opening = { work: open(...asked), at: Date.now() };
      const current = opening;
      current.receiver = resolve;
      const ifLatest =
        <Outcome>(step: (outcome: Outcome) => void) =>
        (outcome: Outcome) => {
          if (current.receiver !== resolve) return;
          if (opening === current) opening = undefined;
          step(outcome);
        };
      current.work.then(ifLatest(resolve), ifLatest(reject));
    });
}
