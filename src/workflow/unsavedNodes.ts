import type { CanvasObject } from './canvasObjects';
import { isComponent } from './components';
import type { Schema } from './schema';
import { isWithin } from './tree';
import type { Key, MutationCall, SaveMutation } from './types';

/** The nodes that the user can change through a component, or through the sheet that an action opens. */
function* editableNodes(record: CanvasObject): Generator<Key> {
  if (record.edits) yield* record.edits as Key[];
  const { node, isNotGraphType, disabled } = record;
  if (isComponent(record) && node && !isNotGraphType && !disabled) yield node as Key;
}

/** Why a save does not send a node of its record; null if it does. */
function whyNotSent({ name, rootNode, nodesToPick }: SaveMutation, node: Key, schema: Schema): string | null {
  const place = node.slice(rootNode.length + 1);
  if (nodesToPick && !nodesToPick.flat().some((picked) => isWithin(place, picked))) {
    return `"${name}" has to pick it`;
  }
  // A name that is no mutation is a key, whose value the canvas sets at run time. Nothing can be checked then.
  const { type, lacks } = schema.hasMutation(name) ? schema.followSent(name, place) : { type: name };
  return lacks === undefined ? null : `the schema needs a field "${lacks}" in ${type}`;
}

/** Problems with inputs of a canvas that none of its saves sends: what the user enters there would be lost silently. */
export function unsavedNodes(records: CanvasObject[], schema: Schema): string[] {
  const saves = records.flatMap(({ actionType, mutations }) =>
    actionType === 'SaveAction' ? (mutations as SaveMutation[]) : [],
  );
  const calls = records.flatMap(({ actionType, mutations }) =>
    actionType === 'RunMutation' ? [mutations as MutationCall | MutationCall[]].flat() : [],
  );
  const isArgument = (node: Key) => calls.some((call) => call.arguments?.some(([key]) => isWithin(node, key)));
  return records
    .flatMap((record) => [...editableNodes(record)])
    .flatMap((node) => {
      const sending = saves.filter(({ rootNode }) => isWithin(node, rootNode));
      const reasons = sending.map((save) => whyNotSent(save, node, schema));
      if (reasons.includes(null) || isArgument(node)) return [];
      return `what is entered into "${node}" is lost: ${reasons[0] ?? 'a save has to send it'}`;
    });
}
