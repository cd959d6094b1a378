import { Service, inject } from '@angular/core';

import { ArquivosService } from './arquivos-service';
import { base64DeBlob } from './base64';
import { baixarNoNavegador } from './navegador';
import { ehDispositivo } from './plataforma';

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
  private readonly arquivos = inject(ArquivosService);

  async incluir(evento: EventoDaAgenda): Promise<void> {
    const conteudo = new Blob([paraICalendar(evento)], { type: 'text/calendar' });
    if (!ehDispositivo()) return baixarNoNavegador(conteudo, 'evento.ics');
    const base64 = await base64DeBlob(conteudo);
    await this.arquivos.abrir(
      await this.arquivos.gravar('evento.ics', base64, { tipo: conteudo.type }),
    );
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
