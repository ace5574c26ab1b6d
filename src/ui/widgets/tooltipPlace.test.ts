import { expect, test } from 'vitest';
import { bubbleAcross, bubbleDown, bubbleWidth } from './tooltipPlace';

test.each([
  { x: 20, width: 20, bubble: 4, arrow: 20 },
  { x: 300, width: 40, bubble: 112, arrow: 310 },
  { x: 180, width: 20, bubble: 64, arrow: 180 },
])('an anchor at $x of width $width on a window 360 wide', ({ x, width, bubble, arrow }) => {
  expect(bubbleAcross({ x, width, y: 0, height: 20 }, 232, 360)).toEqual({ bubble, arrow });
});

test('a bubble above its anchor ends over it', () => {
  expect(bubbleDown({ x: 0, width: 0, y: 400, height: 20 }, true, 60)).toEqual({ bubble: 332, arrow: 380 });
});

test('the width stays within its bounds', () => {
  expect([300, 50, 180].map(bubbleWidth)).toEqual([232, 100, 180]);
});
