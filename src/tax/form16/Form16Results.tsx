import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { BRANCH_FORM16_UPLOADED } from '@/names/constants';
import { TextType } from '@/names/textTypes';
import { attribution } from '@/platform/attribution';
import { Card, SummaryRow, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { type Form16ParseResult, promptsOf, summaryOf } from './form16Answer';
import { UploadCard } from './UploadCard';
import { recordUpload } from './UploadSheets';
import type { ReadDocument } from './useForm16Upload';

const styles = StyleSheet.create({
  list: { gap: DIMENS.margin, paddingTop: DIMENS.mediumPadding },
  prompts: { gap: DIMENS.margin, marginTop: DIMENS.margin },
  centred: { alignItems: 'center', gap: DIMENS.smallMargin },
  text: { textAlign: 'center' },
});

function ReadCard({ fileName, result }: ReadDocument) {
  const { title, rows } = summaryOf(result);
  return (
    <Card icon="check-circle" iconRole="success" subTitle={fileName} title={title} type="summary">
      {rows.map(([name, value]) => (
        <SummaryRow key={name} title={name} value={value} />
      ))}
    </Card>
  );
}

/** One card for each document that was read, the oldest first. */
export const Form16Results = ({ documents }: { documents: readonly ReadDocument[] }) => (
  <View style={styles.list}>
    {documents.map((document, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: the same document may be read twice, and the order never changes
      <ReadCard key={index} {...document} />
    ))}
  </View>
);

interface NextDocumentsProps {
  result: Form16ParseResult;
  onStartOver: (label: string) => void;
}

/** What the user may have to add to the newest document. */
export function NextDocuments({ result, onStartOver }: NextDocumentsProps) {
  useEffect(() => {
    recordUpload('Form16ParseSuccess', { isTANParsed: Boolean(result.pdfParsedValues?.tan) });
    attribution.logCustomEvent(BRANCH_FORM16_UPLOADED);
  }, [result]);
  const { wantsPartB, hadOtherEmployer, donation } = promptsOf(result);
  return (
    <View style={styles.prompts}>
      {wantsPartB ? (
        <>
          <TextView color={Color.Text2} type={TextType.Body}>
            For seamless filing, Please upload your <TextView type={TextType.Action}>Form 16 (B) </TextView>too!
          </TextView>
          <UploadCard onPress={() => onStartOver('UploadForm16(B)')} title="Upload Form 16 (B)" />
        </>
      ) : null}
      {hadOtherEmployer ? (
        <>
          <TextView color={Color.Text2} type={TextType.Body}>
            Switched jobs in this financial year? You can upload multiple form-16 PDFs one after the other. You can also
            add details of multiple jobs manually in the ITR form.
          </TextView>
          <UploadCard onPress={() => onStartOver('UploadForm16(multiple employer)')} title="Upload another Form 16" />
        </>
      ) : null}
      {donation ? (
        <View style={styles.centred}>
          <TextView accessibilityRole="header" type={TextType.Headline4}>
            Important!
          </TextView>
          <TextView style={styles.text} type={TextType.Body}>
            {`According to your Form-16, you made a charitable donation of Rs. ${donation}`}
          </TextView>
          <TextView color={Color.Text2} style={styles.text} type={TextType.Body}>
            The I-T department requires you to submit an itemized breakup of your 80G donations in your tax return. You
            can enter it while reviewing your ITR return.
          </TextView>
        </View>
      ) : null}
    </View>
  );
}
