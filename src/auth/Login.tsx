import { AuthScreen } from './AuthScreen';
import { EmailForm } from './EmailForm';
import { useLeaveSignIn } from './useLeaveSignIn';
import { useTask } from './useTask';

/** Signing in by e-mail only, without the buttons for Google and Apple. */
export default function Login() {
  const { busy, start } = useTask();
  const leave = useLeaveSignIn();
  return (
    <AuthScreen busy={busy} onBack={leave} subtitle="For your funds and your tax return." title="Sign in or sign up">
      <EmailForm autoFocus start={start} />
    </AuthScreen>
  );
}
