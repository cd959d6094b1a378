import { Service } from '@angular/core';

import { ErroDispositivo } from '#core/config/erro-dispositivo';
import { ehDispositivo } from '#core/config/plataforma';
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
  /** The phone shows the event to the member before it is kept. */
  async incluir(evento: EventoDaAgenda): Promise<void> {
    if (!ehDispositivo()) {
      const conteudo = new Blob([paraICalendar(evento)], { type: 'text/calendar' });
      return baixarNoNavegador(conteudo, 'evento.ics');
    }
    try {
      await executar(async () =>
        (await plugin()).Calendar.createEventInteractively(paraOTelefone(evento)),
      );
    } catch (erro) {
      // Whoever closes the phone's own form has decided.
      if (ErroDispositivo.de(erro).motivo !== 'cancelado') throw erro;
    }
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
