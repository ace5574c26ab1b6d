import { type DefinitionNode, Kind, type OperationDefinitionNode, print, visit } from 'graphql';
import { readDocuments } from '../scripts/codegen/readDocuments';

let loaded: DefinitionNode[] | undefined;
function definitions(): DefinitionNode[] {
  loaded ??= readDocuments('src').flatMap(({ document }) => document.definitions);
  return loaded;
}

/** Every operation in the app's documents. */
export const operationsOfTheApp = (): OperationDefinitionNode[] =>
  definitions().filter((node) => node.kind === Kind.OPERATION_DEFINITION);

/** The text of an operation with all fragments that it uses, directly or through other fragments. */
export function textOf(operation: OperationDefinitionNode): string {
  const used = new Set<string>();
  const collect = (node: DefinitionNode) =>
    visit(node, {
      FragmentSpread({ name }) {
        if (used.has(name.value)) return;
        used.add(name.value);
        const fragment = definitions().find((d) => d.kind === Kind.FRAGMENT_DEFINITION && d.name.value === name.value);
        if (fragment) collect(fragment);
      },
    });
  collect(operation);
  const fragments = definitions().filter((d) => d.kind === Kind.FRAGMENT_DEFINITION && used.has(d.name.value));
  return [operation, ...fragments].map(print).join('\n');
}
