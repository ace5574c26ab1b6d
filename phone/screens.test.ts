import { setTimeout as sleep } from 'node:timers/promises';
import { expect, it } from 'vitest';
import { arrangeScreens, INVESTOR } from '../e2e/screens';
import { isTextField } from './keyboard';
import type { Phone } from './phone';
import { simulatedPhones } from './simulatedPhones';
import { textOf, type ViewNode } from './viewNode';
import { SCREEN, type Views } from './views';

const phones = simulatedPhones();

/** Why a user would not see or reach a text or control; empty if there is no reason. */
function problemOf(node: ViewNode, views: Views): string {
  const { props } = node;
  const { pageX: x, width, height } = views.frameOf(node);
  if (width < 1 || height < 1) return `has the size ${width.toFixed()} x ${height.toFixed()}`;
  // A field of that width is only for password managers.
  const isField = isTextField(node) && width > 1;
  if (isField && props.padding === undefined) return "has Android's padding, which cuts off the text";
  if (isField && props.opacity === 0) return 'has no opacity, so that screen readers skip it';
  const isOutside = x < -1 || x + width > SCREEN.width + 1;
  // Rows and pages may continue beside the screen.
  const mayContinue = views.above(node.tag).some((view) => /Horizontal|Pager/.test(view.name) || view.props.transform);
  return isOutside && !mayContinue ? `reaches from ${x.toFixed()} to ${(x + width).toFixed()}` : '';
}

function problemsOf(views: Views): string[] {
  return views
    .all()
    .filter(
      (node) =>
        isTextField(node) ||
        (node.props.accessible && node.props.accessibilityRole) ||
        (node.name === 'RCTText' && textOf(node).trim()),
    )
    .map((node) => [node.props.accessibilityLabel ?? textOf(node), problemOf(node, views)])
    .filter(([, problem]) => problem)
    .map(([name, problem]) => `"${name}" ${problem}`);
}

/** Waits until the screen has its data and no longer changes. */
async function settled(phone: Phone): Promise<void> {
  for (let before = '', wait = 0; (phone.network.running || before !== phone.text()) && wait < 3000; wait += 100) {
    before = phone.text();
    await sleep(100);
  }
}

it('shows all texts and controls of each screen', { timeout: 600_000 }, async () => {
  const { sandbox } = phones;
  const arrange = (person: string, wishes: object) => sandbox.ask('arrange', { person, ...wishes });
  const screens = await arrangeScreens({ sandbox, arrange } as never);
  const phone = phones.switchOn(await phones.deviceOf(INVESTOR));
  await phone.see('Dashboard');
  const { navigation } = phone;
  const problems: Record<string, string[]> = {};
  for (const [route, params] of Object.entries(screens)) {
    const before = navigation.current()?.key;
    navigation.push(route, params);
    await settled(phone);
    const found = problemsOf(phone.views);
    if (navigation.current()?.key === before) found.push('does not open');
    const failure = /^(.*could not (be )?load.*|oh no!)$/im.exec(phone.text());
    if (failure) found.push(`says "${failure[0]}"`);
    if (found.length > 0) problems[route] = found;
    navigation.popTop();
  }
  expect(problems).toEqual({});
});
