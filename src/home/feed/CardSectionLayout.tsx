import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { HorizontalCardLayout } from './HorizontalCardLayout';
import type { FeedSection } from './types';

const styles = StyleSheet.create({
  section: { marginBottom: DIMENS.largeMargin },
  title: { marginHorizontal: DIMENS.margin, marginBottom: DIMENS.smallMargin },
});

/** One section of a feed: its heading and its rows. Check `HomeScreenUtils.shouldRenderCard` before you draw it. */
export const CardSectionLayout = memo(function CardSectionLayout({ section }: { section: FeedSection }) {
  return (
    <View style={styles.section}>
      {section.title ? (
        <TextView accessibilityRole="header" color={Color.Text1} style={styles.title} type={TextType.Headline2}>
          {section.title}
        </TextView>
      ) : null}
      {section.rows?.map(
        // biome-ignore lint/suspicious/noArrayIndexKey: rows have no id
        (row, index) => row && <HorizontalCardLayout cardRow={row} key={index} />,
      )}
    </View>
  );
});
