import { Component, type ReactNode } from 'react';
import { captureException } from '@/device/crash';

interface ErrorBoundaryProps {
  /** Rendered in place of the children when they have thrown an error. `retry` renders the children again. */
  fallback: (retry: () => void) => ReactNode;
  children: ReactNode;
}

/**
 * If a child throws an error while rendering, this component reports the error and shows `fallback`. The rest
 * of the app keeps working.
 */
export class ErrorBoundary extends Component<ErrorBoundaryProps, { hasFailed: boolean }> {
  state = { hasFailed: false };
  static getDerivedStateFromError = () => ({ hasFailed: true });

  componentDidCatch(error: unknown) {
    captureException(error);
  }

  render() {
    const retry = () => this.setState({ hasFailed: false });
    return this.state.hasFailed ? this.props.fallback(retry) : this.props.children;
  }
}
