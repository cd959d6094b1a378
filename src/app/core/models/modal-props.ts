import type { Signal } from '@angular/core';
import type { ValidatorFn } from '@angular/forms';

/** What an alert shows, from top to bottom. `title` and `description` are HTML. */
export interface ModalProps {
  title?: string;
  titleClasses?: string[];
  /** A signal may change it while the modal is open. */
  description?: string | Signal<string>;
  imagerUrl?: string;
  imageClasses?: string[];
  imageStyle?: Record<string, string>;
  /** Icon classes, instead of a picture. */
  icon?: string;
  /** The modal is about the app, not about the member: it stays open when the session ends. */
  doAplicativo?: true;
  /** Only an explicit false hides the close button. */
  showCloseButton?: boolean;
  /** Fields, which turn the modal into a small form. */
  inputs?: ModalInput[];
  mensagem?: ModalMensagem;
  actions?: ModalAction[];
  actionsClasses?: string[];
}

export interface ModalAction {
  /** For "href-tel" also the number that is called. */
  label: string;
  /** "submit" closes with the form's values, "callback" runs `callback` and closes, "dismiss" closes. */
  type?: 'submit' | 'callback' | 'dismiss' | 'href-tel';
  callback?: () => unknown;
  color?: string;
  /** "outline-forced" stays an outline in the insurer's look, which draws "outline" without an edge. */
  fill?: 'solid' | 'outline' | 'clear' | 'outline-forced';
  expand?: 'block' | 'full' | 'none';
  size?: 'small' | 'default' | 'large';
  classes?: string[];
  icone?: string;
}

/** A field of the form; the modal closes with a record from each `name` to its value. */
export interface ModalInput {
  name: string;
  label: string;
  type?: string;
  value?: string;
  validators?: ValidatorFn | ValidatorFn[];
  /** Callers may set it, but it has no effect: a text field has nothing to choose from. */
  options?: readonly unknown[];
  maxlength?: number;
}

/** A labelled value that can be tapped, such as a bar code to be copied. */
export interface ModalMensagem {
  labelContainer: string;
  container: string;
  iconContainer?: string;
  containerFn?: () => unknown;
}
