import { Component, type ComponentType, type ReactNode } from 'react';
import { Text } from 'react-native';
import { AfterErrorContext } from '@/api/hooks';
import { EVENT_SENTRY_ERROR } from '@/names/events';
import { recordEvent } from '@/services/analytics';
import { logError } from '@/services/errors';

const NO_MESSAGE = 'Something went wrong. Please close the app and open it again.';

interface Props {
  children?: ReactNode;
  /** Shown instead of the bare message. `onReload` renders the children again. */
  Failed?: ComponentType<{ text?: string; onReload: () => void }>;
}

interface State {
  failed: boolean;
  message: string;
  isRepeated?: boolean;
}

const messageOf = (failure: unknown) => (failure instanceof Error ? failure.message : String(failure ?? ''));

/** Reports an error that its children throw while rendering, and shows the error's message instead of them. */
export class ErrorBoundary extends Component<Props, State> {
  state: State = { failed: false, message: '' };

  static getDerivedStateFromError(failure: unknown): State {
    return { failed: true, message: messageOf(failure) };
  }

  componentDidCatch(failure: unknown) {
    const errorMessage = messageOf(failure);
    const extraInfo = { errorName: String(failure), ...(errorMessage ? { errorMessage } : null) };
    console.debug(JSON.stringify(extraInfo, null, 2));
    recordEvent({ eventName: EVENT_SENTRY_ERROR, extraInfo }, undefined, undefined, false);
    logError(failure, { caughtBy: 'ErrorBoundary' });
  }

  render() {
    const { children, Failed } = this.props;
    const { failed, message, isRepeated } = this.state;
    if (!failed) return isRepeated ? <AfterErrorContext value>{children}</AfterErrorContext> : children;
    if (!Failed) return <Text>{message || NO_MESSAGE}</Text>;
    const repeat = () => this.setState({ failed: false, isRepeated: true });
    return <Failed onReload={repeat} text={message || undefined} />;
  }
}
