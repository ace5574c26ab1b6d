import { useQuery } from '@apollo/client/react';
import { StyleSheet, View } from 'react-native';
import { addressProofs, panCard } from '@/api/localState';
import { useNavigation } from '@/app/navigation/useNavigation';
import { ADDRESS_PROOFS } from '@/names/options';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { recordValidationErrorEvent } from '@/services/analytics';
import { Button, Input, TextView } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { FootBar } from '@/ui/widgets/FootBar';
import { Page } from '@/ui/widgets/Page';
import { Selector } from '@/ui/widgets/Selector';
import { type DocumentPicture, noteProofNumber, writeAddressProofToStore, writePanCard } from './documentRecords';
import { numberProblem } from './documentRules';
import { ImageSelector } from './ImageSelector';
import { KycStep } from './SettledKyc';
import { useProofForm } from './useProofForm';

const KINDS: readonly string[] = ADDRESS_PROOFS;

const styles = StyleSheet.create({
  content: { padding: DIMENS.margin, gap: DIMENS.largeMargin },
  part: { gap: DIMENS.marginMedium },
  button: { margin: 0 },
});

interface SlotProps {
  heading: string;
  /** Whether to show the heading. The pictures of the proof have one only once they are chosen. */
  isHeaded: boolean;
  title: string;
  picture: DocumentPicture | null | undefined;
  onPicked: (picture: DocumentPicture) => void;
}

const Slot = ({ heading, isHeaded, ...selector }: SlotProps) => (
  <View style={styles.part}>
    {isHeaded ? (
      <TextView accessibilityRole="header" type={TextType.Headline4}>
        {heading}
      </TextView>
    ) : null}
    <ImageSelector {...selector} />
  </View>
);

/** Asks for the PAN card and an address proof. They stay on the device until the signature is submitted. */
export default function KycDocuments() {
  const navigation = useNavigation();
  const pan = useQuery(panCard.document).data?.panCard;
  const proof = useQuery(addressProofs.document).data?.addressProofs;
  const position = KINDS.indexOf(proof?.type ?? '');
  const kind = ADDRESS_PROOFS[position];
  const form = useProofForm((kept) => ({ idNumber: kept?.idNumber ?? '' }));
  const { idNumber } = form.values;
  const { fields, isValid } = form.check({ idNumber: () => numberProblem(kind, idNumber) }, (_, errorMessage) =>
    recordValidationErrorEvent({ extraInfo: { errorMessage, fieldName: 'ID' } }),
  );
  const hasPictures = [pan, proof?.frontSide, proof?.backSide, proof?.selfi].every((picture) => picture?.uri);

  const choose = (chosen: number) => {
    if (chosen === position) return;
    form.restart({ idNumber: '' });
    writeAddressProofToStore({ type: ADDRESS_PROOFS[chosen], idNumber: '' });
  };
  const next = () => {
    // This version does not ask for the expiry date, so a stored one belongs to another proof.
    writeAddressProofToStore({ type: kind, idNumber, proofDocumentExipryDate: '' });
    navigation.navigate(RouteNames.KYC_PERSONAL_ROUTE);
  };
  const slot = (side: 'frontSide' | 'backSide' | 'selfi', heading: string, title: string) => (
    <Slot
      heading={heading}
      isHeaded={Boolean(proof?.[side]?.uri)}
      onPicked={(picture) => writeAddressProofToStore({ [side]: picture })}
      picture={proof?.[side]}
      title={title}
    />
  );
  return (
    <KycStep>
      <Page>
        <ScrollView contentContainerStyle={styles.content}>
          <Slot heading="PAN Card" isHeaded onPicked={writePanCard} picture={pan} title="Upload PAN card front side" />
          <View style={styles.part}>
            <TextView accessibilityRole="header" type={TextType.Headline4}>
              Choose address proof to upload
            </TextView>
            <Selector block items={ADDRESS_PROOFS} minWidthOfItem={0} onSelect={choose} selecteIndex={position} />
          </View>
          {kind ? (
            <>
              <Input
                {...fields.idNumber}
                holds="code"
                key={kind}
                label={`${kind} number`}
                onChangeText={(number) => {
                  fields.idNumber.onChangeText(number);
                  noteProofNumber(number);
                }}
              />
              {slot('frontSide', `${kind} front side`, `Upload ${kind} front side`)}
              {slot('backSide', `${kind} back side`, `Upload ${kind} back side`)}
              {slot('selfi', `Selfie with ${kind}`, `Upload selfie with ${kind}`)}
            </>
          ) : null}
        </ScrollView>
        <FootBar>
          <Button
            disabled={!isValid || !hasPictures}
            label="NEXT"
            onPress={next}
            style={styles.button}
            trackingData={{ extraInfo: { label: 'Next' } }}
          />
        </FootBar>
      </Page>
    </KycStep>
  );
}
