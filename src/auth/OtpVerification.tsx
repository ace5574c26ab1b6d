import { CodeEntry } from './CodeEntry';

export default function OtpVerification() {
  return <CodeEntry fallbacks />;
}
