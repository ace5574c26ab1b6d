import { useApolloClient } from '@apollo/client/react';
import { GetPendingActionsDocument } from '@/api/documents/account.generated';
import { prefetch } from '@/api/prefetch';
import { useNavigation } from '@/app/navigation/useNavigation';
import { RouteNames } from '@/names/routes';
import { ErrorFomat } from '@/names/schemaEnums';
import { pause, whileSessionLasts } from '@/services/sessionSpan';
import { PaymentPageUtils } from './PaymentPageUtils';
import type { PaymentErrorConfig } from './paymentErrors';
import type { Ending } from './tries';
import type { OrderToPlace, PaymentBankAccount } from './types';
import type { useOrderNews } from './useOrderNews';

const LONGEST_READ_MS = 500;

interface EndingOptions {
  cart: OrderToPlace['cart'];
  bankList: PaymentBankAccount[] | undefined;
  news: ReturnType<typeof useOrderNews>;
  /** Lets the page accept another press. */
  rest: () => void;
}

/** Tells the user how a payment ended and opens the next screen. */
export function usePaymentEndings({ cart, bankList, news, rest }: EndingOptions) {
  const client = useApolloClient();
  const navigation = useNavigation();

  const leaveWith = (text: string, show: (text: string) => void) => {
    rest();
    show(text);
    navigation.goBack();
  };

  return {
    leaveInDoubt(text: string): Ending {
      leaveWith(text, news.showInDoubt);
      return 'inDoubt';
    },

    showErrorByConfig({ errorFormat, errorMessage, ctas }: PaymentErrorConfig): Ending {
      if (errorFormat === ErrorFomat.ERROR_BANNER || !navigation.isFocused()) leaveWith(errorMessage, news.show);
      else {
        rest();
        const addBankAllowed = PaymentPageUtils.mayAddAccount(bankList);
        const params = { ctas, message: errorMessage, errorFormat, addBankAllowed };
        navigation.replace(RouteNames.PAYMENTS_ERROR_ROUTE, params);
      }
      return 'notPaid';
    },

    async showPlacedOrder(): Promise<Ending> {
      // Loads the next steps first, so that the success page is complete at once, but does not wait long for them. Users
      // who have left are told without delay: they may be ordering the same again.
      const steps = whileSessionLasts(prefetch(client, GetPendingActionsDocument, {}).catch(console.debug));
      if (navigation.isFocused()) await Promise.race([steps, pause(LONGEST_READ_MS)]);
      rest();
      news.tellPlaced();
      navigation.whenFocused(() => navigation.replace(RouteNames.ORDER_PLACED_ROUTE, { investmentType: cart.type }));
      return 'paid';
    },
  };
}
