import { Service, inject } from '@angular/core';

import { EventLoggerService } from '#core/device/event-logger-service';
import type { Secao } from '#core/models/secao';
import { TipoAcaoSecao } from '#core/models/tipo-acao-secao';
import { AvisoService } from '#core/overlays/aviso-service';
import { ToqueDeixado, lugar, marcarLugar } from '#core/state/ainda-aqui';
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
   * For each section that is being opened, whether the member is still where they tapped it. A second tap there
   * does nothing.
   */
  private readonly abrindo = new Map<string, () => boolean>();

  onAcaoSecao(secao: Secao): void {
    void this.abrir(secao);
  }

  /** False when nothing opened: the member has read why, or has gone to another page. */
  async abrir(secao: Secao): Promise<boolean> {
    const { nome } = secao;
    const antes = this.abrindo.get(nome);
    if (antes && (antes() || lugar.aCaminho())) return false;
    const aqui = marcarLugar();
    this.abrindo.set(nome, aqui);
    try {
      const abriu = await this.escolher(secao);
      if (abriu === undefined) {
        void this.avisoService.mostrar(`${nome} não está disponível no momento.`);
      }
      return !!abriu;
    } catch (erro) {
      if (erro instanceof ToqueDeixado) return false;
      console.warn(`A seção "${nome}" não abriu:`, erro);
      void this.avisoService.mostrar('Não foi possível abrir agora. Tente novamente mais tarde.');
      return false;
    } finally {
      if (this.abrindo.get(nome) === aqui) this.abrindo.delete(nome);
    }
  }

  /** Undefined for a section that leads nowhere. */
  private async escolher(secao: Secao): Promise<boolean | undefined> {
    // The onboarding comes first, whatever the section opens.
    if (await this.acaoFuncionalidadeService.deveExplicar(secao)) {
      return this.acaoFuncionalidadeService.onAcao(secao);
    }
    const tipo = Number(secao.tipo);
    if (tipo === TipoAcaoSecao.Menu) await this.acaoMenuService.onAcao(secao);
    else if (tipo === TipoAcaoSecao.EnvioArquivo) this.acaoEnvioArquivoService.onAcao(secao);
    else if (tipo === TipoAcaoSecao.Novidades) this.acaoNovidadesService.onAcao(secao);
    else if (tipo === TipoAcaoSecao.Arquivo && secao.linkExterno) {
      this.acaoArquivoService.onAcao(secao);
    } else return this.abrirDestino(secao, tipo === TipoAcaoSecao.Link);
    return true;
  }

  /** Opens a page or a link. If the section has both, its kind decides. */
  private async abrirDestino(secao: Secao, antesLink: boolean): Promise<boolean | undefined> {
    if (antesLink && secao.linkExterno) return this.abrirLink(secao);
    if (await this.acaoFuncionalidadeService.onAcao(secao)) return true;
    return secao.linkExterno ? this.abrirLink(secao) : this.abrirEspecial(secao);
  }

  private async abrirLink(secao: Secao): Promise<boolean> {
    this.eventLoggerService.log(`link_externo-${secao.nome.toLowerCase().replace(/\s+/g, '_')}`);
    const abriu = await this.abrirEspecial(secao);
    if (abriu !== undefined) return abriu;
    await (secao.habilitarSubLinkExterno
      ? this.acaoLinkService.onAcaoSublink(secao)
      : this.acaoLinkService.onAcao(secao));
    return true;
  }
}
