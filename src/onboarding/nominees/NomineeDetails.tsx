import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { type GetUserDetailsQuery, useGetUserDetailsQuery } from '@/api/documents/account.generated';
import { useErrorToast } from '@/app/messages/useErrorToast';
import type { PennyDropResult } from '@/app/navigation/pennyDrop';
import { useBackButton } from '@/app/navigation/useBackButton';
import { useParams } from '@/app/navigation/useNavigation';
import { hasNomineeDetails, type OnInfoSaved } from '@/app/user/accountDetails';
import { CartBar } from '@/invest/CartBar';
import { nameWithCategory } from '@/invest/cart';
import { useOwnCart } from '@/invest/useOwnCart';
import { Color } from '@/names/colors';
import { USER_DETAILS_WORKFLOW } from '@/names/constants';
import { EVENT_TEXT_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { Button, TextView, Touchable } from '@/ui/kit';
import { useFootGround } from '@/ui/kit/footBars';
import { PressGuard } from '@/ui/kit/PressGuard';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { FootBar } from '@/ui/widgets/FootBar';
import { Page } from '@/ui/widgets/Page';
import { QueryView } from '@/ui/widgets/QueryView';
import { SavingSheet } from '@/ui/widgets/SavingSheet';
import { UIutils } from '@/ui/widgets/UIutils';
import { NomineeForm } from './NomineeForm';
import { MOST_NOMINEES, NomineeShares } from './NomineeShares';
import {
  createNomineeUpdateObject,
  getNomineeData,
  getNomineesList,
  NOMINEE_FIELDS,
  NOMINEE_SLOTS,
} from './nomineeRecord';
import { FORM_FIELDS, type FormField, formValues, nomineeRules } from './nomineeRules';
import { type Shares, shareOfNewcomer, shareText } from './shares';
import { useNomineeForm } from './useNomineeForm';
import { THANKS, useNomineeSaves } from './useNomineeSaves';

export interface NomineeDetailsParams {
  /** Called once the nominee is saved. The caller then opens the next screen. */
  onInfoSaved?: OnInfoSaved;
  /** The user has just verified the mobile number, which was opened from this screen. */
  afterPhoneVerification?: boolean;
  /** Shows the cart, since this screen is a step of a purchase. */
  showCart?: boolean;
  triggeredFrom?: string;
  /** The result of the bank account check that came before this screen. */
  pennyDropResult?: PennyDropResult;
  origin?: string;
}

const styles = StyleSheet.create({
  button: { margin: 0 },
  without: { alignItems: 'center', paddingVertical: DIMENS.marginMedium },
});

const SETTLED = 'You have invested meanwhile, so the fund houses know this nominee. Your changes were not saved.';
/** The fields that are settled after the first investment. The other two can always be changed. */
const FIXED_FIELDS = FORM_FIELDS.filter((field) => field !== 'nomineeIdType' && field !== 'nomineeRelation');

/** A link that skips the form. `reportedAs` replaces a label that names the nominee. */
function OtherWay({ label, reportedAs = label, onPress }: { label: string; reportedAs?: string; onPress: () => void }) {
  const theme = useTheme();
  const ground = useFootGround(theme[Color.BG4]);
  return (
    <Touchable
      onPress={onPress}
      style={[styles.without, ground]}
      trackingData={{ eventName: EVENT_TEXT_CLICKED, extraInfo: { label: reportedAs } }}
    >
      <TextView color={Color.Primary} type={TextType.Action}>
        {label}
      </TextView>
    </Touchable>
  );
}

function Nominees({ user }: { user: GetUserDetailsQuery }) {
  const { showCart = false, triggeredFrom } = useParams<'NOMINEE_DETAILS_ROUTE'>();
  const cart = useOwnCart();
  const { slot, form, open, prepareSave } = useNomineeForm(user);
  const [isFormAsked, setFormAsked] = useState(false);
  const [typedShares, setTypedShares] = useState<Shares>({});
  const hasTypedShares = Object.keys(typedShares).length > 0;
  const errorToast = useErrorToast();
  const { leave, isSavingDetails, isSavingShares, saveDetails, saveShares } = useNomineeSaves(
    () => setFormAsked(false),
    hasTypedShares,
    isFormAsked,
  );
  useBackButton(() => {
    if (isFormAsked && hasTypedShares) setFormAsked(false);
    return isFormAsked && hasTypedShares;
  });

  const entity = user.userDetails?.entity;
  const hasUserInvested = entity?.hasUserInvested ?? false;
  const stored = getNomineeData(user, slot);
  const nominees = getNomineesList(user);
  const isComplete = NOMINEE_FIELDS.every((field) => shareText(stored?.[field]));
  const purchase = showCart ? cart : null;
  const trackingData = { extraInfo: { userDetailsWorkflow: triggeredFrom === USER_DETAILS_WORKFLOW } };

  const rules = nomineeRules(entity?.userPersonalDetails ?? {});
  /** After the first investment the fund houses have the nominee, so only invalid values can still be changed. */
  const isEditable = (field: FormField) => {
    const storedValue = stored?.[field];
    return !storedValue || !hasUserInvested || Boolean(rules[field](storedValue.trim(), form.values));
  };
  // After a first investment on another device these fields are settled, so they get their stored values back.
  useEffect(() => {
    const storedValues = formValues(stored);
    const changed = FIXED_FIELDS.filter((field) => !isEditable(field) && form.typed[field] !== storedValues[field]);
    if (changed.length === 0) return;
    form.set(Object.fromEntries(changed.map((field) => [field, storedValues[field]])));
    UIutils.showToast(SETTLED);
  }, [hasUserInvested]);

  const openForm = (nominee: number) => {
    open(nominee);
    setFormAsked(true);
  };
  if (isComplete && !showCart && !isFormAsked) {
    return (
      <NomineeShares
        canEdit={!hasUserInvested}
        isSaving={isSavingShares}
        nominees={nominees}
        onAdd={() => openForm(NOMINEE_SLOTS.find((free) => !getNomineeData(user, free)?.nomineeName) ?? 0)}
        onEdit={openForm}
        onTyped={setTypedShares}
        onUpdate={(shares) => saveShares(shares, nominees)}
        typed={typedShares}
      />
    );
  }

  const save = async () => {
    errorToast.dismiss();
    // Keeps the form open, with the sent values, until the screen is left.
    setFormAsked(true);
    const prepare = prepareSave();
    const refused = await saveDetails((now) => {
      const prepared = prepare(now);
      if (!prepared) {
        UIutils.showToast(MOST_NOMINEES);
        return null;
      }
      const { place, values } = prepared;
      const storedShare = shareText(getNomineeData(now, place)?.nomineePercentageShare);
      const nomineePercentageShare = storedShare || shareOfNewcomer(getNomineesList(now));
      return {
        slot: place,
        needsShare: !showCart && nomineePercentageShare === '0',
        change: createNomineeUpdateObject({ ...values, nomineePercentageShare }, place),
      };
    });
    form.refuse(refused);
    const [refusedShare] = refused?.nomineePercentageShare ?? [];
    if (refusedShare) errorToast.show({ text: refusedShare, duration: 5000 });
  };
  const goWithout = () =>
    saveDetails((now) => {
      const [nominee] = now ? getNomineesList(now) : [];
      if (!nominee || nominees.length > 0) return { slot, change: { nomineeOpted: false } };
      UIutils.showToast(`You have added ${nominee.nomineeName} as your nominee meanwhile.`);
      return null;
    });
  const { nomineeName, nomineeDateOfBirth, nomineeRelation } = form.values;
  const metabaseData = { nomineeName, nomineeDateOfBirth, nomineeRelation };

  return (
    <Page>
      <NomineeForm
        foot={(isValid) =>
          purchase ? (
            <View>
              <CartBar
                cart={purchase}
                disabled={!isValid}
                onPress={save}
                subTitle={nameWithCategory(purchase)}
                trackingData={{ extraInfo: { label: 'Next', screen: 'Nominee Details Screen' }, metabaseData }}
              />
              <PressGuard does={hasNomineeDetails(user) ? 'with' : 'without'} isIrreversible>
                {hasNomineeDetails(user) ? (
                  <OtherWay
                    label={`Proceed with ${nominees[0]?.nomineeName}`}
                    onPress={leave}
                    reportedAs="Proceed with nominee"
                  />
                ) : (
                  <OtherWay label="Proceed without nominee" onPress={goWithout} />
                )}
              </PressGuard>
            </View>
          ) : (
            <FootBar>
              <Button
                disabled={!isValid}
                label="Done"
                onPress={save}
                style={styles.button}
                trackCTAStatus
                trackingData={{ extraInfo: { label: 'Done' }, metabaseData }}
              />
            </FootBar>
          )
        }
        form={form}
        isEditable={isEditable}
        rules={rules}
        trackingData={trackingData}
      />
      <SavingSheet open={isSavingDetails} trackingData={trackingData} />
    </Page>
  );
}

/** The nominees: up to three people who get the investments if the investor dies. */
export default function NomineeDetails() {
  const { afterPhoneVerification = false } = useParams<'NOMINEE_DETAILS_ROUTE'>();
  const theme = useTheme();
  const query = useGetUserDetailsQuery({ fetchPolicy: 'cache-and-network' });
  useEffect(() => {
    if (afterPhoneVerification) UIutils.showToast(THANKS, theme[Color.ConrastBG]);
  }, []);
  // Without the stored record no form is shown, since saving an empty one would replace the nominee.
  return (
    <QueryView failure="page" query={query}>
      {(user) => <Nominees user={user} />}
    </QueryView>
  );
}
