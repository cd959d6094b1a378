/*
 * Names and logs the analytics events of the bookings. Clicks pass through clique, which adds the
 * suffix of the app, while acao logs under the type of the booking for any tenant.
 */
import { Service, inject } from '@angular/core';

import { environment } from '#core/config/environment';
import { EventLoggerService } from '#core/device/event-logger-service';
import type { Agendamento } from './agendamento';
import { tipoNoEvento } from './apresentacao';
import { TipoConsulta } from './tipo-consulta';

const SUFIXOS: Partial<Record<string, string>> = { dezeviz: 'SV', odonto: 'VO' };

/** The analytics events of the booking pages. */
@Service()
export class EventosAgendamentoService {
  private readonly eventLogger = inject(EventLoggerService);

  /** Only the insurer's two apps count clicks, each under its own name. */
  clique(botao: string | undefined): void {
    // A tenant without a suffix logs nothing. With SV, 'AOL_Telemed_Confirmar' becomes
    // 'Clique_Botao_AOL_Telemed_Confirmar_SV'.
    const sufixo = SUFIXOS[environment.tenant];
    if (botao && sufixo) this.eventLogger.log(`Clique_Botao_${botao}_${sufixo}`);
  }

  /**
   * Only one of the three names has an underscore before the action. A type outside the table
   * gives undefined, which clique ignores.
   */
  cliqueNoTipo(codTipoAtendimento: number | undefined, acao: 'Confirmar' | 'Cancelar'): void {
    const botoes: Partial<Record<number, string>> = {
      [TipoConsulta.ConsultaMedica]: `AOL_Presencial${acao}`,
      [TipoConsulta.Telessaude]: `AOL_Telemed_${acao}`,
      [TipoConsulta.ColetaExames]: `Coleta_Exames${acao}`,
    };
    this.clique(botoes[codTipoAtendimento ?? 0]);
  }

  acao(agendamento: Agendamento, acao: 'Detalhar' | 'Confirmar' | 'Reagendar' | 'Cancelar'): void {
    const tipo = tipoNoEvento(agendamento);
    if (tipo) this.eventLogger.log(`agendamento_${tipo}${acao}`);
  }
}
