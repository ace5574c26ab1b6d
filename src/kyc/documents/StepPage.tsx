import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { Button } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { FootBar } from '@/ui/widgets/FootBar';
import { Page } from '@/ui/widgets/Page';
import { SavingSheet } from '@/ui/widgets/SavingSheet';
import { KycStep } from './SettledKyc';

interface Props {
  isReady: boolean;
  isSaving?: boolean;
  onNext: () => void;
  children: ReactNode;
}

const styles = StyleSheet.create({
  content: { padding: DIMENS.margin, gap: DIMENS.fieldMargin },
  button: { margin: 0 },
});

/** A step of the KYC: its form and the button to the next step. */
export const StepPage = ({ isReady, isSaving = false, onNext, children }: Props) => (
  <KycStep>
    <Page>
      <ScrollView contentContainerStyle={styles.content}>{children}</ScrollView>
      <FootBar>
        <Button
          disabled={!isReady}
          label="NEXT"
          onPress={onNext}
          style={styles.button}
          trackingData={{ extraInfo: { label: 'Next' } }}
        />
      </FootBar>
      <SavingSheet open={isSaving} />
    </Page>
  </KycStep>
);
