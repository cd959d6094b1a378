import type { TipoPlataforma } from './tipo-plataforma';

/** A platform tab of the app configuration. */
export interface Plataforma {
  tipo: TipoPlataforma;
  nome: string;
  /** The route's segments; the back end sends them as JSON text. */
  rota: string[];
  icone: string;
  ordem: number;
  ativo: boolean;
  label?: string;
  exibirLabel?: boolean;
}
