import { juntar } from '#core/text/juntar';
import type { LocalAtendimento } from './registros';

/** Appointments are kept in the clinic's time, wherever the phone is. */
const FUSO = { timeZone: 'America/Sao_Paulo' };

export function dataDe(momento: string): string {
  return new Date(momento).toLocaleDateString('pt-BR', FUSO);
}

export function horaDe(momento: string): string {
  return new Date(momento).toLocaleTimeString('pt-BR', { ...FUSO, timeStyle: 'short' });
}

export function linhasDoLocal(local: LocalAtendimento): string[] {
  return [
    juntar(' - ', juntar(', ', local.logradouro, local.numero), local.complemento),
    juntar('-', juntar(', ', local.bairro, local.cidade), local.uf),
    local.cep ? `CEP: ${local.cep}` : '',
  ].filter(Boolean);
}

/** A straight line is no road: up to 1 km, then in steps of 3. */
export function calcularDistancia(km: number): string {
  const limite = km < 1 ? 1 : 3 * Math.floor(km / 3) + 3;
  return `Menos de ${limite.toLocaleString('pt-BR')} km`;
}
