import type { ScrollPickerItem } from './scroll-picker-item';

export interface Roda {
  itens: readonly ScrollPickerItem[];
  /** Read aloud. */
  nome: string;
  /** How many times wider than usual. */
  tamanho?: number;
  /** Stands beside the chosen entry: "h". */
  sufixo?: string;
}

/** Wheels side by side. What one of them offers may depend on what the others show. */
export interface RodasConfig {
  title?: string;
  /** What each wheel shows first; one that doesn't offer it shows its first entry. */
  valores: readonly unknown[];
  rodas: (valores: readonly unknown[]) => Roda[];
  /** What the modal closes with; the values themselves unless this makes something of them. */
  resultado?: (valores: readonly unknown[]) => unknown;
  /** The button that takes the choice. */
  confirmar?: string;
}
