import { useState } from 'react';
import { useBackButton } from '@/app/navigation/useBackButton';
import { TextType } from '@/names/textTypes';
import { ConfirmSheet } from '@/ui/widgets/ConfirmSheet';

/** The phone's back button asks before it leaves a form. */
export function BackGuard({ onLeave }: { onLeave: () => void }) {
  const [isAsking, setAsking] = useState(false);
  const stay = () => setAsking(false);
  useBackButton(() => {
    setAsking(true);
    return true;
  });
  const leave = () => {
    setAsking(false);
    onLeave();
  };
  return (
    <ConfirmSheet
      actions={[
        { label: 'Yes', onPress: leave },
        { label: 'No', onPress: stay },
      ]}
      onClose={stay}
      open={isAsking}
      title="Leaving ITR Filing?"
      titleType={TextType.Headline3}
    />
  );
}
