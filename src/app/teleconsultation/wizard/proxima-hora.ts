import { dayjs } from '#core/text/dayjs';

/** The hour that begins now, for a consultation that is to take place at once. */
export function proximaHora(): { dataHoraInicio: string; dataHoraTermino: string } {
  const agora = dayjs();
  return { dataHoraInicio: agora.format(), dataHoraTermino: agora.add(1, 'hour').format() };
}
