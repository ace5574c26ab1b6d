import { useRef, useState } from 'react';
import { withFolio, withSubject } from '@/app/messages/withSubject';
import { useNavigation } from '@/app/navigation/useNavigation';
import { BottomSheet } from '@/ui/kit';
import { BottomSheetLoader } from '@/ui/widgets/BottomSheetLoader';
import { downloadLockinStatement, type LockinStatement } from './lockinStatement';

/**
 * Downloads one statement at a time; `waiting` stands somewhere on the screen that asks for it. The back button sends it
 * to the background.
 */
export function useLockinStatement() {
  const navigation = useNavigation();
  const [isLoading, setLoading] = useState(false);
  const isBusy = useRef(false);
  const isAwaited = useRef(false);
  const download = async (statement: LockinStatement) => {
    if (isBusy.current) return;
    isBusy.current = true;
    isAwaited.current = true;
    setLoading(true);
    // Whoever no longer waits for it may look at another holding of the same screen.
    const isFocused = () => isAwaited.current && navigation.isFocused();
    const name = withFolio(statement.fundName, statement.folioNumber);
    await downloadLockinStatement(statement, (text) => withSubject({ isFocused }, name, text));
    isBusy.current = false;
    setLoading(false);
  };
  const continueInBackground = () => {
    isAwaited.current = false;
    setLoading(false);
  };
  const waiting = (
    <BottomSheet
      closeOnPressMask={false}
      height={70}
      onClose={(reason) => reason === 'user' && continueInBackground()}
      open={isLoading}
      trackingData={{ extraInfo: { label: 'Downloading document' } }}
    >
      <BottomSheetLoader loadingType="loading" message="Downloading details" />
    </BottomSheet>
  );
  return { download, waiting };
}
