import { FlatList, StyleSheet, View } from 'react-native';
import { TextType } from '@/names/textTypes';
import { BottomBar, BottomSheet, Button, CheckBox, Divider, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { issuingAuthority } from './fundHouses';

interface FundHouseSheetProps {
  open: boolean;
  title: string;
  /** Keys of the ticked houses. */
  chosen: readonly string[];
  onChange: (chosen: string[]) => void;
  canReset: boolean;
  onReset: () => void;
  canApply: boolean;
  onApply: () => void;
  onClose: () => void;
}

const styles = StyleSheet.create({
  content: { paddingBottom: DIMENS.margin },
  title: { paddingHorizontal: DIMENS.margin, paddingBottom: DIMENS.marginMedium },
  caption: { paddingHorizontal: DIMENS.margin, paddingTop: DIMENS.margin, paddingBottom: DIMENS.smallMargin },
  house: { minHeight: DIMENS.actionableHeight, paddingHorizontal: DIMENS.margin },
  actions: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
});

/** Filters a list by fund house. `onChange` is called for each tick, but the list should change only in `onApply`. */
export function FundHouseSheet({ open, title, chosen, onChange, onClose, ...actions }: FundHouseSheetProps) {
  const onTick = (key: string, isTicked: boolean) =>
    onChange(isTicked ? [...chosen, key] : chosen.filter((other) => other !== key));
  return (
    <BottomSheet closeOnDragDown height="80%" onClose={onClose} open={open}>
      <FlatList
        contentContainerStyle={styles.content}
        data={issuingAuthority}
        extraData={chosen}
        initialNumToRender={14}
        keyExtractor={({ key }) => key}
        ListHeaderComponent={
          <>
            <TextView style={styles.title} type={TextType.Headline4}>
              {title}
            </TextView>
            <Divider />
            <TextView style={styles.caption} type={TextType.Action}>
              Fund houses
            </TextView>
          </>
        }
        renderItem={({ item: { key, label } }) => (
          <CheckBox
            label={label}
            onValueChange={(isTicked) => onTick(key, isTicked)}
            style={styles.house}
            trackingData={{ extraInfo: { label } }}
            value={chosen.includes(key)}
          />
        )}
      />
      <BottomBar>
        <View style={styles.actions}>
          <Button disabled={!actions.canReset} label="Reset" mode="text" onPress={actions.onReset} small />
          <Button disabled={!actions.canApply} label="Apply filters" onPress={actions.onApply} small />
        </View>
      </BottomBar>
    </BottomSheet>
  );
}
