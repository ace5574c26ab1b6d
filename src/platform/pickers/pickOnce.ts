/** After this time the phone's picker is visible, and the user cannot press the button below it again. */
const OPENS_WITHIN_MS = 3000;

/**
 * Opens one picker for all presses before it is visible: a second picker would lose the file that the user picks in the
 * first. Only the last caller gets the file; the promises of the others never settle.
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
