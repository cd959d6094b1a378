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

/**
 * Writes to the phone's calendar. In a browser, the event is downloaded as a file that calendar apps can open.
 */
@Service()
export class AgendaDoTelefoneService {
  /**
   * Opens the phone's own form with the event, for the member to save. Fails as `cancelado` when the member
   * closes that form. Android doesn't report that: there, closing the form looks like saving.
   */
  async incluir(evento: EventoDaAgenda): Promise<void> {
    if (!ehDispositivo()) {
      const conteudo = new Blob([paraICalendar(evento)], { type: 'text/calendar' });
      return baixarNoNavegador(conteudo, 'evento.ics');
    }
    await executar(async () => {
      const { Calendar } = await plugin();
      // iOS shows this form to every app. But the plugin first looks up the member's default calendar, and for
      // that the app needs permission.
      if (ehIos()) {
        const { writeCalendar } = await Calendar.requestPermissions({
          permissions: ['writeCalendar'],
        });
        // Right after the member has agreed, iOS may still answer that permission was never asked for. So only
        // a clear refusal stops here.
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
