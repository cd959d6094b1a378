import { Pipe, type PipeTransform, inject } from '@angular/core';

import { type Dia, diaDaSemana, diasEntre, formatarDia, hoje, lerDia } from './dia';
import { DiaCorrente } from './dia-corrente';
import { lerMomento } from './momento';
import type { Texto } from './texto';

/**
 * The names of the days are listed here, because the browser would load all its calendar data for a single
 * name. That would delay the page.
 */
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
 * Shows the time of a message as people say it: "Hoje às 14:05", "Última terça-feira às 09:00", or only the
 * date. The text changes with the day if the page stays open overnight.
 */
@Pipe({ name: 'quando', pure: false })
export class QuandoPipe implements PipeTransform {
  private readonly diaCorrente = inject(DiaCorrente);

  transform(valor: Texto | Date): string {
    const momento = lerMomento(valor);
    const dia = lerDia(momento);
    if (!dia) return '';
    // The signal is read only so that the text is updated when the day changes. It may be a minute late, so the
    // calculation uses `hoje()`. Otherwise a message that has just come could be from "tomorrow".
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
