import { InjectionToken, type OutputRef, type Type } from '@angular/core';

export interface ToastOptions {
  title?: string;
  description?: string;
  /** Classes of the icon, which is shown with `showIcon`. */
  iconClass?: string;
  showIcon?: boolean;
  color?: 'danger' | 'success' | 'warning' | 'primary' | 'secondary';
  toastPosition?: 'bottom' | 'top' | 'half-bottom' | 'md-bottom' | 'center' | 'md-top' | '';
  /** Runs when the toast is tapped. */
  function?: () => unknown;
  styleTitle?: Record<string, string>;
  styleDescription?: Record<string, string>;
  /** Title and description are HTML. */
  innerHTMLText?: boolean;
  /** Whether a tap also closes the toast. */
  clickClose?: boolean;
  /** How long the toast stays, in ms. */
  delay?: number;
  duration?: number;
}

/**
 * The component that shows a toast. It gets the options as its inputs, and `click` tells whether a tap closes
 * the toast.
 */
export interface ComponenteToast {
  readonly click: OutputRef<boolean>;
}

/** Filled in `app.config.ts`; without it there are no toasts. */
export const CARREGAR_TOAST = new InjectionToken<
  (() => Promise<Type<ComponenteToast>>) | undefined
>('CARREGAR_TOAST', { factory: () => undefined });
