import type { SugestaoDeEndereco } from '#core/device/google-maps-service';
import { gravarLocal, lerListaLocal } from '#core/storage/local-json';

export type Sugestao = SugestaoDeEndereco;

interface Recente {
  endereco: Sugestao;
  /** In ms since 1970. */
  timestamp: number;
}

const CHAVE = 'address';

/** The addresses chosen last, the newest first. Without a maximum all that there are. */
export function lerRecentes(maximo?: number): Sugestao[] {
  return recentes()
    .slice(0, maximo)
    .map(({ endereco }) => endereco);
}

/** Stores an address at the top of the list. If there are more than `maximo`, the oldest is removed. */
export function guardarRecente(endereco: Sugestao, maximo?: number): void {
  const outros = recentes().filter((recente) => recente.endereco.place_id !== endereco.place_id);
  gravarLocal(CHAVE, [{ endereco, timestamp: Date.now() }, ...outros].slice(0, maximo));
}

function recentes(): Recente[] {
  return (lerListaLocal<Recente>(CHAVE) ?? [])
    .filter((recente) => recente.endereco?.place_id)
    .sort((um, outro) => outro.timestamp - um.timestamp);
}
