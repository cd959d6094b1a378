import { Service } from '@angular/core';

import { ErroDispositivo } from '#core/config/erro-dispositivo';
import { ehDispositivo, ehIos } from '#core/config/plataforma';
import { executar } from '#core/config/plugin';
import { baixarNoNavegador } from './no-navegador';

export interface EventoDaAgenda {
  titulo: string;
  local?: string;
  notas?: string;
  inicio: Date;
  fim: Date;
}

const plugin = () => import('@capacitor/calendar');

/** The calendar of the member's phone. A browser has none, and downloads what is to go into one. */
@Service()
export class AgendaDoTelefoneService {
  /**
   * The phone shows the event to the member before it is kept. Fails as `cancelado` when the member closes that
   * form, of which Android doesn't tell.
   */
  async incluir(evento: EventoDaAgenda): Promise<void> {
    if (!ehDispositivo()) {
      const conteudo = new Blob([paraICalendar(evento)], { type: 'text/calendar' });
      return baixarNoNavegador(conteudo, 'evento.ics');
    }
    await executar(async () => {
      const { Calendar } = await plugin();
      // iOS shows its form to every app, but names the calendar for it only to those with access.
      if (ehIos()) {
        const { writeCalendar } = await Calendar.requestPermissions({
          permissions: ['writeCalendar'],
        });
        // Right after a yes it may still say that nobody was asked.
        if (writeCalendar === 'denied')
          throw new ErroDispositivo('recusado', 'A agenda não foi permitida');
      }
      await Calendar.createEventInteractively(paraOTelefone(evento));
    });
  }
}

function paraOTelefone({ titulo, local, notas, inicio, fim }: EventoDaAgenda) {
  return {
    title: titulo,
    location: local,
    notes: notas,
    startDate: inicio.getTime(),
    endDate: fim.getTime(),
  };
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
