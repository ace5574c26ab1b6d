import { mkdirSync, mkdtempSync, readFileSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, it } from 'vitest';
import { spreadShared } from './spreadShared';

const module = (id: number, needs: string, code = '') => `__d(function(g,r,i,a,m,e,d){${code}},${id},${needs});`;
const END = '//# sourceMappingURL=x.js.map\n';

it('copies shared modules to the screens that need them, and keeps those of the start', () => {
  const build = mkdtempSync(join(tmpdir(), 'build-'));
  const folder = join(build, '_expo/static/js/web');
  mkdirSync(folder, { recursive: true });
  const shared = {
    chart: module(10, '[11]', 'f(5,12,{a:1})'),
    scale: module(11, '[]', 'const t=`\n  two lines`'),
    form: module(12, '[1]'),
    gate: module(13, '[]'),
    later: module(14, '[]'),
  };
  const files = {
    'index-1.js': `${module(1, '{0:13,1:14,2:20,paths:{20:"/fund.js",14:"/later.js"}}')}\n__r(1);\n`,
    'fund-1.js': `${module(20, '[1,10]')}\n${END}`,
    'bank-1.js': `${module(21, '[10,12]')}\n${END}`,
    '__common-1.js': `${Object.values(shared).join('\n')}\n${END}`,
    '__common-1.js.map': JSON.stringify({ sources: Object.keys(shared) }),
  };
  for (const [name, text] of Object.entries(files)) writeFileSync(join(folder, name), text);
  writeFileSync(join(build, 'index.html'), '<script src="/_expo/static/js/web/index-1.js">');

  spreadShared(build);

  const read = (name: string) => readFileSync(join(folder, name), 'utf8');
  expect(read('fund-1.js')).toBe(`${module(20, '[1,10]')}\n${shared.chart}\n${shared.scale}\n${END}`);
  expect(read('bank-1.js')).toBe(`${module(21, '[10,12]')}\n${shared.chart}\n${shared.scale}\n${shared.form}\n${END}`);
  expect(read('index-1.js')).toBe(files['index-1.js']);
  expect(read('__common-1.js')).toBe(shared.gate);
  expect(JSON.parse(read('__common-1.js.map')).sources).toEqual(['gate']);
});
