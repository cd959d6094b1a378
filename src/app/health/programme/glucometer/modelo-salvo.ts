import { gravarLocal, lerLocal } from '#core/storage/local-json';
import type { ModeloGlicosimetro } from '../programa';

const CHAVE = 'modelo';

/** The meters don't say which model they are, and each keeps time its own way. */
export function modeloSalvo(): ModeloGlicosimetro | null {
  return lerLocal<ModeloGlicosimetro>(CHAVE);
}

export function salvarModelo(modelo: ModeloGlicosimetro): void {
  gravarLocal(CHAVE, modelo);
}
