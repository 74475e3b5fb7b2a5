import { Component, type ErrorInfo, type ReactNode } from 'react';
import './panelError.css';

interface PanelErrorBoundaryProps {
  /** Names the panel in the error notice. */
  readonly label?: string | undefined;
  /** A panel that stays mounted while hidden is retried when it is shown again. */
  readonly hidden?: boolean | undefined;
  readonly children: ReactNode;
}

interface Caught {
  readonly error: unknown;
}

/** Stops a panel that fails to render from crashing the game. A new `key` retries. */
export class PanelErrorBoundary extends Component<
  PanelErrorBoundaryProps,
  { readonly caught: Caught | null }
> {
  override state: { readonly caught: Caught | null } = { caught: null };

  static getDerivedStateFromError(error: unknown): { readonly caught: Caught } {
    return { caught: { error } };
  }

  override componentDidCatch(error: unknown, { componentStack }: ErrorInfo): void {
    console.error('Panel render error:', error, componentStack);
  }

  override componentDidUpdate({ hidden: wasHidden }: PanelErrorBoundaryProps): void {
    if (this.state.caught && wasHidden && !this.props.hidden) this.setState({ caught: null });
  }

  override render(): ReactNode {
    const { label = 'This panel', children } = this.props;
    const { caught } = this.state;
    if (!caught) return children;
    return <PanelError label={label} error={caught.error} />;
  }
}

function PanelError({ label, error }: { readonly label: string; readonly error: unknown }) {
  return (
    <div className="panel-error" role="alert">
      <strong>{label} hit an error.</strong>
      <p>{(error instanceof Error && error.message) || String(error)}</p>
      <p className="row-note">Switch tabs and back, or check the console for details.</p>
    </div>
  );
}
