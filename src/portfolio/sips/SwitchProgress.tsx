import type { OnceStage } from '@/app/sending/onceSender';
import { useIsSlow } from '@/ui/kit/useIsSlow';
import { OnItsWay } from '@/ui/widgets/OnItsWay';
import { MomentPage } from '../MomentPage';

/** A wait that ends sooner looks as if nothing had been checked. */
const LEAST_MS = 3000;

/** Stands from the moment a switch is sent until the user has read that it was submitted. */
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
