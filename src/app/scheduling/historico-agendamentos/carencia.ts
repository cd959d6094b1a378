/*
 * Turns the two waiting-period end dates of a patient's plan into a notice for the member, or into
 * undefined when neither date is still to come.
 */
import { formatarDia, hoje, lerDia } from '#core/text/dia';
import type { PlanoBeneficiario } from '../agendamento';

export interface CarenciaDoPlano {
  /** Whether the waiting period covers everything that can be booked. */
  total: boolean;
  titulo: string;
  texto: string;
  /** The end of the next waiting period. */
  ate: string;
}

export function carenciaDoPlano(
  plano: PlanoBeneficiario | null | undefined,
): CarenciaDoPlano | undefined {
  // Missing dates drop out through the empty array. The comparison is strict, so a period that
  // ends today no longer counts.
  const futuras = [
    plano?.dataCarenciaConsultaExameBasico,
    plano?.dataCarenciaTerapiaExamesEspeciais,
  ]
    .flatMap((data) => lerDia(data) ?? [])
    .filter((dia) => dia > hoje())
    .sort();
  if (!futuras.length) return undefined;
  // The days sort as text, so the first is the nearest: with 2030-03-10 and 2030-02-01 ahead,
  // `ate` shows 1 February and `total` is true.
  const ate = formatarDia(futuras[0]);
  return futuras.length === 2
    ? {
        total: true,
        ate,
        titulo: 'Seu plano está em período de carência',
        texto:
          'Você poderá usufruir do seu plano para agendamento de consultas e procedimentos eletivos',
      }
    : {
        total: false,
        ate,
        titulo: 'Seu plano ainda tem carências',
        texto:
          'Você já pode usufruir de seu plano. Porém, ainda há especialidades e procedimentos que estão em carência. Consulte os prazos no momento do agendamento',
      };
}
