import { formatarDia } from '#core/text/dia';
import { juntar } from '#core/text/juntar';
import { lerMomentoDaClinica } from '#core/text/momento';
import { relogioDaClinica } from '#core/text/relogio-da-clinica';
import type { LocalAtendimento } from './registros';

export function dataDe(momento: string): string {
  return formatarDia(relogioDaClinica(lerMomentoDaClinica(momento)));
}

export function horaDe(momento: string): string {
  return relogioDaClinica(lerMomentoDaClinica(momento)).slice(11, 16);
}

export function linhasDoLocal(local: LocalAtendimento): string[] {
  return [
    juntar(' - ', juntar(', ', local.logradouro, local.numero), local.complemento),
    juntar('-', juntar(', ', local.bairro, local.cidade), local.uf),
    local.cep ? `CEP: ${local.cep}` : '',
  ].filter(Boolean);
}

/** Rounds the distance up, since a road is longer than the straight line: up to 1 km, then in steps of 3. */
export function calcularDistancia(km: number): string {
  const limite = km < 1 ? 1 : 3 * Math.floor(km / 3) + 3;
  return `Menos de ${limite.toLocaleString('pt-BR')} km`;
}
