import { StyleSheet, View } from 'react-native';
import { Input } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { SelectionTileGroup } from '@/ui/widgets/SelectionTile';
import { improvementOptions } from './starTexts';

const styles = StyleSheet.create({
  all: { alignSelf: 'stretch', gap: DIMENS.padding },
  tiles: { justifyContent: 'flex-start', marginHorizontal: -4 },
});

interface ImprovementsProps {
  items: readonly string[];
  onItems: (items: string[]) => void;
  feedback: string;
  onFeedback: (text: string) => void;
}

/** Lets a user who isn't quite happy choose what should be better, and describe it. */
export function Improvements({ items, onItems, feedback, onFeedback }: ImprovementsProps) {
  const toggle = (item: string) =>
    onItems(items.includes(item) ? items.filter((chosen) => chosen !== item) : [...items, item]);
  return (
    <View style={styles.all}>
      <SelectionTileGroup items={improvementOptions} onSelect={toggle} selectedItems={items} style={styles.tiles} />
      <Input
        accessibilityLabel="Share a few words of feedback"
        holds="text"
        minHeight={64}
        multiline
        numberOfLines={2}
        onChangeText={onFeedback}
        placeholder="Share a few words of feedback"
        value={feedback}
      />
    </View>
  );
}
