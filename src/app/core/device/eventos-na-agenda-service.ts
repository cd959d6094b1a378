/*
 * Finds and deletes events in the phone's calendar through a native plugin. `existe` and `apagar`
 * build their filter in the same way, so for the same event they pass the plugin the same values.
 * `permitido` obtains the access to the calendar.
 */
import { Service } from '@angular/core';
import { type PermissionState, registerPlugin } from '@capacitor/core';

import type { EventoDaAgenda } from './agenda-do-telefone-service';
import { executar } from './plugin';

interface Filtro {
  title: string;
  location?: string;
  notes?: string;
  startDate: number;
  endDate: number;
}
type Permissoes = Record<'readCalendar' | 'writeCalendar', PermissionState>;

const Calendar = registerPlugin<{
  checkPermissions(): Promise<Permissoes>;
  requestPermissions(): Promise<Permissoes>;
  findEvents(filtro: Filtro): Promise<{ events: unknown[] }>;
  deleteEvent(filtro: Filtro): Promise<void>;
}>('Calendar');

/** What the phone's calendar already holds. Fails where there is no calendar to be read. */
@Service()
export class EventosNaAgendaService {
  /** Asks the member once. */
  async permitido(): Promise<boolean> {
    // Needs both permissions: reading granted but writing denied gives false.
    const tudo = (permissoes: Permissoes) =>
      Object.values(permissoes).every((estado) => estado === 'granted');
    // The request follows only if the check finds a permission that isn't granted.
    return executar(
      async () =>
        tudo(await Calendar.checkPermissions()) || tudo(await Calendar.requestPermissions()),
    );
  }

  async existe(evento: EventoDaAgenda): Promise<boolean> {
    return (await executar(() => Calendar.findEvents(filtroDe(evento)))).events.length > 0;
  }

  apagar(evento: EventoDaAgenda): Promise<void> {
    return executar(() => Calendar.deleteEvent(filtroDe(evento)));
  }
}

/**
 * The plugin gets dates as milliseconds since the start of 1970 in UTC: one minute after it is
 * 60000.
 */
function filtroDe({ titulo, local, notas, inicio, fim }: EventoDaAgenda): Filtro {
  return {
    title: titulo,
    location: local,
    notes: notas,
    startDate: inicio.getTime(),
    endDate: fim.getTime(),
  };
}
