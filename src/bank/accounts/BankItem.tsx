import { StyleSheet, View } from 'react-native';
import type { GetUserDetailsQuery } from '@/api/documents/account.generated';
import { usePollWhile } from '@/api/onReturn';
import { navigateToCreateMandate } from '@/app/destinations/openers';
import { useNavigation } from '@/app/navigation/useNavigation';
import { useAbFlag } from '@/app/reading/useAbFlag';
import { Color } from '@/names/colors';
import { EVENT_ICON_CLICKED, EVENT_MENU_ITEM_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { type PendingActions, UseCase } from '@/names/schemaEnums';
import { TextType } from '@/names/textTypes';
import { AbTestingUtils } from '@/services/abTesting';
import { distinctDigits, distinctEnding } from '@/services/accountDigits';
import { recordEvent } from '@/services/analytics';
import { Button, Icon, Spinner, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { BankLogo } from '@/ui/widgets/FundLogo';
import { type MenuOption, PopupMenu } from '@/ui/widgets/PopupMenu';
import { StatusTag } from '@/ui/widgets/StatusTag';
import { bankNameOf } from '../form/accountRecord';
import { accountStatus, type ListedAccount } from './accountStatus';

export interface BankItemProps {
  bankDetails: ListedAccount;
  /** All accounts of the user. */
  listed: readonly ListedAccount[];
  /** The owner of the account, who may be loaded later than the account. */
  userDetails?: GetUserDetailsQuery['userDetails'];
  hasUserInvested?: boolean | null;
  /** It is being deleted or made the primary one. */
  isChanging?: boolean;
  /** Another account may be changing. Until that is done, no menu is shown. */
  isHeld?: boolean;
  pendingActions?: PendingActions[] | null;
  openPrimaryBottomSheet: (account: ListedAccount) => void;
  openDeleteBottomSheet: (account: ListedAccount) => void;
  onVerifyNow: (account: ListedAccount) => void;
}

const TAGS = {
  Processing: { is: 'wait', icon: 'sand-glass' },
  'Not Verified': { is: 'failed', icon: 'error' },
} as const;

const styles = StyleSheet.create({
  // The tag overlaps the upper border.
  tagged: { paddingTop: 10 },
  belowTag: { paddingTop: DIMENS.paddingLarge },
  tag: { position: 'absolute', top: 0, left: DIMENS.marginMedium },
  box: {
    padding: DIMENS.paddingMedium,
    gap: DIMENS.marginMedium,
    borderWidth: DIMENS.borderWidth,
    borderRadius: DIMENS.radius8,
  },
  head: { flexDirection: 'row', gap: DIMENS.marginMedium },
  texts: { flex: 1, gap: DIMENS.tinyMargin },
  name: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.mediumMargin },
  shrinks: { flexShrink: 1 },
  // The trigger is larger than its icon, which belongs at the edge of the card.
  menu: { marginTop: -DIMENS.marginMedium, marginRight: -DIMENS.marginMedium },
  change: { gap: DIMENS.smallMargin },
  button: { margin: 0 },
});

export const reportedAccount = ({ ifscCode, nameOfBank, primary }: ListedAccount) => ({
  analyticsBankDetails: { ifscCode, nameOfBank, primary, type: 'mutualFund' },
});

/** The masked number, with enough digits to tell it from the other accounts. */
const shortNumber = (account: ListedAccount, listed: readonly ListedAccount[]) =>
  account.accountNo ? `XXXXXXX${account.accountNo.slice(-distinctDigits(account, listed, 3))}` : '';

/** The bank and the masked number, as far as they are known. */
export const accountName = (account: ListedAccount, listed: readonly ListedAccount[]) =>
  [bankNameOf(account), shortNumber(account, listed)].filter(Boolean).join(', ');

/** One account with its status and its menu. */
export function BankItem(props: BankItemProps) {
  const { bankDetails: account, userDetails, hasUserInvested, pendingActions } = props;
  const navigation = useNavigation();
  const theme = useTheme();
  const { fullName, pan } = userDetails?.entity?.userPersonalDetails ?? {};
  const { tag, canBeChecked, isChangeable, canPayByMandate } = accountStatus(account, {
    hasUserInvested,
    pendingActions,
    choosesPayer: useAbFlag(AbTestingUtils.constants.VONTRA_MANDATE_V2),
  });
  usePollWhile(tag === 'Processing');

  const option = (label: string, reported: string, rest: Omit<MenuOption, 'label'>): MenuOption => ({
    ...rest,
    label,
    onPress() {
      recordEvent({ eventName: EVENT_MENU_ITEM_CLICKED, extraInfo: { label } });
      rest.onPress();
      recordEvent({
        eventName: EVENT_MENU_ITEM_CLICKED,
        extraInfo: { label: reported, ...reportedAccount(account) },
      });
    },
  });
  const options = [
    isChangeable &&
      option('Make Primary', 'Make primary', {
        icon: 'bank',
        onPress: () => props.openPrimaryBottomSheet(account),
      }),
    canPayByMandate &&
      option('Create Mandate', 'Create Mandate', {
        icon: 'createMandate',
        onPress: () =>
          void navigateToCreateMandate(navigation, { useCase: UseCase.DIRECT, bankAccountToPreselect: account.id }),
      }),
    isChangeable &&
      option('Delete', 'Delete', {
        icon: 'trash',
        isDangerous: true,
        onPress: () => props.openDeleteBottomSheet(account),
      }),
  ].filter((entry) => entry !== false);
  const number = shortNumber(account, props.listed);
  const bank = bankNameOf(account);
  const isOneOfSeveral = distinctEnding(account, props.listed) !== undefined;
  const hasMenu = options.length > 0 && (!account.primary || account.verified);

  return (
    <View style={tag && styles.tagged}>
      <View
        style={[
          styles.box,
          tag && styles.belowTag,
          { backgroundColor: theme[Color.BG3], borderColor: theme[Color.Border1] },
        ]}
      >
        <View style={styles.head}>
          <BankLogo name={bank} path={account.bankLogoUrl} />
          <View style={styles.texts}>
            <View style={styles.name}>
              <TextView numberOfLines={2} style={styles.shrinks} type={TextType.Action}>
                {bank}
              </TextView>
              {account.primary ? <StatusTag label="Primary" /> : null}
            </View>
            <TextView color={Color.Text2} numberOfLines={2} type={TextType.Body3}>
              {number}
            </TextView>
            <TextView color={Color.Text2} type={TextType.Body3}>
              {[fullName, pan].filter(Boolean).join(' | ')}
            </TextView>
          </View>
          {props.isChanging ? <Spinner /> : null}
          {hasMenu && !props.isHeld ? (
            <View style={styles.menu}>
              <PopupMenu
                accessibilityLabel={`Menu of ${isOneOfSeveral ? accountName(account, props.listed) : bank}`}
                onOpen={() =>
                  recordEvent({
                    eventName: EVENT_ICON_CLICKED,
                    extraInfo: { label: 'Menu', ...reportedAccount(account) },
                  })
                }
                options={options}
              >
                <Icon name="menu-vertical" size={24} />
              </PopupMenu>
            </View>
          ) : null}
        </View>
        {canBeChecked ? (
          <Button
            label="Verify Now"
            light
            onPress={() => props.onVerifyNow(account)}
            style={styles.button}
            trackingData={{ extraInfo: reportedAccount(account) }}
          />
        ) : null}
        {account.primary ? (
          <TextView color={Color.Text3} type={TextType.Body3}>
            Your new mutual fund investments will be linked to this bank account.
          </TextView>
        ) : null}
        {account.primary && account.verified && hasUserInvested ? (
          <View style={styles.change}>
            <TextView color={Color.Text3} type={TextType.Body3}>
              Another account takes its place with a cancelled cheque or passbook.
            </TextView>
            <TextView
              accessibilityRole="button"
              color={Color.Primary}
              onPress={() =>
                navigation.navigate(RouteNames.BANK_DETAILS_RECTIFICATION_ROUTE, {
                  origin: 'profile',
                  flowType: 'manual',
                  replaces: account.accountNo ?? undefined,
                })
              }
              type={TextType.Action}
            >
              Change account
            </TextView>
          </View>
        ) : null}
      </View>
      {tag ? <StatusTag label={tag} {...TAGS[tag]} style={styles.tag} /> : null}
    </View>
  );
}
