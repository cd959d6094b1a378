import type { Novidade } from '#core/cms/novidade';
import { lerDataNaClinica } from '#core/text/dayjs';

const DIA = 'DD [de] MMMM [de] YYYY';

/** "05 de março de 2026", or the empty text. */
export function dataPorExtenso(texto: string | null | undefined): string {
  return escrever(texto, DIA);
}

/** "05 de março de 2026, das 09:00 às 11:30"; with both days where they differ. */
export function horarioDoEvento({
  dataInicioEvento,
  dataFimEvento,
}: Pick<Novidade, 'dataInicioEvento' | 'dataFimEvento'>): string {
  if (dataInicioEvento && dataInicioEvento.split('T')[0] === dataFimEvento?.split('T')[0])
    return (
      escrever(dataInicioEvento, `${DIA}, [das] HH:mm`) + escrever(dataFimEvento, ' [às] HH:mm')
    );
  return [dataInicioEvento, dataFimEvento]
    .map((data) => escrever(data, `${DIA} [às] HH:mm`))
    .filter(Boolean)
    .join(' - ');
}

/** The description as plain text, for sharing with other apps. Each paragraph becomes a line. */
export function converteTexto(html: string | null | undefined): string {
  const comLinhas = (html ?? '').replace(/<br\b|<\/(p|div|li|h\d|tr|ul|ol)\b/gi, '\n$&');
  const { body } = new DOMParser().parseFromString(comLinhas, 'text/html');
  body.querySelectorAll('script, style').forEach((elemento) => elemento.remove());
  return body.textContent
    .split('\n')
    .map((linha) => linha.replace(/\s+/g, ' ').trim())
    .filter(Boolean)
    .join('\n');
}

function escrever(texto: string | null | undefined, formato: string): string {
  const data = lerDataNaClinica(texto ?? '');
  return texto && data.isValid() ? data.format(formato) : '';
}
