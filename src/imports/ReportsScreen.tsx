import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useGetElssInvestmentYearsQuery } from '@/api/documents/imports.generated';
import { readFailure } from '@/api/failure';
import { useNavigation } from '@/app/navigation/useNavigation';
import { useRequestSheet } from '@/app/useRequestSheet';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Card, Header, Icon, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { Page } from '@/ui/widgets/Page';
import { reportError } from './elssProofs';
import { yearsOf } from './proofArchive';
import { ReportsSheet } from './ReportsSheet';

const styles = StyleSheet.create({
  page: { padding: DIMENS.padding, paddingTop: DIMENS.mediumPadding, gap: DIMENS.margin },
  row: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.margin },
  text: { flex: 1 },
});

/** Proofs of tax-saving investments, to download or to receive by e-mail. */
export default function ReportsScreen() {
  const navigation = useNavigation();
  const { isOpen, open, close, closer } = useRequestSheet();
  const query = useGetElssInvestmentYearsQuery({ fetchPolicy: 'network-only' });
  useEffect(() => {
    if (query.error && readFailure(query.error).kind !== 'offline') reportError(query.error);
  }, [query.error]);
  return (
    <Page>
      <Header elevated={false} onBackPress={navigation.goBack} showBackbutton title="My Reports" />
      <View style={styles.page}>
        <TextView color={Color.Text2} type={TextType.Body}>
          Select to Email or Download the report
        </TextView>
        <Card onPress={open} padding={DIMENS.padding} trackingData={{ extraInfo: { label: 'ELSS Reports' } }}>
          <View style={styles.row}>
            <Icon name="elss_80c" size={32} />
            <View style={styles.text}>
              <TextView type={TextType.Action}>ELSS (80C)</TextView>
              <TextView color={Color.Text2} type={TextType.Body}>
                Get a detailed report of your tax saver funds.
              </TextView>
            </View>
            <Icon name="chevron-right" size={20} />
          </View>
        </Card>
      </View>
      <ReportsSheet
        closer={closer}
        onClose={close}
        open={isOpen}
        query={{ ...query, data: query.data && yearsOf(query.data.elssInvestmentYears) }}
      />
    </Page>
  );
}
