/*
 * Finds the address of a care programme, logs the click and opens the address as a page of the app
 * or in a browser. The type of the programme chooses between the two, and `navegador` only matters
 * for external links.
 */
import { Service, inject } from '@angular/core';

import { LinkExternoService } from '#core/cms/link-externo-service';
import { environment } from '#core/config/environment';
import { EventLoggerService } from '#core/device/event-logger-service';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import type { AtendimentoRemoto, PacienteAtendimentoRemoto } from './atendimento-remoto';
import { ProntoAtendimentoService } from './pronto-atendimento-service';
import { TipoLink } from './tipo-link';

/** Opens a care programme. For some programmes each patient has a link of their own. */
@Service()
export class AbrirAtendimentoService {
  private readonly eventLogger = inject(EventLoggerService);
  private readonly linkExternoService = inject(LinkExternoService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly prontoAtendimentoService = inject(ProntoAtendimentoService);

  /** Asks for the patient's link each time, since it is only for that patient. */
  async abrir(
    atendimento: AtendimentoRemoto,
    paciente?: PacienteAtendimentoRemoto,
    navegador: 'interno' | 'externo' = 'interno',
  ): Promise<void> {
    const { codigo, programa, tipo } = atendimento;
    // An address of the programme itself comes first, and the patient's link is requested only if
    // that is missing or empty.
    const url =
      atendimento.url || (await this.prontoAtendimentoService.obterLink(programa, paciente));
    // Stops before the logging, so a click that opens nothing isn't counted.
    if (!url) return;
    this.eventLogger.log(`click_${codigo}_atendimento_remoto_saude_SV`);
    if (environment.tenant === 'dezeviz')
      this.eventLogger.logScreenView(`telemendicina_${codigo}_atendimento_remoto_saude_SV`);
    // Types other than an external link hold a route of the app, so they go through the navigation
    // service.
    if (tipo !== TipoLink.LinkExterno) await this.navegacaoService.avancar(url);
    else if (navegador === 'interno') this.linkExternoService.abrirNavegadorInterno(url);
    else this.linkExternoService.abrirLinkEmNavegadorExterno(url);
  }
}
