import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useGetAllBankAccountsQuery } from '@/api/documents/banks.generated';
import { useGetMandateV2InstructionsQuery } from '@/api/documents/mandates.generated';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { RouteNames } from '@/names/routes';
import { Button, Header } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { FootBar } from '@/ui/widgets/FootBar';
import { Page } from '@/ui/widgets/Page';
import { QueryView } from '@/ui/widgets/QueryView';
import { AutoPayInfoItem, AutoPayInfoPlaceholder } from './AutoPayInfoItem';
import { NoVerifiedBank } from './NoVerifiedBank';

const styles = StyleSheet.create({
  all: { flex: 1 },
  list: { paddingBottom: DIMENS.padding },
  button: { margin: 0 },
});

/** Explains auto-pay with the server's texts, then leads to the choice of the account. */
export default function MandateV2Screen() {
  const navigation = useNavigation();
  const { bankAccountToPreselect } = useParams<'MANDATE_V2_SCREEN'>();
  const accounts = useGetAllBankAccountsQuery({ fetchPolicy: 'network-only' });
  const instructions = useGetMandateV2InstructionsQuery({ fetchPolicy: 'network-only' });
  const [isBankMissing, setBankMissing] = useState(false);
  const listed = accounts.data?.getAllBankAccounts ?? [];

  const goOn = () => {
    if (!listed.some((account) => account?.verified)) return setBankMissing(true);
    navigation.push(RouteNames.MANDATE_V2_SELECT_BANK_ACCOUNT_SCREEN, {
      bankAccountToPreselect,
      selectBankAccountDescription: instructions.data?.mandateV2Instructions?.selectBankAccountDescription ?? '',
    });
  };

  return (
    <Page>
      <Header elevated={false} onBackPress={() => navigation.goBack()} showBackbutton title="Set up Auto-Pay" />
      <QueryView failure="page" query={accounts}>
        {() => (
          <>
            <ScrollView contentContainerStyle={styles.list} showsVerticalScrollIndicator={false} style={styles.all}>
              <QueryView
                pick={(answer) => answer.mandateV2Instructions}
                query={instructions}
                waiting={<AutoPayInfoPlaceholder />}
              >
                {({ autoPayInfos }) =>
                  autoPayInfos.map((info, index) => (
                    // biome-ignore lint/suspicious/noArrayIndexKey: the list is fixed, and a kind comes several times
                    <AutoPayInfoItem info={info} key={index} />
                  ))
                }
              </QueryView>
            </ScrollView>
            <FootBar>
              <Button label="Select bank account" onPress={goOn} style={styles.button} />
            </FootBar>
          </>
        )}
      </QueryView>
      <NoVerifiedBank accounts={listed.length} visible={isBankMissing} />
    </Page>
  );
}
