import { Component, type ReactNode } from 'react';
import { showRestartAlert } from '@/services/fatalError';

interface Props {
  /** What stands in place of the children once one of them has failed; `retry` draws them anew. */
  fallback?: (retry: () => void) => ReactNode;
  /** Hears of the failure in place of the user, who is otherwise asked to restart the app. */
  onError?: () => void;
  children?: ReactNode;
}

/** Keeps an error thrown while something is drawn from taking all that surrounds it along. */
export class ErrorBoundary extends Component<Props, { hasFailed: boolean }> {
  state = { hasFailed: false };

  static getDerivedStateFromError = () => ({ hasFailed: true });

  componentDidCatch(error: Error) {
    const { onError } = this.props;
    if (onError) onError();
    // Development builds keep the platform's own error screen.
    else if (!__DEV__) showRestartAlert(error);
  }

  retry = () => this.setState({ hasFailed: false });

  render() {
    const { fallback, children } = this.props;
    return this.state.hasFailed ? fallback?.(this.retry) : children;
  }
}
