import { useRef } from 'react';
import type { GetUserDetailsQuery } from '@/api/documents/account.generated';
import type { UserPersonalDetailsInput } from '@/api/schema.generated';
import { leaveFlow } from '@/app/navigation/flow';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { useSaveUserDetails } from '@/app/user/useSaveUserDetails';
import { Color } from '@/names/colors';
import { BRANCH_NOMINEE_DETAILS_FILLED, PENNYDROP_BANK_STATUS } from '@/names/constants';
import { RouteNames } from '@/names/routes';
import { attribution } from '@/platform/attribution';
import { useTheme } from '@/ui/theme/ThemeContext';
import { UIutils } from '@/ui/widgets/UIutils';
import {
  getNomineeErrorData,
  getNomineesList,
  NOMINEE_SLOTS,
  type NomineeListItem,
  type NomineeMessages,
} from './nomineeRecord';
import { type Shares, sharesUpdate } from './shares';

export const THANKS = 'Thank you! Nominee details will be added to your folios';

const SAVED = 'Your nominee is saved. Please enter how much each nominee gets.';

const NEWCOMER = 'Another nominee was added meanwhile. Please look at the shares again.';
const OTHERS = 'Your nominees have changed meanwhile. Please look at the shares again.';

const UNCHECKED: readonly string[] = [PENNYDROP_BANK_STATUS.API_TECHNICAL_ERROR, PENNYDROP_BANK_STATUS.CLIENT_TIMEOUT];

/** The check of the bank account that failed before this screen comes first, then whoever waits for the nominee. */
function useLeave() {
  const navigation = useNavigation();
  const theme = useTheme();
  const { pennyDropResult, onInfoSaved, origin = 'onboarding' } = useParams<'NOMINEE_DETAILS_ROUTE'>();
  return () => {
    if (pennyDropResult && UNCHECKED.includes(pennyDropResult.bankAccountStatus)) {
      const asked = { mode: 'rectify-details', doPennyDrop: false, origin, pennyDropResult } as const;
      return navigation.replace(RouteNames.BANK_DETAILS_VERIFICATION_ROUTE, asked);
    }
    if (onInfoSaved) return onInfoSaved('nominee');
    if (origin === 'purchase') return leaveFlow(navigation, [], RouteNames.MAIN_ROUTE);
    UIutils.showToast(THANKS, theme[Color.ConrastBG]);
    navigation.goBack();
  };
}

interface Change {
  slot: number;
  /** Others have everything: the shares are asked for before the screen is left. */
  needsShare?: boolean;
  change: UserPersonalDetailsInput;
}

const variablesOf = (userPersonalDetails: UserPersonalDetailsInput) => ({
  userDetail: { userPersonalDetails },
  validationGroup: '',
});

/**
 * The form and the shares are saved apart, so that waiting for one never covers the other. Whoever has shares typed is
 * back at them once the form is saved.
 */
export function useNomineeSaves(askForShares: () => void, hasTypedShares: boolean, isFormOpen: boolean) {
  const awaitsShares = useRef(false);
  const isAtForm = useRef(isFormOpen);
  isAtForm.current = isFormOpen;
  const navigation = useNavigation();
  const theme = useTheme();
  const leave = useLeave();
  const details = useSaveUserDetails();
  const shares = useSaveUserDetails();

  return {
    /** As after a save, for whoever has nothing to save; once, however often they press. */
    leave: () => void (navigation.isFocused() && leave()),
    isSavingDetails: details.isSaving,
    isSavingShares: shares.isSaving,

    /**
     * Leaves the screen once the details are stored and everybody has a share; else the answer is what the server
     * refuses of them. `changeOf` is asked when they go out, for another form may have stored a nominee meanwhile; null
     * when there is no place left.
     */
    async saveDetails(changeOf: (user: GetUserDetailsQuery | null) => Change | null): Promise<NomineeMessages | null> {
      let slot = 0;
      let needsShare = false;
      const outcome = await details.save((user) => {
        const asked = changeOf(user);
        slot = asked?.slot ?? slot;
        needsShare = asked?.needsShare ?? false;
        return asked && variablesOf(asked.change);
      });
      if (outcome.is === 'refused') return getNomineeErrorData({ updateUserDetail: outcome.record }, slot);
      if (outcome.is === 'saved') {
        awaitsShares.current = needsShare;
        if (needsShare) {
          UIutils.showToast(SAVED, theme[Color.ConrastBG]);
          askForShares();
        } else if (hasTypedShares) {
          UIutils.showToast(THANKS, theme[Color.ConrastBG]);
          askForShares();
        } else leave();
        attribution.logCustomEvent(BRANCH_NOMINEE_DETAILS_FILLED);
      }
      return null;
    },

    /**
     * Gives those on view their shares, as long as nobody else has taken a place. Messages by slot, none of them when all
     * is stored; nothing after a failure.
     */
    async saveShares(held: Shares, shown: readonly NomineeListItem[]): Promise<Record<number, string> | undefined> {
      const outcome = await shares.save((user) => {
        const now = getNomineesList(user);
        const nameAt = (slot: number) => shown.find(({ sequenceNumber }) => sequenceNumber === slot)?.nomineeName;
        const problem = now.some(({ sequenceNumber }) => !(sequenceNumber in held))
          ? NEWCOMER
          : now.some(({ sequenceNumber, nomineeName }) => nameAt(sequenceNumber) !== nomineeName) && OTHERS;
        if (problem) UIutils.showToast(problem);
        return problem ? null : variablesOf(sharesUpdate(held));
      });
      if (outcome.is === 'failed' || outcome.is === 'overtaken') return undefined;
      if (outcome.is === 'saved') {
        // Whoever has gone on to another nominee meanwhile is typing there.
        if (awaitsShares.current && !isAtForm.current) leave();
        else UIutils.showToast('Nominee percentage updated successfully', theme[Color.ConrastBG]);
        return {};
      }
      const messages = NOMINEE_SLOTS.map((slot) => {
        const found = getNomineeErrorData({ updateUserDetail: outcome.record }, slot)?.nomineePercentageShare;
        return [slot, found?.[0]] as const;
      });
      return Object.fromEntries(messages.filter(([, text]) => text)) as Record<number, string>;
    },
  };
}
