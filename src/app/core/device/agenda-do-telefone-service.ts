import { Service } from '@angular/core';

import { ErroDispositivo } from './erro-dispositivo';
import { baixarNoNavegador } from './navegador';
import { ehDispositivo } from './plataforma';
import { executar } from './plugin';

export interface EventoDaAgenda {
  titulo: string;
  local?: string;
  notas?: string;
  inicio: Date;
  fim: Date;
}

/** Hands an event to the phone's calendar, which shows it to the member before it is kept. */
@Service()
export class AgendaDoTelefoneService {
  async incluir(evento: EventoDaAgenda): Promise<void> {
    if (!ehDispositivo()) {
      const conteudo = new Blob([paraICalendar(evento)], { type: 'text/calendar' });
      return baixarNoNavegador(conteudo, 'evento.ics');
    }
    const { titulo: title, local: location, notas: notes, inicio, fim } = evento;
    const { Calendar } = await import('@capacitor/calendar');
    try {
      await executar(() =>
        Calendar.createEventInteractively({
          title,
          location,
          notes,
          startDate: inicio.getTime(),
          endDate: fim.getTime(),
        }),
      );
    } catch (erro) {
      // Whoever closes the phone's own form has decided.
      if (ErroDispositivo.de(erro).motivo !== 'cancelado') throw erro;
    }
  }
}

function paraICalendar({ titulo, local = '', notas = '', inicio, fim }: EventoDaAgenda): string {
  return [
    'BEGIN:VCALENDAR',
    'VERSION:2.0',
    'PRODID:-//Vestra//App//PT',
    'BEGIN:VEVENT',
    `UID:${crypto.randomUUID()}`,
    `DTSTAMP:${instante(new Date())}`,
    `DTSTART:${instante(inicio)}`,
    `DTEND:${instante(fim)}`,
    `SUMMARY:${texto(titulo)}`,
    `LOCATION:${texto(local)}`,
    `DESCRIPTION:${texto(notas)}`,
    'END:VEVENT',
    'END:VCALENDAR',
    '',
  ].join('\r\n');
}

/** 2024-03-05T12:30:00.000Z as 20240305T123000Z. */
function instante(data: Date): string {
  return data.toISOString().replace(/[-:]|\.\d+/g, '');
}

function texto(valor: string): string {
  return valor.replace(/[\\;,]/g, '\\$&').replace(/\r?\n/g, '\\n');
}
