import { useEffect } from 'react';
import { Picker, TextView } from '@/ui/kit';
import { UIutils } from '@/ui/widgets/UIutils';

export function OpenPicker() {
  useEffect(() => {
    document.querySelector<HTMLElement>('[role=combobox]')?.click();
    UIutils.showToast('Receipt downloaded', undefined, 'View');
  }, []);
  return (
    <>
      <Picker
        data={['Self', 'Spouse', 'Father', 'Mother', 'Son', 'Daughter', 'Other']}
        selectedValue={1}
        title="Relation"
      />
      <TextView>Under the open list</TextView>
    </>
  );
}
