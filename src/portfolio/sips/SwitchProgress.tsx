import { useEffect, useState } from 'react';
import { Loader } from '@/ui/kit';
import { MomentPage } from '../MomentPage';

/** A wait that ends sooner looks as if nothing had been checked. */
const LEAST_MS = 3000;

/** Stands from the moment a switch is sent until the user has read that it was submitted. */
export function SwitchProgress({ isSubmitted, onEnd }: { isSubmitted: boolean; onEnd: () => void }) {
  const [hasWaited, setWaited] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setWaited(true), LEAST_MS);
    return () => clearTimeout(timer);
  }, []);
  if (!isSubmitted || !hasWaited) return <Loader lottieLoader />;
  return (
    <MomentPage
      onEnd={onEnd}
      text="Your request to switch from regular to direct fund is submitted successsfully"
      title="Request Submitted"
    />
  );
}
