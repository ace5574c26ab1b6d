import type { OnceStage } from '@/app/sending/screenSender';
import { useIsSlow } from '@/ui/kit/useIsSlow';
import { OnItsWay } from '@/ui/widgets/OnItsWay';
import { MomentPage } from '../MomentPage';

/** After a shorter wait, it would look as if nothing had been checked. */
const LEAST_MS = 3000;

/** Shown from sending a switch until the user has read that it was submitted. */
export function SwitchProgress({ stage, title, onEnd }: { stage: OnceStage; title: string; onEnd: () => void }) {
  const hasWaited = useIsSlow(true, LEAST_MS);
  if (stage !== 'idle' || !hasWaited) {
    return <OnItsWay checking="Checking your request" sending="Sending your request" stage={stage} title={title} />;
  }
  return (
    <MomentPage
      onEnd={onEnd}
      text="Your request to switch from regular to direct fund is submitted successsfully"
      title="Request Submitted"
    />
  );
}
