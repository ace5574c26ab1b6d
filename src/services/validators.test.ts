import { expect, it } from 'vitest';
import { getFileExtension, isSvg } from './fileNames';
import * as v from './validators';

const cases: [test: (text: string) => boolean, accepted: string[], refused: string[]][] = [
  [
    v.checkEmailValidity,
    ['asha.rao@mail.in', 'äsha+1@a-b.example.com', '"asha rao"@mail.in', 'a@[10.0.0.999]'],
    [
      '',
      'a..b@mail.in',
      '.a@mail.in',
      'a.@mail.in',
      'a@mail',
      'a@mail.c0m',
      'a b@mail.in',
      'a@mail.in\n',
      'a@b@mail.in',
    ],
  ],
  [v.checkIfOnlyAlphabets, ['A', 'Asha Rao'], ['', 'Asha  Rao', ' Asha', 'Asha ', 'Asha2', 'A. Rao', 'Äsha']],
  [v.checkIfAlphaNumeric, ['a1', '1A'], ['', 'abc', '123', 'a 1', 'a-1']],
  [v.checkPAN, ['ABCPE1234F', 'abcpe1234f'], ['ABCPE1234', 'ABCPE1234FG', 'ABC1E1234F']],
  [v.checkPassport, ['A1234567', 'A1234567 and more'], ['A123456', '11234567', ' A1234567']],
  [v.checkIfNumeric, ['', '560001'], ['56 001', '-1', '1.5']],
  [v.checkVpaId, ['asha.rao-1@okbank'], ['a@okbank', 'asha_rao@okbank', 'asha@ok1', 'asha@o', 'asha']],
  [v.checkIfAlphabetsAndNumbers, ['', 'AB_1.2-3'], ['1 2', '12/3', 'é']],
  [isSvg, ['https://a.in/logo.SVG?v=2', 'logo.svg#top'], ['logo.png', 'svg.png']],
];

it.each(cases)('%o', (test, accepted, refused) => {
  expect(accepted.filter((text) => !test(text))).toEqual([]);
  expect(refused.filter(test)).toEqual([]);
});

it.each([
  ['dir.v1/photo.JPG', 'jpg'],
  ['photo.', ''],
  ['a.png?v=1.2', '2'],
  ['README', 'readme'],
])('takes the extension of %s', (address, extension) => {
  expect(getFileExtension(address)).toBe(extension);
});
