import { useQuery } from '@apollo/client/react';
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { addressProofs, panCard } from '@/api/localState';
import { useNavigation } from '@/app/navigation/useNavigation';
import { useForm } from '@/app/useForm';
import { ADDRESS_PROOFS } from '@/names/options';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { recordValidationErrorEvent } from '@/services/analytics';
import { Button, Container, Input, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { FootBar } from '@/ui/widgets/FootBar';
import { Selector } from '@/ui/widgets/Selector';
import { type DocumentPicture, writeAddressProofToStore, writePanCard } from './documentRecords';
import { numberProblem } from './documentRules';
import { ImageSelector } from './ImageSelector';

const styles = StyleSheet.create({
  content: { padding: DIMENS.margin, gap: DIMENS.largeMargin },
  part: { gap: DIMENS.marginMedium },
  button: { margin: 0 },
});

interface SlotProps {
  heading: string;
  /** A slot of the proof says what it is only once it holds a picture. */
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

/** Pictures of the PAN card and of a proof of address. They are kept on the device until the signature sends them. */
export default function KycDocuments() {
  const navigation = useNavigation();
  const pan = useQuery(panCard.document).data?.panCard;
  const proof = useQuery(addressProofs.document).data?.addressProofs;
  const [position, setPosition] = useState(-1);
  const kind = ADDRESS_PROOFS[position];
  const form = useForm({ idNumber: '' });
  const { idNumber } = form.values;
  const { fields, isValid } = form.check({ idNumber: () => numberProblem(kind, idNumber) }, (_, errorMessage) =>
    recordValidationErrorEvent({ extraInfo: { errorMessage, fieldName: 'ID' } }),
  );
  const hasPictures = [pan, proof?.frontSide, proof?.backSide, proof?.selfi].every((picture) => picture?.uri);

  const next = () => {
    writeAddressProofToStore({ type: kind, idNumber });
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
    <Container paddingHorizontal={0} paddingVertical={0}>
      <ScrollView contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
        <Slot heading="PAN Card" isHeaded onPicked={writePanCard} picture={pan} title="Upload PAN card front side" />
        <View style={styles.part}>
          <TextView accessibilityRole="header" type={TextType.Headline4}>
            Choose address proof to upload
          </TextView>
          <Selector
            block
            items={ADDRESS_PROOFS}
            minWidthOfItem={0}
            onSelect={(chosen) => {
              setPosition(chosen);
              form.restart();
            }}
            selecteIndex={position}
          />
        </View>
        {kind ? (
          <>
            <Input {...fields.idNumber} key={kind} holds="code" label={`${kind} number`} />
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
    </Container>
  );
}
