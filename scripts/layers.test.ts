import { expect, it } from 'vitest';
import { sources, wrongImports } from './layers';

it('finds imports that break the order, also in folders that are not listed', () => {
  const found = wrongImports([
    ['brandnew/Screen.tsx', `import { Stack } from '@/shell/Stack';\nimport { Card } from '@/ui/kit';`],
    ['brandnew/parts/Row.tsx', `import { x } from '../../shell/x';\nimport { y } from '../rules';`],
    ['app/openers.ts', `const open = () => import('@/brandnew/Screen');`],
    ['brandnew/other.ts', `import { z } from '@/funds/page/z';`],
    ['invest/Screen.tsx', `import { Card } from '@/funds/Card';`],
  ]);
  expect(found).toEqual([
    'brandnew/Screen.tsx imports shell',
    'brandnew/parts/Row.tsx imports shell',
    'app/openers.ts imports brandnew',
    'invest/Screen.tsx imports funds',
  ]);
});

it('finds none in the app', () => {
  expect(wrongImports(sources())).toEqual([]);
});
