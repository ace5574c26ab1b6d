import { useState } from 'react';
import { View } from 'react-native';
import { TextType } from '@/names/textTypes';
import { Icon } from './Icon';
import { TextView } from './TextView';
import { Touchable } from './Touchable';

export interface IncrDecrProps {
  value?: number;
  min?: number;
  max?: number;
  onChange?: (count: number) => void;
  /** What is counted, for screen readers. */
  accessibilityLabel?: string;
}

/** The count follows the caller's value while that lies within the bounds. */
function useCount(value: number | undefined, min: number, max: number) {
  const [count, setCount] = useState(min);
  const [lastValue, setLastValue] = useState<number>();
  if (value !== lastValue) {
    setLastValue(value);
    if (value !== undefined && value >= min && value <= max) setCount(value);
  }
  return [count, setCount] as const;
}

export function IncrDecr({ value, min = 0, max = 100, onChange, accessibilityLabel = '' }: IncrDecrProps) {
  const [count, setCount] = useCount(value, min, max);
  const move = (step: 1 | -1) => {
    const next = count + step;
    if (!onChange || next < min || next > max) return;
    onChange(next);
    // A caller that passes a `value` updates it itself.
    if (!value) setCount(next);
  };
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center' }}>
      <Touchable
        accessibilityLabel={`Fewer ${accessibilityLabel}`.trim()}
        aria-disabled={count === min}
        hitSlop={12}
        onPress={() => move(-1)}
      >
        <Icon name="minus-circle" type={count === min ? 'inactive' : 'active'} />
      </Touchable>
      <TextView accessibilityLiveRegion="polite" style={{ marginHorizontal: 10 }} type={TextType.Input}>
        {count}
      </TextView>
      <Touchable
        accessibilityLabel={`More ${accessibilityLabel}`.trim()}
        aria-disabled={count === max}
        hitSlop={12}
        onPress={() => move(1)}
      >
        <Icon name="add-circle" type={count === max ? 'inactive' : 'active'} />
      </Touchable>
    </View>
  );
}
