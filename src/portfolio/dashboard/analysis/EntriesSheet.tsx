import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Bars } from '@/ui/charts/Bars';
import { BottomSheet } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { BottomSheetHeader } from '@/ui/widgets/BottomSheetHeader';
import type { DistributionEntry } from './portfolioAnalysis';

interface EntriesSheetProps {
  title: string;
  open: boolean;
  onClose: () => void;
  entries: readonly DistributionEntry[];
}

const styles = StyleSheet.create({
  sheet: { flexShrink: 1, padding: DIMENS.padding, paddingBottom: 0 },
  list: { paddingVertical: DIMENS.padding },
});

/** All entries of a distribution, including those that its card combines. */
export function EntriesSheet({ title, open, onClose, entries }: EntriesSheetProps) {
  const { height } = useWindowDimensions();
  return (
    <BottomSheet
      hasList
      onClose={onClose}
      open={open}
      trackingData={{ extraInfo: { label: 'All Sectors', category: title } }}
    >
      <View style={[styles.sheet, { maxHeight: height * 0.75 }]}>
        <BottomSheetHeader
          extraTrackingInfo={{ header: 'All Sectors', category: title }}
          onClose={onClose}
          text={title}
          textType={TextType.Headline4}
        />
        <ScrollView contentContainerStyle={styles.list} showsVerticalScrollIndicator={false}>
          <Bars
            bars={entries.map(({ category, weightage }) => ({ name: category, value: weightage }))}
            trackColor={Color.BG27}
          />
        </ScrollView>
      </View>
    </BottomSheet>
  );
}
