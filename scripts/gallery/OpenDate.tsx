import { useState } from 'react';
import { TextView } from '@/ui/kit';
import { DatePickerSheet } from '@/ui/widgets/DatePickerSheet';
import { useCalls } from './useCalls';

export function OpenDate() {
  const { logCall, list } = useCalls();
  const [isOpen, setOpen] = useState(true);
  return (
    <>
      <TextView>Behind the question</TextView>
      {list}
      <DatePickerSheet
        date="1993-11-04"
        max="2007-07-15"
        onClose={() => setOpen(false)}
        onConfirm={(date) => {
          logCall('born')(date);
          setOpen(false);
        }}
        open={isOpen}
        text="Please choose your date of birth."
        title="Date of Birth"
      />
    </>
  );
}
