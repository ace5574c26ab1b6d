import { CodeEntry } from './CodeEntry';

export default function OtpVerification02() {
  return <CodeEntry />;
}
