import type { ViewProps } from 'react-native';

/** The opacity of a field that nobody should see. TalkBack skips fields without any. */
export const INVISIBLE = 0.01;

/**
 * Makes a wheel one control, whose value a screen reader says and changes step by step. Reading the items one after the
 * other would turn the wheel, and so choose another. For a view around the list: Android ignores the actions of the list.
 */
export const adjustable = (label: string, text = '', onStep: (step: 1 | -1) => void): ViewProps => ({
  accessible: true,
  accessibilityActions: [{ name: 'increment' }, { name: 'decrement' }],
  accessibilityLabel: label,
  accessibilityRole: 'adjustable',
  accessibilityValue: { text },
  onAccessibilityAction: ({ nativeEvent }) => onStep(nativeEvent.actionName === 'increment' ? 1 : -1),
});
