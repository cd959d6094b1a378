import { Pipe, type PipeTransform, inject } from '@angular/core';

import { type Dia, diaDaSemana, diasEntre, formatarDia, hoje, lerDia } from './dia';
import { DiaCorrente } from './dia-corrente';
import { lerMomento } from './momento';
import type { Texto } from './texto';

/** Written out: for a single name the browser loads its whole calendar, which holds the page up. */
const DIAS = [
  'domingo',
  'segunda-feira',
  'terça-feira',
  'quarta-feira',
  'quinta-feira',
  'sexta-feira',
  'sábado',
];

/**
 * For messages, a moment as people say it: "Hoje às 14:05", "Última terça-feira às 09:00", or the date
 * alone. It follows the day, for what stays in view overnight.
 */
@Pipe({ name: 'quando', pure: false })
export class QuandoPipe implements PipeTransform {
  private readonly diaCorrente = inject(DiaCorrente);

  transform(valor: Texto | Date): string {
    const momento = lerMomento(valor);
    const dia = lerDia(momento);
    if (!dia) return '';
    // Only tells that the day has changed, up to a minute late: a message of this minute is of today.
    this.diaCorrente.hoje();
    const dias = diasEntre(hoje(), dia);
    if (Math.abs(dias) > 6) return formatarDia(dia);
    const palavras = { '-1': 'Ontem', 0: 'Hoje', 1: 'Amanhã' }[dias] ?? nomeDoDia(dia, dias < 0);
    const [hora, minuto] = [momento.getHours(), momento.getMinutes()];
    return `${palavras} às ${String(hora).padStart(2, '0')}:${String(minuto).padStart(2, '0')}`;
  }
}

function nomeDoDia(dia: Dia, passou: boolean): string {
  const nome = DIAS[diaDaSemana(dia)];
  if (!passou) return nome;
  return `${nome.endsWith('feira') ? 'Última' : 'Último'} ${nome}`;
}
