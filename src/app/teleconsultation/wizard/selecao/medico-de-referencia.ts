/*
 * Derives the lists of places and of doctors from the same flat records, which hold one pairing of
 * doctor and place each, so both are repeated there. The input stays unchanged, because sorting
 * works on the new array that filter and map produce.
 */
import { acha } from '#core/text/acha';
import type { Codigo } from '#core/text/mesmo-codigo';
import { compararTextos } from '#core/text/texto';
import type {
  LocalMedicoReferencia,
  MedicoTeleconsulta,
  UnidadeTeleconsulta,
} from '../models/escolhas';

/** The places where reference doctors work. Each comes once, sorted by name. */
export function unidadesDeReferencia(
  locais: readonly LocalMedicoReferencia[],
): UnidadeTeleconsulta[] {
  return locais
    .filter(
      ({ codigoLocal }, indice) =>
        locais.findIndex((outro) => outro.codigoLocal === codigoLocal) === indice,
    )
    .map(({ codigoLocal, nomeLocal, endereco }) => ({
      ...endereco,
      codigo: codigoLocal,
      descricao: nomeLocal,
    }))
    .sort((a, b) => compararTextos(a.descricao, b.descricao));
}

/** The reference doctors of one place, or of all places. Each comes once, sorted by name. */
export function medicosDeReferencia(
  locais: readonly LocalMedicoReferencia[],
  termo: string,
  unidade?: Codigo,
): MedicoTeleconsulta[] {
  // Filtering by place must come before removing duplicates. If a doctor has records for places 1
  // and 2 and place 2 is wanted, the reverse order would keep the record of place 1 and then drop
  // it, losing the doctor.
  return locais
    .filter(
      ({ codigoLocal, nomeMedico }) =>
        acha(termo, nomeMedico) && (unidade === undefined || codigoLocal === unidade),
    )
    .filter(
      ({ codigoMedico }, indice, todos) =>
        todos.findIndex((outro) => outro.codigoMedico === codigoMedico) === indice,
    )
    .map((local) => ({
      codigo: local.codigoMedico,
      nome: local.nomeMedico,
      especialidadeCodigo: local.codigoEspecialidade,
      especialidadeDescricao: local.descricaoEspecialidade,
    }))
    .sort((a, b) => compararTextos(a.nome, b.nome));
}
