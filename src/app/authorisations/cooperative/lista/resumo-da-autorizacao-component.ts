import { Component, computed, inject, input, signal } from '@angular/core';
import { RouterLink } from '@angular/router';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { type Observable, catchError, forkJoin, map, of, switchMap } from 'rxjs';

import { consultaPor, recurso, valorDe } from '#core/http/consulta';
import { exigirLista } from '#core/http/dados-da-resposta';
import type { SituacaoAutorizacao } from '#core/models/situacao-autorizacao';
import { NavegacaoService, type Registros } from '#core/navigation/navegacao-service';
import { DataPipe } from '#core/text/data-pipe';
import { mesmoCodigo } from '#core/text/mesmo-codigo';
import { NumeroCartaoPipe } from '#core/text/numero-cartao-pipe';
import { temValidade } from '#ui/display/cards/atendimento-card/atendimento-card-component';
import { AtendimentoStatusComponent } from '#ui/display/cards/atendimento-status/atendimento-status-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { FichaComponent } from '#ui/display/ficha/ficha-component';
import { LinhaComponent } from '#ui/display/linha/linha-component';
import { FolhaComponent } from '#ui/overlays/folha/folha-component';
import { AutorizacaoService } from '../../autorizacao-service';
import { type AutorizacaoSingular, estadoDe } from '../../autorizacao-singular';
import { type ConfiguracoesDeAutorizacao, temGuiaPdf } from '../configuracoes-de-autorizacao';
import { GuiaService } from '../guia-service';

/** The sheet of one authorisation. It can show the authorisation's procedures instead. */
@Component({
  selector: 'app-resumo-da-autorizacao',
  imports: [
    AtendimentoStatusComponent,
    DataPipe,
    EsperaComponent,
    FalhaComponent,
    FichaComponent,
    FolhaComponent,
    LinhaComponent,
    NumeroCartaoPipe,
    RouterLink,
    VazioComponent,
  ],
  templateUrl: './resumo-da-autorizacao-component.html',
  styles: `
    ol {
      gap: 0;
    }
    li {
      position: relative;
      padding: 0 0 var(--space-3) var(--space-8);
    }
    /* A refusal is a step, too: no tick. */
    li::after {
      position: absolute;
      top: 0.375rem;
      left: 6px;
      width: 12px;
      height: 12px;
      border-radius: 50%;
      background: var(--brand);
      content: '';
    }
    li:not(:last-child)::before {
      position: absolute;
      inset: 0.75rem auto -0.75rem 11px;
      width: 2px;
      background: var(--brand-soft);
      content: '';
    }
  `,
})
export class ResumoDaAutorizacaoComponent {
  protected readonly valorDe = valorDe;
  private readonly autorizacaoService = inject(AutorizacaoService);
  private readonly navegacaoService = inject(NavegacaoService);
  protected readonly guiaService = inject(GuiaService);
  protected readonly janela = inject(IonModalToken);

  readonly autorizacao = input.required<AutorizacaoSingular>();
  readonly configuracoes = input.required<ConfiguracoesDeAutorizacao>();
  readonly statusList = input.required<Observable<SituacaoAutorizacao[]>>();

  private readonly estado = computed(() => estadoDe(this.autorizacao()));
  protected readonly exibirProcedimentos = signal(false);
  protected readonly temGuiaPdf = temGuiaPdf;
  protected readonly temValidade = temValidade;

  protected readonly situacao = recurso({
    stream: () =>
      this.statusList().pipe(
        map((todas) => todas.find(({ valor }) => mesmoCodigo(valor, this.autorizacao().status))),
        catchError(() => of(undefined)),
      ),
  });

  protected readonly linhaDoTempo = recurso({
    params: () => this.guiaSe(this.configuracoes().exibirLinhaDoTempo),
    stream: ({ params }) =>
      this.autorizacaoService
        .obterLinhaDoTempo(params, this.estado())
        .pipe(map((etapas) => etapas.sort((uma, outra) => uma.ordem - outra.ordem))),
  });

  protected readonly pendencias = recurso({
    params: () => this.guiaSe(this.configuracoes().exibirAnexarDocumentos),
    stream: ({ params: guia }) =>
      this.autorizacaoService.obterDetalhes(guia, this.estado()).pipe(
        switchMap((servicos) =>
          forkJoin([
            of([]),
            ...servicos.map(({ codigoServico }) =>
              this.autorizacaoService.obterDocumentosPendentes(guia, codigoServico),
            ),
          ]).pipe(
            map((listas) => ({
              documentos: listas.flat(),
              temParecer: servicos.some(({ exibirParecer }) => exibirParecer),
            })),
          ),
        ),
      ),
  });

  protected readonly procedimentos = consultaPor(
    () => this.guiaSe(this.exibirProcedimentos()),
    (guia) => this.autorizacaoService.obterProcedimentosPorAutorizacoes(guia, this.estado()),
    exigirLista,
  );

  protected fechar(): void {
    if (this.exibirProcedimentos()) this.exibirProcedimentos.set(false);
    else void this.janela.dismiss();
  }

  protected async avisar(situacao: SituacaoAutorizacao): Promise<void> {
    const { guia } = this.autorizacao();
    await this.janela.dismiss();
    this.guiaService.apresentarAviso(guia, situacao);
  }

  /** Gives each page the whole authorisation: the page takes from it what it needs. */
  protected abrir(rota: string, mais?: Registros): void {
    const autorizacao = this.autorizacao();
    void this.janela.dismiss();
    void this.navegacaoService.avancar(rota, {
      state: { autorizacao, configuracoes: this.configuracoes(), ...mais },
    });
  }

  private guiaSe(condicao: boolean | undefined): string | undefined {
    return condicao ? this.autorizacao().guia : undefined;
  }
}
