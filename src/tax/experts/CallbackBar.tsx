import { Button } from '@/ui/kit';
import { FootBar } from '@/ui/widgets/FootBar';
import { RequestCallBackBottomSheet } from './RequestCallBackBottomSheet';
import { useCallbackRequest } from './useCallbackRequest';

/** A button to request a call from an expert, at the bottom of the pages about experts. */
export function CallbackBar() {
  const { open, sheet } = useCallbackRequest();
  return (
    <>
      <FootBar>
        <Button
          label="Request a callback"
          onPress={open}
          style={{ margin: 0 }}
          trackingData={{ extraInfo: { label: 'Request a Callback' } }}
        />
      </FootBar>
      <RequestCallBackBottomSheet {...sheet} />
    </>
  );
}
