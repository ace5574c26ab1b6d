import { type ReactNode, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { BottomSheet, Button, CheckBox, Divider, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { BottomSheetHeader } from '@/ui/widgets/BottomSheetHeader';
import { FootBar } from '@/ui/widgets/FootBar';
import { Placeholder } from '@/ui/widgets/Placeholder';
import { TextPlaceholder } from '@/ui/widgets/TextPlaceholder';

export interface Tickable {
  id: string;
  label: string;
  picture: ReactNode;
}

interface TickListProps {
  items: readonly Tickable[];
  ticked: readonly string[];
  onTick: (id: string, isTicked: boolean) => void;
  /** The number of entries on the page. A sheet shows all of them. */
  shown: number;
  linkLabel: string;
  /** The link's name in analytics. */
  trackedLink: string;
  sheetTitle: string;
  sheetLabel: string;
}

const styles = StyleSheet.create({
  confirm: { margin: 0 },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: DIMENS.actionableHeight, gap: DIMENS.marginMedium },
  label: { flex: 1 },
  picture: { width: 24, height: 24 },
  link: { alignSelf: 'flex-start', paddingVertical: DIMENS.marginMedium },
  underlined: { textDecorationLine: 'underline' },
  head: { paddingHorizontal: DIMENS.margin, paddingBottom: DIMENS.marginMedium },
  all: { paddingHorizontal: DIMENS.margin },
  list: { flex: 1 },
});

function TickRow({ item, value, onTick }: { item: Tickable; value: boolean; onTick: TickListProps['onTick'] }) {
  const { id, label, picture } = item;
  return (
    <View style={styles.row}>
      {picture}
      <TextView color={Color.Text2} style={styles.label} type={TextType.Body}>
        {label}
      </TextView>
      <CheckBox
        accessibilityLabel={label}
        onValueChange={(isTicked) => onTick(id, isTicked)}
        trackingData={{ extraInfo: { label } }}
        value={value}
      />
    </View>
  );
}

/** The placeholder of a list that is loading. It is equally high, so that nothing below it moves later. */
export const TickListWaiting = ({ shown }: Pick<TickListProps, 'shown'>) => (
  <View>
    {Array.from({ length: shown }, (_, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: placeholders have no state
      <View key={index} style={styles.row}>
        <Placeholder style={styles.picture} />
        <TextPlaceholder type={TextType.Body} width="50%" />
      </View>
    ))}
    <View style={styles.link}>
      <TextPlaceholder type={TextType.Action} width={140} />
    </View>
  </View>
);

/** The first entries of a long list with checkboxes, and a sheet with all of them. Each tick is reported at once. */
export function TickList({ items, ticked, onTick, shown, ...texts }: TickListProps) {
  const [isOpen, setOpen] = useState(false);
  const close = () => setOpen(false);
  const row = (item: Tickable) => (
    <TickRow item={item} key={item.id} onTick={onTick} value={ticked.includes(item.id)} />
  );
  return (
    <View>
      {items.slice(0, shown).map(row)}
      <Touchable
        onPress={() => setOpen(true)}
        style={styles.link}
        trackingData={{ eventName: 'Button Clicked', extraInfo: { label: texts.trackedLink } }}
      >
        <TextView color={Color.Primary} style={styles.underlined} type={TextType.Action}>
          {texts.linkLabel}
        </TextView>
      </Touchable>
      <BottomSheet
        closeOnDragDown
        height="80%"
        onClose={close}
        open={isOpen}
        trackingData={{ extraInfo: { label: texts.sheetLabel } }}
      >
        <View style={styles.head}>
          <BottomSheetHeader onClose={close} text={texts.sheetTitle} textType={TextType.Headline4} />
        </View>
        <Divider />
        <FlatList
          contentContainerStyle={styles.all}
          data={items}
          extraData={ticked}
          initialNumToRender={14}
          keyExtractor={({ id }) => id}
          renderItem={({ item }) => row(item)}
          style={styles.list}
        />
        <FootBar>
          <Button label="Confirm" onPress={close} style={styles.confirm} />
        </FootBar>
      </BottomSheet>
    </View>
  );
}
