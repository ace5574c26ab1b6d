import { Component, type ReactNode } from 'react';
import { Text } from 'react-native';
import { EVENT_SENTRY_ERROR } from '@/names/events';
import { recordEvent } from '@/services/analytics';
import { logError } from '@/services/errors';

const NO_MESSAGE = 'Something went wrong. Please close the app and open it again.';

interface State {
  failed: boolean;
  message: string;
}

const messageOf = (failure: unknown) => (failure instanceof Error ? failure.message : String(failure ?? ''));

/** Reports an error that its children throw while rendering, and shows the error's message instead of them. */
export class ErrorBoundary extends Component<{ children?: ReactNode }, State> {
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
    if (!this.state.failed) return this.props.children;
    return <Text>{this.state.message || NO_MESSAGE}</Text>;
  }
}
