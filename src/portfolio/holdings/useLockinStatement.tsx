import { useRef, useState } from 'react';
import { naming } from '@/app/naming';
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
  const download = async (statement: LockinStatement) => {
    if (isBusy.current) return;
    isBusy.current = true;
    setLoading(true);
    await downloadLockinStatement(statement, (text) => naming(navigation, statement.fundName, text));
    isBusy.current = false;
    setLoading(false);
  };
  const waiting = (
    <BottomSheet
      closeOnPressMask={false}
      height={70}
      onClose={(reason) => reason === 'user' && setLoading(false)}
      open={isLoading}
      trackingData={{ extraInfo: { label: 'Downloading document' } }}
    >
      <BottomSheetLoader loadingType="loading" message="Downloading details" />
    </BottomSheet>
  );
  return { download, waiting };
}
