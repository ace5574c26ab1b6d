import { useState } from 'react';
import { useParams } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Page } from '@/ui/widgets/Page';
import { TabPages } from '@/ui/widgets/TabPages';
import { MandatesTab } from '../mandates/MandatesTab';
import { BankAccountsTab } from './BankAccountsTab';

export interface BankAndMandateDetailsParams {
  /** "mandate" opens the second tab. */
  tabRedirect?: string;
}

const LOOK = { height: 54, type: TextType.Subtitle1, chosenType: TextType.Headline4, color: Color.Text4 };

/** The user's bank accounts and mandates. */
export default function BankAndMandateDetails() {
  const { tabRedirect } = useParams<'BANK_AND_MANDATE_DETAILS_ROUTE'>();
  const [tab, setTab] = useState(tabRedirect === 'mandate' ? 1 : 0);
  return (
    <Page forceInset={{ bottom: 'never' }}>
      <TabPages
        look={LOOK}
        onTab={setTab}
        // Each has its own `Page`, since tabs cut off the ground that a `FootBar` draws behind the phone's buttons.
        pages={[
          {
            title: 'Bank Accounts',
            content: (
              <Page>
                <BankAccountsTab />
              </Page>
            ),
          },
          {
            title: 'Mandates',
            content: (
              <Page>
                <MandatesTab />
              </Page>
            ),
          },
        ]}
        tab={tab}
      />
    </Page>
  );
}
