import { Endereco } from './endereco';
import type { TipoLocal } from './tipo-local';

/** A place that the member has saved, to search around it. */
export class EnderecoCliente extends Endereco {
  /** Missing until the back end has saved the place. */
  id?: number;
  tipo?: TipoLocal | null;
  nome?: string;
}
