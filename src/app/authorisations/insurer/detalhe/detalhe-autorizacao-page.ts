import { Component, computed, inject, input, resource } from '@angular/core';
import { RouterLink } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { ArchiveService } from '#core/cms/archive-service';
import { EventLoggerService } from '#core/device/event-logger-service';
import { consultaPor, semEsperarDemais, valorDe } from '#core/http/consulta';
import { dadosOuNada, exigirDados } from '#core/http/dados-da-resposta';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AuthService } from '#core/session/auth-service';
import { ehOMembro } from '#core/session/eh-o-membro';
import { CpfPipe } from '#core/text/cpf-pipe';
import { DataPipe } from '#core/text/data-pipe';
import { NoContentPipe } from '#core/text/no-content-pipe';
import { NumeroCartaoPipe } from '#core/text/numero-cartao-pipe';
import { TitleCasePipe } from '#core/text/title-case-pipe';
import { StatusBadgeComponent } from '#ui/display/cards/status-badge/status-badge-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { FichaComponent } from '#ui/display/ficha/ficha-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { LinhaComponent } from '#ui/display/linha/linha-component';
import {
  type AutorizacaoDezeviZaude,
  aguardaLiberacao,
} from '../../../lines/health/autorizacao-dezevi-zaude';
import { SaudeSeguradoraAutorizacaoService } from '../../../lines/health/saude-seguradora-autorizacao-service';
import { type DecisaoDoMembro, LiberacaoService } from '../liberacao-service';
import { SituacoesDaSeguradora } from '../situacoes-da-seguradora';
import { TipoAtendimentoPipe } from '../tipo-atendimento-pipe';
import { ProcedimentosComponent } from './procedimentos-component';

/** One order. It shows at once with the data from the list, and is completed when the rest has loaded. */
@Component({
  selector: 'app-detalhe-autorizacao',
  imports: [
    CpfPipe,
    DataPipe,
    EsperaComponent,
    FichaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    LinhaComponent,
    NoContentPipe,
    NumeroCartaoPipe,
    ProcedimentosComponent,
    RouterLink,
    StatusBadgeComponent,
    TipoAtendimentoPipe,
    TitleCasePipe,
  ],
  templateUrl: './detalhe-autorizacao-page.html',
  host: { line: 'saude' },
})
export class DetalheAutorizacaoPage {
  private readonly archiveService = inject(ArchiveService);
  private readonly authService = inject(AuthService);
  private readonly autorizacaoService = inject(SaudeSeguradoraAutorizacaoService);
  private readonly eventLogger = inject(EventLoggerService);
  private readonly liberacaoService = inject(LiberacaoService);
  private readonly navegacaoService = inject(NavegacaoService);

  readonly autorizacao = input.required<AutorizacaoDezeviZaude>();
  readonly cpf = input.required<string>();
  readonly nomePlano = input<string>();
  /** Whether the buttons to approve and to refuse the order are offered. */
  readonly isLiberacao = input<boolean>();
  readonly defaultHref = input<string>();

  /** The whole order: the list may have given only a part of it. */
  protected readonly completa = consultaPor(
    () => this.autorizacao().numero,
    (numero) => this.autorizacaoService.getAutorizacao(numero, this.cpf()),
    exigirDados,
  );

  protected readonly raiz = '/produtos/saude-seguradora-autorizacoes';
  protected readonly situacoes = new SituacoesDaSeguradora();
  protected readonly pedido = computed(() => valorDe(this.completa) ?? this.autorizacao());
  protected readonly podeDecidir = computed(
    () => this.isLiberacao() && aguardaLiberacao(this.pedido()),
  );
  protected readonly voltarPara = computed(
    () => this.defaultHref()?.trim() || '/produtos/saude-seguradora-autorizacoes/lista',
  );
  protected readonly cartaNegativa = resource({
    params: () => this.autorizacao().numero,
    loader: async ({ params }) =>
      (await dadosOuNada(this.autorizacaoService.getCartaNegativaAutorizacoes(params)))
        ?.relatorioBase64?.[0],
  });
  /**
   * Everything that brings rows of its own has loaded. If rows came one by one, they would push each other
   * away.
   */
  protected readonly completo = semEsperarDemais(
    () =>
      this.situacoes.lidas() &&
      [this.completa, this.cartaNegativa].every((recurso) => recurso.status() !== 'loading'),
  );

  constructor() {
    // Reload: the member may have sent the missing documents on the page they come back from.
    aoVoltar(() => this.completa.reload());
  }

  protected baixarCartaNegativa(carta: string): void {
    void this.archiveService.downloadBase64PDFOpenFile(carta, 'Carta de Negativa');
  }

  protected anexarDocumentos(): void {
    this.eventLogger.log('clique_saude_autorizacao_docPendente');
    void this.navegacaoService.avancar(
      '/produtos/saude-seguradora-autorizacoes/anexar-documentos-autorizacao',
      { state: { autorizacao: this.pedido() } },
    );
  }

  protected decidir(action: DecisaoDoMembro['action']): void {
    const autorizacao = this.pedido();
    const { usuario } = this.authService.currentUserValue ?? {};
    if (action === 'autorizarPedido' && !ehOMembro({ cpf: this.cpf() }, usuario)) {
      void this.navegacaoService.avancar(
        '/produtos/saude-seguradora-autorizacoes/orientacao-biometria',
        { state: { autorizacao } },
      );
    } else {
      this.liberacaoService.levarParaLista({
        action,
        nrAutorizacao: autorizacao.numero,
        cpf: this.cpf(),
        carteira: autorizacao.segurado.carteirinha,
      });
    }
  }
}
