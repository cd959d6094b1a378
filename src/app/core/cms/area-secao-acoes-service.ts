/*
 * Decides which of several specialised services handles a tapped section, and turns the outcome
 * into a boolean and, if needed, a notice. `onAcaoSecao` guards `abrir`, which lets `escolher`
 * pick by onboarding first and then by kind; pages and links go on to `abrirDestino` and
 * `abrirLink`. Through these steps true means opened, false means not opened with nothing more to
 * say, and undefined means that there is no target.
 */
import { Service, inject } from '@angular/core';

import { EventLoggerService } from '#core/device/event-logger-service';
import type { Secao } from '#core/models/secao';
import { TipoAcaoSecao } from '#core/models/tipo-acao-secao';
import { AvisoService } from '#core/overlays/aviso-service';
import { ToqueDeixado } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { AcaoArquivoService } from './acao-arquivo-service';
import { AcaoEnvioArquivoService } from './acao-envio-arquivo-service';
import { AcaoFuncionalidadeService } from './acao-funcionalidade-service';
import { AcaoLinkService } from './acao-link-service';
import { AcaoMenuService } from './acao-menu-service';
import { AcaoNovidadesService } from './acao-novidades-service';
import { ABRIR_ESPECIAL } from './secoes-especiais';

/** What a tap on a section does. The page has checked before whether the member may open the section. */
@Service()
export class AreaSecaoAcoesService {
  private readonly abrirEspecial = inject(ABRIR_ESPECIAL);
  private readonly acaoArquivoService = inject(AcaoArquivoService);
  private readonly acaoEnvioArquivoService = inject(AcaoEnvioArquivoService);
  private readonly acaoFuncionalidadeService = inject(AcaoFuncionalidadeService);
  private readonly acaoLinkService = inject(AcaoLinkService);
  private readonly acaoMenuService = inject(AcaoMenuService);
  private readonly acaoNovidadesService = inject(AcaoNovidadesService);
  private readonly avisoService = inject(AvisoService);
  private readonly eventLoggerService = inject(EventLoggerService);

  /**
   * Wrapped so that a second tap on the same page, while the first is still being handled, doesn't
   * open the section twice.
   */
  readonly onAcaoSecao = umaVez((secao: Secao) => this.abrir(secao));

  /** False if nothing opened: the member has read why, or has gone to another page. Call it inside `umaVez`. */
  async abrir(secao: Secao): Promise<boolean> {
    const { nome } = secao;
    try {
      const abriu = await this.escolher(secao);
      // Compare with undefined and not for falsiness: false must not bring up this notice.
      if (abriu === undefined) {
        void this.avisoService.mostrar(`${nome} não está disponível no momento.`);
      }
      return !!abriu;
    } catch (erro) {
      // The member has moved on, so neither a warning nor a notice may follow. This check has to
      // stay ahead of both.
      if (erro instanceof ToqueDeixado) return false;
      console.warn(`A seção "${nome}" não abriu:`, erro);
      void this.avisoService.mostrar('Não foi possível abrir agora. Tente novamente mais tarde.');
      return false;
    }
  }

  /** Undefined for a section that leads nowhere. */
  private async escolher(secao: Secao): Promise<boolean | undefined> {
    // The onboarding comes first, whatever the section opens.
    if (await this.acaoFuncionalidadeService.deveExplicar(secao)) {
      return this.acaoFuncionalidadeService.onAcao(secao);
    }
    // The kind may arrive as text: '1' becomes 1. A missing kind becomes NaN, which equals no
    // kind, so the section is treated as a page.
    const tipo = Number(secao.tipo);
    if (tipo === TipoAcaoSecao.Menu) await this.acaoMenuService.onAcao(secao);
    else if (tipo === TipoAcaoSecao.EnvioArquivo) this.acaoEnvioArquivoService.onAcao(secao);
    else if (tipo === TipoAcaoSecao.Novidades) this.acaoNovidadesService.onAcao(secao);
    else if (tipo === TipoAcaoSecao.Arquivo && secao.linkExterno) {
      // A file without an address doesn't get here; it goes on to `abrirDestino` and may still
      // open a page.
      this.acaoArquivoService.onAcao(secao);
    } else return this.abrirDestino(secao, tipo === TipoAcaoSecao.Link);
    return true;
  }

  /** Opens a page or a link. If the section has both, its kind decides. */
  private async abrirDestino(secao: Secao, antesLink: boolean): Promise<boolean | undefined> {
    if (antesLink && secao.linkExterno) return this.abrirLink(secao);
    // Something falsy here means that no page opened, so the link, or else the special sections,
    // get their turn.
    if (await this.acaoFuncionalidadeService.onAcao(secao)) return true;
    return secao.linkExterno ? this.abrirLink(secao) : this.abrirEspecial(secao);
  }

  private async abrirLink(secao: Secao): Promise<boolean> {
    // 'Minha  Saúde' is logged as 'link_externo-minha_saúde'. This comes first, so special links
    // are logged too.
    this.eventLoggerService.log(`link_externo-${secao.nome.toLowerCase().replace(/\s+/g, '_')}`);
    const abriu = await this.abrirEspecial(secao);
    // Undefined means the link is no special one and must be opened as an address.
    if (abriu !== undefined) return abriu;
    await (secao.habilitarSubLinkExterno
      ? this.acaoLinkService.onAcaoSublink(secao)
      : this.acaoLinkService.onAcao(secao));
    return true;
  }
}
