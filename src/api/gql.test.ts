import { print } from 'graphql';
import { expect, it } from 'vitest';
import { gql } from './gql';

const Value = gql`fragment Value on Fund { nav }`;
const Name = gql`fragment Name on Fund { name ...Value } ${Value}`;

it('sends each fragment once, however many ask for it', () => {
  const document = gql`query fund { fund { ...Name ...Value } } ${Name} ${Value}`;
  expect(document.definitions).toHaveLength(3);
  expect(print(document).match(/fragment Value/g)).toHaveLength(1);
});
