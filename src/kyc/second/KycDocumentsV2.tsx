import { useQuery } from '@apollo/client/react';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { addressProofs, panCard } from '@/api/localState';
import { useNavigation } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { EVENT_DROP_DOWN, EVENT_TEXT_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { recordEvent, recordValidationErrorEvent } from '@/services/analytics';
import { Button, Header, Input, TextView } from '@/ui/kit';
import { DateInput } from '@/ui/kit/DateInput';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { FootBar } from '@/ui/widgets/FootBar';
import { Page } from '@/ui/widgets/Page';
import { PressField } from '@/ui/widgets/PressField';
import { ADDRESS_PROOFS, type AddressProofKey } from '../addressProofKinds';
import {
  forgetPicture,
  NO_PICTURE,
  noteProofNumber,
  writeAddressProofToStore,
  writePanCard,
} from '../documents/documentRecords';
import { KycStep } from '../documents/SettledKyc';
import { useProofForm } from '../documents/useProofForm';
import { DocumentTypesSheet } from './DocumentTypesSheet';
import { FileSelector } from './FileSelector';
import { expires, expiryProblem, kindOf, proofNumberProblem } from './proofRules';

type Proof = ReturnType<typeof addressProofs.read> | undefined;
type Side = 'frontSide' | 'backSide' | 'selfi';
const SIDES: readonly Side[] = ['frontSide', 'backSide', 'selfi'];

const styles = StyleSheet.create({
  content: { padding: DIMENS.padding, gap: DIMENS.fieldMargin },
  heading: { marginBottom: -DIMENS.mediumMargin },
  row: { flexDirection: 'row', gap: DIMENS.marginMedium },
  half: { flex: 1, gap: DIMENS.mediumMargin },
  button: { margin: 0 },
});

const Heading = ({ text }: { text: string }) => (
  <TextView accessibilityRole="header" style={styles.heading} type={TextType.Headline4}>
    {text}
  </TextView>
);

interface DocumentsProps {
  kind: AddressProofKey;
  proof: Proof;
  onAskKind: () => void;
}

/** The form for one kind of proof, filled with the stored records. */
function Documents({ kind, proof, onAskKind }: DocumentsProps) {
  const navigation = useNavigation();
  const pan = useQuery(panCard.document).data?.panCard;
  const { type, placeholder } = ADDRESS_PROOFS[kind];
  /** The user has left the field with an incomplete date. */
  const [isHalfTyped, setHalfTyped] = useState(false);

  const form = useProofForm((kept) => ({
    idNumber: kept?.idNumber ?? '',
    expiry: kept?.proofDocumentExipryDate ?? '',
  }));
  const { idNumber, expiry } = form.values;
  const { fields, isValid } = form.check(
    {
      idNumber: () => proofNumberProblem(kind, idNumber),
      expiry: (date) => (expires(kind) ? expiryProblem(date) : undefined),
    },
    (field, errorMessage) => {
      if (field === 'idNumber') {
        recordValidationErrorEvent({ extraInfo: { errorMessage, fieldName: 'Proof number' } });
      }
    },
  );
  const hasPictures = [pan, ...SIDES.map((side) => proof?.[side])].every((picture) => picture?.uri);
  const proofDocumentExipryDate = expires(kind) ? expiry : '';

  const goOn = () => {
    writeAddressProofToStore({ type, idNumber, proofDocumentExipryDate });
    navigation.navigate(RouteNames.KYC_PERSONAL_ROUTE);
  };

  const trackingData = { extraInfo: { proofType: kind } };
  const picture = (side: Side, iconName: string, label: string, alternateLabel?: string) => (
    <FileSelector
      alternateLabel={alternateLabel}
      iconName={iconName}
      label={label}
      onImageSelected={(chosen) => {
        // Another kind of proof may have been chosen while the picture was being stored.
        if (kindOf(addressProofs.read()?.type) === kind) writeAddressProofToStore({ [side]: chosen });
        else forgetPicture(chosen).catch(console.debug);
      }}
      picture={proof?.[side]}
    />
  );
  return (
    <>
      <ScrollView contentContainerStyle={styles.content}>
        <Heading text="PAN Card" />
        <FileSelector
          alternateLabel="PAN card front"
          iconName="doc-front"
          label="PAN card front side"
          onImageSelected={writePanCard}
          picture={pan}
        />
        <Heading text="Address Proof" />
        <View style={styles.row}>
          <View style={styles.half}>
            <PressField
              label="Proof Type"
              onPress={onAskKind}
              trackingData={{ eventName: EVENT_DROP_DOWN, extraInfo: { label: 'Proof type', selected: kind } }}
              value={type}
            />
            <TextView
              accessibilityRole="link"
              color={Color.Primary}
              onPress={() => {
                const extraInfo = { label: 'View Sample', proofType: kind };
                recordEvent({ eventName: EVENT_TEXT_CLICKED, extraInfo });
                navigation.navigate(RouteNames.KYC_SAMPLE_DOCUMENTS_ROUTE, { proofType: kind });
              }}
              type={TextType.Action}
            >
              View Sample
            </TextView>
          </View>
          <View style={styles.half}>
            <Input
              {...fields.idNumber}
              holds="code"
              label="Proof number"
              onChangeText={(number) => {
                fields.idNumber.onChangeText(number);
                noteProofNumber(number);
              }}
              placeholder={placeholder}
              showPlaceholder
              trackingData={trackingData}
            />
          </View>
        </View>
        {expires(kind) ? (
          <DateInput
            date={expiry}
            error={isHalfTyped ? 'Please enter a valid date.' : fields.expiry.error}
            label="Date of Expiry"
            onSelected={(date) => {
              setHalfTyped(false);
              fields.expiry.onChangeText(date);
              writeAddressProofToStore({ proofDocumentExipryDate: date });
            }}
            onValidate={(text) => {
              setHalfTyped(text.length > 0 && text.length < 10);
              fields.expiry.onBlur();
            }}
            trackingData={trackingData}
          />
        ) : null}
        {picture('frontSide', 'doc-front', `${type} front side`, `${type} front`)}
        {picture('backSide', 'doc-back', `${type} back side`, `${type} back`)}
        {picture('selfi', 'selfie', `Selfie with ${type}`)}
      </ScrollView>
      <FootBar>
        <Button
          disabled={!isValid || !hasPictures}
          label="Continue"
          onPress={goOn}
          style={styles.button}
          trackCTAStatus
          trackPress={false}
          trackingData={{ extraInfo: { label: 'Continue' } }}
        />
      </FootBar>
    </>
  );
}

/** Asks for PAN card and address proof. They stay on the device until the signature is submitted. */
export default function KycDocumentsV2() {
  const navigation = useNavigation();
  const proof = useQuery(addressProofs.document).data?.addressProofs;
  const kind = kindOf(proof?.type);
  const [isSheetOpen, setSheetOpen] = useState(false);

  const choose = (next: AddressProofKey) => {
    // Pictures and texts are valid only for the kind that they were entered for.
    if (next === kind) return;
    for (const side of SIDES) forgetPicture(proof?.[side]).catch(console.debug);
    const pictures = { frontSide: NO_PICTURE, backSide: NO_PICTURE, selfi: NO_PICTURE };
    const texts = { type: ADDRESS_PROOFS[next].type, idNumber: '', address: '', proofDocumentExipryDate: '' };
    writeAddressProofToStore({ ...texts, ...pictures });
  };
  return (
    <Page>
      <Header elevated={false} onBackPress={() => navigation.goBack()} showBackbutton title="Upload Documents" />
      <KycStep>
        <Documents key={kind} kind={kind} onAskKind={() => setSheetOpen(true)} proof={proof} />
      </KycStep>
      <DocumentTypesSheet
        confirmedType={kind}
        onClose={() => setSheetOpen(false)}
        onTypeSelected={choose}
        open={isSheetOpen}
      />
    </Page>
  );
}
