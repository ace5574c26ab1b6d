import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import type { TrackingData } from '@/names/tracking';
import { Icon } from '@/ui/kit/Icon';
import { TextView } from '@/ui/kit/TextView';
import { Touchable } from '@/ui/kit/Touchable';
import { DIMENS } from '@/ui/theme/dimens';
import { FolioLine } from './FolioLine';
import { FundLogo } from './FundLogo';

/** As high as a name of two lines. */
export const ITEM_HEAD_HEIGHT = 48;

export interface ItemHeadProps {
  name: string | null | undefined;
  /** Path or address of the logo; the name's first letter replaces a missing one. */
  logo?: string | null;
  logoSize?: number;
  /** "Equity · Direct · Flexi Cap": parts that are missing are left out. */
  kind?: readonly (string | null | undefined)[];
  /** The folio number, if the user holds the fund in several folios; see `services/folios`. */
  folio?: string;
  /** Below name and kind. */
  note?: ReactNode;
  /** At the right edge: a figure or a `StatusTag`. */
  end?: ReactNode;
  hasChevron?: boolean;
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.margin, minHeight: ITEM_HEAD_HEIGHT },
  text: { flex: 1 },
  end: { alignItems: 'flex-end', gap: DIMENS.smallMargin },
  // The icon has empty space around it.
  besideEnd: { marginLeft: -DIMENS.mediumMargin },
  padded: { paddingVertical: DIMENS.paddingMedium },
});

/** The upper half of an `ItemCard`. */
export function ItemHead({
  name,
  logo,
  logoSize = 40,
  kind = [],
  folio,
  note,
  end,
  hasChevron = false,
}: ItemHeadProps) {
  const kinds = kind.filter(Boolean).join(' · ');
  return (
    <View style={styles.row}>
      <FundLogo name={name} path={logo} size={logoSize} />
      <View style={styles.text}>
        <TextView type={TextType.Action}>{name}</TextView>
        {kinds ? (
          <TextView color={Color.Text3} type={TextType.Tag3}>
            {kinds}
          </TextView>
        ) : null}
        <FolioLine folio={folio} />
        {note}
      </View>
      {end ? <View style={styles.end}>{end}</View> : null}
      {hasChevron ? (
        <View style={end ? styles.besideEnd : undefined}>
          <Icon name="chevron-right" />
        </View>
      ) : null}
    </View>
  );
}

export interface ItemRowProps extends ItemHeadProps {
  onPress?: () => void;
  trackingData?: TrackingData;
  style?: StyleProp<ViewStyle>;
}

/** A fund, a holding, a SIP or an order as a plain list row: the upper half of an `ItemCard`. */
export function ItemRow({ onPress, trackingData, style, ...head }: ItemRowProps) {
  const look = [styles.padded, style];
  return onPress ? (
    <Touchable onPress={onPress} style={look} trackingData={trackingData}>
      <ItemHead {...head} />
    </Touchable>
  ) : (
    <View style={look}>
      <ItemHead {...head} />
    </View>
  );
}
