import { useRef, useState } from 'react';
import { withFolio, withSubject } from '@/app/messages/withSubject';
import { useNavigation } from '@/app/navigation/useNavigation';
import { BottomSheet } from '@/ui/kit';
import { BottomSheetLoader } from '@/ui/widgets/BottomSheetLoader';
import { downloadLockinStatement, type LockinStatement } from './lockinStatement';

/**
 * Downloads one statement at a time. The calling screen must render `waiting`. The back button moves the download to
 * the background.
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
    // A user who no longer waits may be looking at another holding on the same screen, so the message must name this
    // one.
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
