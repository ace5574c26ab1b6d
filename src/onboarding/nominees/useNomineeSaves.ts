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

/** Leaves the screen: for the bank account check if that has failed before, else for the flow that led here. */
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
  /** The other nominees already have 100%, so the user must enter the shares before the screen closes. */
  needsShare?: boolean;
  change: UserPersonalDetailsInput;
}

const variablesOf = (userPersonalDetails: UserPersonalDetailsInput) => ({
  userDetail: { userPersonalDetails },
  validationGroup: '',
});

/**
 * Saves the form and the shares separately, so that saving one never covers the other. If the user has typed shares,
 * the screen returns to them after the form was saved.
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
    /** Leaves the screen without saving. Further presses do nothing. */
    leave: () => void (navigation.isFocused() && leave()),
    isSavingDetails: details.isSaving,
    isSavingShares: shares.isSaving,

    /**
     * Saves a nominee, then leaves the screen unless a share is missing. Resolves with the server's messages.
     * `changeOf` gets the record as it is when the request is sent, since another form may have stored a nominee
     * meanwhile. It returns null if no slot is free.
     */
    async saveDetails(changeOf: (user: GetUserDetailsQuery | null) => Change | null): Promise<NomineeMessages | null> {
      let slot = 0;
      let needsShare = false;
      const outcome = await details.save((user) => {
        const requested = changeOf(user);
        slot = requested?.slot ?? slot;
        needsShare = requested?.needsShare ?? false;
        return requested && variablesOf(requested.change);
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
     * Saves the shares of the shown nominees, unless the stored nominees have changed. Resolves with the server's
     * messages by slot: none if all was saved. Undefined if saving failed for another reason.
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
      if (outcome.is === 'failed' || outcome.is === 'dropped') return undefined;
      if (outcome.is === 'saved') {
        // The user may have opened the form of another nominee meanwhile.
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
