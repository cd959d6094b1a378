import { Endereco } from './endereco';
import type { TipoLocal } from './tipo-local';

/** A place that the member keeps, to search around it. */
export class EnderecoCliente extends Endereco {
  /** Of a place that the back end already holds. */
  id?: number;
  tipo?: TipoLocal | null;
  nome?: string;
}
