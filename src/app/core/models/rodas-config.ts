import type { ScrollPickerItem } from './scroll-picker-item';

export interface Roda {
  itens: readonly ScrollPickerItem[];
  /** The wheel's name for screen readers. */
  nome: string;
  /** How many times wider than usual the wheel is. */
  tamanho?: number;
  /** Text beside the chosen entry, such as "h". */
  sufixo?: string;
}

/** A modal with wheels side by side. The entries of one wheel may depend on what the others show. */
export interface RodasConfig {
  title?: string;
  /** The value that each wheel shows first. A wheel without that value begins with its first entry. */
  valores: readonly unknown[];
  rodas: (valores: readonly unknown[]) => Roda[];
  /** Makes the value that the modal closes with. Without it, the modal closes with the wheels' values. */
  resultado?: (valores: readonly unknown[]) => unknown;
  /** The label of the button that confirms the choice. */
  confirmar?: string;
}
