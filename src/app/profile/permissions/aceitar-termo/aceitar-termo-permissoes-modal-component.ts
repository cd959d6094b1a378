import { Component, inject, input, signal } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { catchError, forkJoin, map, of, switchMap, tap } from 'rxjs';

import { EventLoggerService } from '#core/device/event-logger-service';
import { recurso } from '#core/http/consulta';
import { dadosSeHouver, soDados } from '#core/http/dados-da-resposta';
import { EscritaRecusada, exigirEscritaAceita } from '#core/http/desfecho';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import type { PropsDoModal } from '#core/overlays/conteudo-modal';
import { ToastDezevizService } from '#core/overlays/toast-dezeviz-service';
import { DataMomentPipe } from '#core/text/data-moment-pipe';
import { ExpandCardComponent } from '#ui/display/cards/expand-card/expand-card-component';
import { TextoRicoComponent } from '#ui/display/texto-rico/texto-rico-component';
import { FolhaComponent } from '#ui/overlays/folha/folha-component';
import { GestaoPermissoesService } from '../../../lines/family/gestao-permissoes-service';
import type { TermoDePermissoes } from '../../../lines/family/permissoes';
import { EnviarComponent } from '../../shared/enviar-component';
import { envioDeCadastro } from '../../shared/envio-de-cadastro';
import { SEM_ALTERACOES, avisoDePendencia } from '../avisos';
import { EsperaDePermissoesComponent } from '../espera-de-permissoes-component';

/** Without any text this is a failure: the member can't agree to what they can't read. */
function exigirTermos(termos: TermoDePermissoes[]): TermoDePermissoes[] {
  const legiveis = termos.filter((termo) => termo?.clauses?.length);
  if (!legiveis.length) throw new EscritaRecusada();
  return legiveis;
}

const RECUSA = 'saude_opt_contr_gest_permis_n_concordo';

/** The terms for sharing in a family. The member answers them here, or reads what they have accepted. */
@Component({
  selector: 'aceitar-termo-modal',
  imports: [
    DataMomentPipe,
    EnviarComponent,
    EsperaDePermissoesComponent,
    ExpandCardComponent,
    FolhaComponent,
    TextoRicoComponent,
  ],
  templateUrl: './aceitar-termo-permissoes-modal-component.html',
  styles: `
    /* Room for the terms above the buttons in large letters: then the whole sheet scrolls, too. */
    .rolavel.rolavel {
      min-height: 10rem;
    }
    .rolavel > * {
      flex-shrink: 0;
    }
    .ui-row {
      border-radius: var(--radius-card);
    }
    h3 {
      font: var(--type-heading);
    }
    .sem-resposta .ui-mark {
      border-color: var(--danger);
    }
  `,
})
export class AceitarTermoPermissoesModalComponent {
  private readonly eventLogger = inject(EventLoggerService);
  private readonly janela = inject(IonModalToken);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly service = inject(GestaoPermissoesService);
  private readonly toast = inject(ToastDezevizService);

  readonly props = input.required<PropsDoModal['termo-permissoes']>();

  protected readonly dados = recurso({
    stream: () =>
      forkJoin({
        termos: soDados(this.service.GetTermo()).pipe(map(exigirTermos)),
        situacao: dadosSeHouver(this.service.GetTermoStatus()),
      }),
  });
  /** Undefined until the member has touched the box. */
  protected readonly confirmado = signal<boolean | undefined>(undefined);
  protected readonly formSubmited = signal(false);
  protected readonly envio = envioDeCadastro();

  protected async aceitar(): Promise<void> {
    this.eventLogger.log('saude_opt_contr_gest_permis_concordo');
    this.formSubmited.set(true);
    this.toast.dismiss();
    if (this.confirmado()) {
      await this.responder(true);
      return;
    }
    const falta = 'Você precisa confirmar que leu e entendeu os termos de utilização';
    this.toast.showToastRef(
      avisoDePendencia(this.confirmado() === undefined ? SEM_ALTERACOES : falta),
    );
  }

  /**
   * With the status 0 ("not accepted") closing is enough: the member has refused before, or was never asked.
   * Otherwise the refusal is sent.
   */
  protected async recusar(): Promise<void> {
    this.eventLogger.log(RECUSA);
    if (this.props().stausAtual === 0) await this.fechar();
    else await this.responder(false);
  }

  protected fechar(cancelled = true): Promise<boolean> {
    return this.janela.dismiss({ cancelled });
  }

  private async responder(accepted: boolean): Promise<void> {
    const terms = (this.dados.value()?.termos ?? []).map(({ termName, clauses }) => ({
      termName,
      clauses: clauses.map(({ clauseName }) => ({ clauseName, accepted })),
    }));
    // The status decides, not the answer to this request: an acceptance may have arrived even if its answer was
    // lost.
    const situacao = this.service.GetTermoStatus();
    const enviado = await this.envio.gravar(
      this.service.postAceiteTermoUso({ terms, origin: 'ONDARA_APP' }).pipe(
        exigirEscritaAceita(),
        map(() => undefined),
        catchError((erro: unknown) => of({ erro })),
        switchMap((falha) =>
          situacao.pipe(
            tap(({ data }) => {
              if (accepted && data?.status !== 1) throw falha?.erro ?? new EscritaRecusada();
            }),
          ),
        ),
      ),
    );
    if (!enviado || this.envio.abandonado) return;
    if ((await this.fechar(!accepted)) && accepted) await this.continuar();
  }

  private async continuar(): Promise<void> {
    const { isNotification, isClosable, plano, document, contrato, codigoFamilia } = this.props();
    if (isNotification) {
      await this.navegacaoService.avancar('/produtos/gestao-permissoes/gerenciar', {
        state: {
          plano,
          document,
          acao: 'editarPermissoes',
          defaultHref: 'orbel/home?idPlataforma=7',
        },
      });
    } else if (!isClosable) {
      await this.navegacaoService.avancar('/produtos/gestao-permissoes', {
        queryParams: { contrato, codigoFamilia },
      });
    }
  }
}
