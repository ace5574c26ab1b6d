import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { CollectionCard } from './CollectionCard';
import type { ListedPage } from './listing';
import { TagsListComponent, type TagsProps } from './TagsListComponent';

interface ListingHeadProps extends TagsProps {
  strips: ListedPage['strips'];
  answer?: ListedPage;
  /** False while the loaded title is still that of another list. */
  hasTitle: boolean;
}

const styles = StyleSheet.create({
  heading: { paddingTop: DIMENS.mediumPadding, paddingHorizontal: DIMENS.margin, gap: DIMENS.smallMargin },
});

/** The content above the funds, which scrolls with them: the collection, the tags, and a title with a description. */
export function ListingHead({ answer, hasTitle, ...tags }: ListingHeadProps) {
  if (!answer) return null;
  const { collection, title, description } = answer;
  return (
    <>
      {collection?.title ? <CollectionCard collection={collection} /> : null}
      <TagsListComponent {...tags} />
      {hasTitle && (title || description) ? (
        <View style={styles.heading}>
          {title ? (
            <TextView color={Color.Text18} type={TextType.Headline4}>
              {title}
            </TextView>
          ) : null}
          {description ? (
            <TextView color={Color.Text3} type={TextType.Body}>
              {description}
            </TextView>
          ) : null}
        </View>
      ) : null}
    </>
  );
}
