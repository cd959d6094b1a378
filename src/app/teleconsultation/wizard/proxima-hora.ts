import { dayjs } from '#core/text/dayjs';

/** The hour that begins now, for which a consultation at once is asked. */
export function proximaHora(): { dataHoraInicio: string; dataHoraTermino: string } {
  const agora = dayjs();
  return { dataHoraInicio: agora.format(), dataHoraTermino: agora.add(1, 'hour').format() };
}
