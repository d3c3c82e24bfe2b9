import { Component, type ReactNode } from 'react';
import { captureException } from '@/device/crash';

interface ErrorBoundaryProps {
  /** Takes the place of what has a fault. `retry` draws that again. */
  fallback: (retry: () => void) => ReactNode;
  children: ReactNode;
}

/** A fault ends the part of the app that has it, not the app. */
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
