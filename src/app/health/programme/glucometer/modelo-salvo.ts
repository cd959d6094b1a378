import { gravarLocal, lerLocal } from '#core/storage/local-json';
import type { ModeloGlicosimetro } from '../programa';

const CHAVE = 'modelo';

/**
 * The member chooses the model: the glucometers don't send it, and each model has its own format for the time.
 */
export function modeloSalvo(): ModeloGlicosimetro | null {
  return lerLocal<ModeloGlicosimetro>(CHAVE);
}

export function salvarModelo(modelo: ModeloGlicosimetro): void {
  gravarLocal(CHAVE, modelo);
}
