import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_ICON_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { opener } from '@/platform/opener';
import { recordEvent } from '@/services/analytics';
import { getProductCategory } from '@/services/fundUtils';
import { Drawing } from '@/ui/illustrations/Drawing';
import { BottomSheet, Button, Icon, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useFund } from '../FundContext';

const styles = StyleSheet.create({
  block: { paddingHorizontal: DIMENS.margin, paddingTop: DIMENS.margin, alignItems: 'center', gap: DIMENS.margin },
  buttons: { flexDirection: 'row', alignSelf: 'stretch', gap: DIMENS.marginMedium },
  button: { flex: 1 },
  sheet: { padding: DIMENS.padding, gap: DIMENS.marginMedium },
  head: { flexDirection: 'row', alignItems: 'center' },
  text: { flex: 1 },
  line: { flexDirection: 'row', alignItems: 'flex-start' },
});

/** The server may send a URL without `http://`. */
const withScheme = (website: string) => (website.startsWith('http') ? website : `http://${website}`);

/** The fund's documents: a link to the website of the fund house, and the disclaimer. */
export function Documents() {
  const fund = useFund();
  const [isOpen, setOpen] = useState(false);
  const website = fund.collapsibleInfo?.fundManagerAndAMC?.amc?.website;
  const details = {
    productId: fund.id,
    fundName: fund.name,
    category: getProductCategory(fund),
    nfoStatus: fund.nfoDetails?.nfoState,
  };
  const close = () => {
    recordEvent({ eventName: EVENT_ICON_CLICKED, extraInfo: { label: 'Close Disclaimer' } });
    setOpen(false);
  };
  return (
    <View style={styles.block}>
      <View style={styles.buttons}>
        {website ? (
          <View style={styles.button}>
            <Button
              leftIcon="download"
              label="Scheme Doc"
              mode="outlined"
              onPress={() => void opener.openLink(withScheme(website)).catch(console.debug)}
              style={{ margin: 0 }}
              trackingData={{ extraInfo: details }}
            />
          </View>
        ) : null}
        <View style={styles.button}>
          <Button
            leftIcon="text"
            label="Disclaimer"
            mode="outlined"
            onPress={() => setOpen(true)}
            style={{ margin: 0 }}
            trackingData={{ extraInfo: details }}
          />
        </View>
      </View>
      <Drawing name="documents-received" />
      <BottomSheet onClose={() => setOpen(false)} open={isOpen}>
        <View style={styles.sheet}>
          <View style={styles.head}>
            <TextView style={styles.text} type={TextType.Headline4}>
              Disclaimer
            </TextView>
            <Touchable accessibilityLabel="Close" hitSlop={12} onPress={close}>
              <Icon name="close" />
            </Touchable>
          </View>
          {fund.disclaimer?.map((text) => (
            <View key={text} style={styles.line}>
              <Icon name="bullet" />
              <TextView color={Color.Text3} style={styles.text} type={TextType.Subtitle2}>
                {text}
              </TextView>
            </View>
          ))}
        </View>
      </BottomSheet>
    </View>
  );
}
