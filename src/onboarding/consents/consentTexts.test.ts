import { expect, it } from 'vitest';
import { consentNamedIn } from './consentPairs';
import { htmlBlocks } from './htmlBlocks';

const lines = (html: string) => htmlBlocks(html).map((runs) => runs.map(({ text }) => text).join(''));

it('reads the words of a text and nothing else of it', () => {
  const html = `<style>p { color: red }</style>
    <h2>Terms &amp;\n  Conditions</h2><p> </p><br><br>
    <ol><li><p>One <b>big</b> rule</p><li>Another<ul><li>of two</ul></ol>
    <script>alert("<p>no</p>")</script><img src=x onerror=alert(1)><p>See <a href="https://a.in/x">here</a>.`;
  expect(lines(html)).toEqual(['Terms & Conditions', '1. One big rule', '2. Another', '• of two', 'See here.']);
  const runs = htmlBlocks(html).flat();
  expect(runs.filter(({ isBold }) => isBold).map(({ text }) => text)).toEqual(['Terms & Conditions', 'big']);
  expect(runs.find(({ address }) => address)).toMatchObject({ text: 'here', address: 'https://a.in/x' });
});

it.each([
  ['https://a.in/privacy_policy', 'Privacy_Policy', 'Terms_And_Conditions'],
  ['https://a.in/privacy_policy_itr', 'Privacy_Policy_ITR', 'Terms_And_Conditions_ITR'],
  ['https://a.in/terms_and_conditions_eri?x=1', 'Terms_And_Conditions_ERI', 'Terms_And_Conditions_ERI'],
])('finds the document that %s names', (address, type, tncType) => {
  expect(consentNamedIn(address)).toMatchObject({ type, pair: { tncType } });
});

it('takes any other address for a page outside the app', () => {
  expect(consentNamedIn('https://a.in/rules')).toBeUndefined();
});
