/*
 * Takes the member from the choice of a tax regime to a simulated total or partial withdrawal,
 * then hands the result to the request page. The state lives in `Simulacao`, provided here so that
 * each page has its own. `entrada` feeds it from the inputs, and the methods read its signals and
 * move its `progress`. `continuar` chooses what to do from the current step, `voltar` returns to
 * the amounts or leaves, and `irParaOResgate` sends the order, regime and result on.
 */
import { Component, ElementRef, computed, effect, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { LinkExternoService } from '#core/cms/link-externo-service';
import { EventLoggerService } from '#core/device/event-logger-service';
import { aoReabrir, aoVoltar } from '#core/navigation/ao-voltar';
import { FormulariosAbertos } from '#core/navigation/formularios-abertos';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { voltarDoCelular } from '#core/navigation/voltar-do-celular';
import { ToastDezevizService } from '#core/overlays/toast-dezeviz-service';
import { aindaAqui } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { formatarDia } from '#core/text/dia';
import { formatarDinheiro } from '#core/text/dinheiro';
import { CustomSegmentComponent } from '#ui/controls/custom-segment/custom-segment-component';
import { StatusBadgeComponent } from '#ui/display/cards/status-badge/status-badge-component';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { aoMudarDePasso } from '#ui/display/passos/ao-mudar-de-passo';
import type { DetalheProposta } from '../../lines/pension/previdencia';
import type { Regime } from '../../lines/pension/resgate';
import { EsperaDoResgateComponent } from '../shared/espera-do-resgate-component';
import { TipoResgate } from '../tipo-resgate';
import { toastDeErro } from '../toast-de-erro';
import { REGIMES, aliquota, emCarencia } from './regras-da-simulacao';
import { ResultadoDaSimulacaoComponent } from './resultado-da-simulacao-component';
import { SaldoDoRegimeComponent } from './saldo-do-regime-component';
import { type PassoDaSimulacao, Simulacao } from './simulacao';
import { ValoresPorFundoComponent } from './valores-por-fundo-component';

/**
 * The `Record` type makes the compiler ask for a title when a step is added.
 */
const TITULOS: Record<PassoDaSimulacao, string> = {
  comparacaoRegime: 'Escolha o regime de tributação',
  historicoContribuicoesFaixa: 'Seu saldo por faixa',
  selecaoResgate: 'Quanto você quer resgatar?',
  resgateTotal: 'Resultado da simulação',
  resgateParcial: 'Detalhamento por fundo de investimento',
  resgateParcialSimulado: 'Resultado da simulação',
};

/** Simulates a withdrawal before the member requests it. */
@Component({
  selector: 'produtos-previdencia-simulador-resgate',
  imports: [
    CustomSegmentComponent,
    EsperaDoResgateComponent,
    FalhaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    ResultadoDaSimulacaoComponent,
    SaldoDoRegimeComponent,
    StatusBadgeComponent,
    ValoresPorFundoComponent,
    VazioComponent,
  ],
  providers: [Simulacao],
  templateUrl: './previdencia-simulador-resgate-page.html',
  host: { line: 'previdencia' },
})
export class PrevidenciaSimuladorResgatePage {
  private readonly eventLogger = inject(EventLoggerService);
  private readonly linkExternoService = inject(LinkExternoService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly pagina = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly toast = inject(ToastDezevizService);
  protected readonly simulacao = inject(Simulacao);

  readonly numero = input.required<string>();
  readonly detalheProposta = input<DetalheProposta>();
  /** The type of withdrawal, if the member comes back from a request. */
  readonly resgateTipo = input<string>();

  protected readonly titulos = TITULOS;
  protected readonly regimes = REGIMES;
  protected readonly aliquota = aliquota;
  protected readonly dinheiro = formatarDinheiro;
  /**
   * The `true` marks a tap on the header arrow, which only changes the names of the logged events.
   */
  protected readonly voltarDoCabecalho = { icon: 'fal fa-arrow-left', fn: () => this.voltar(true) };
  protected readonly abas = [
    { value: 'valorTotal', label: 'Valor Total' },
    { value: 'valorFaixa', label: 'Valor por Faixa' },
  ];
  protected readonly tabAtiva = signal('valorTotal');

  protected readonly carencia = computed(() => {
    const dados = this.simulacao.dados();
    // Without data there is no notice yet. Otherwise one of the two conditions below is enough for
    // the first text. The text about 2 months needs `permiteResgateParcial` false and a reason
    // other than `CARENCIA_ANO_CIVIL`.
    if (!dados || !emCarencia(dados.opcoes)) return undefined;
    const saldo = dados.referencia;
    const dia = formatarDia(saldo.dataLiberaCarenciaResgate);
    // If partial withdrawals are allowed but no reserve has money for one, the waiting period is that of the
    // total withdrawal.
    return saldo.permiteResgateParcial || saldo.motivoCarenciaResgateEnum === 'CARENCIA_ANO_CIVIL'
      ? {
          titulo: 'Proposta em carência',
          texto: `As solicitações de resgates estarão disponíveis para essa proposta a partir de ${dia}.`,
        }
      : {
          titulo: 'Não é possível fazer o resgate durante o período da carência.',
          texto: `É necessário aguardar um período mínimo de 2 meses desde o último resgate. A próxima retirada estará disponível a partir de ${dia}`,
        };
  });

  constructor() {
    // Sets a new object each time, so `entrada` changes even if the inputs are equal.
    const entrar = () =>
      this.simulacao.entrada.set({
        numero: this.numero(),
        detalhe: this.detalheProposta(),
        total: this.resgateTipo() === TipoResgate.ResgateTotal,
      });
    // The effect follows the three inputs. Opening the page again with the same inputs would not
    // run it, so `aoReabrir` calls `entrar` as well.
    effect(entrar);
    aoReabrir(entrar);
    // Reload: a request that was still being sent when the member left it may have arrived, and must not be
    // offered again.
    aoVoltar(() => this.simulacao.solicitacoes.reload());
    aoMudarDePasso(this.simulacao.progress);
    // An amount above zero or the result of a total withdrawal counts as work that the member
    // could lose.
    inject(FormulariosAbertos).avisarAoFechar(
      () =>
        this.simulacao.valorResgatar() > 0 ||
        this.simulacao.progress() === TipoResgate.ResgateTotal,
    );
    // The outer function always gives a handler, so the phone's back button goes through `voltar`
    // on every step.
    voltarDoCelular(() => () => this.voltar());
  }

  protected trocarAba(aba: unknown): void {
    // A tap on the open tab changes nothing and is not logged.
    if (aba === this.tabAtiva()) return;
    this.tabAtiva.set(String(aba));
    this.eventLogger.log(`nova_simualcao_escolhaRegime_${this.tabAtiva()}`);
  }

  protected escolherRegime(regime: Regime): void {
    this.simulacao.regime.set(regime);
    // The event names the tab and the regime in force, not the one just chosen. On `valorTotal`
    // with `atual` equal to `regressivo` it ends in `vTRegress`, whichever regime was tapped.
    // Missing data counts as `Progress`.
    const vista = this.tabAtiva() === 'valorTotal' ? 'vT' : 'vF';
    const emVigor = this.simulacao.dados()?.atual === 'regressivo' ? 'Regress' : 'Progress';
    this.eventLogger.log(`nova_simualcao_escolhaRegime_${vista}${emVigor}`);
  }

  protected continuar(): void {
    const { progress, total } = this.simulacao;
    const saldo = this.simulacao.saldo();
    if (progress() === 'comparacaoRegime')
      this.eventLogger.log('nova_simualcao_escolhaRegime_continuar');

    // This stands before the step branches because both simulations need the balance of the chosen
    // regime.
    if (!saldo) {
      this.avisar('Selecione um regime de tributação');
    } else if (progress() === 'resgateParcial') {
      // A truthy answer means that the simulation took over. Otherwise the focus goes to the first
      // invalid amount.
      if (this.simulacao.simularParcial(saldo)) return;
      const errado = this.simulacao.campos().findIndex(({ control }) => control.invalid);
      // The index of the field is used on the inputs of the page, so both must have the same
      // order, with one input for each field. If no field is invalid the index is -1, nothing is
      // found and the focus stays.
      this.pagina.querySelectorAll<HTMLElement>('app-valores-por-fundo input')[errado]?.focus();
    } else if (progress() === 'selecaoResgate') {
      this.eventLogger.log(`prev_proposta_resgate_${total() ? 'total' : 'pacial'}_simular`);
      // A total withdrawal can be simulated at once, while a partial one first needs an amount for
      // each fund.
      if (total()) this.simulacao.simularTotal(saldo);
      else progress.set('resgateParcial');
    } else {
      this.eventLogger.log('prev_proposta_resgate_tipoSimul_continuar');
      progress.set('selecaoResgate');
    }
  }

  protected voltar(doCabecalho = false): void {
    const { progress } = this.simulacao;
    this.toast.dismiss();
    // From a partial result the member goes back to the amounts. From the other steps this leaves
    // the page.
    if (progress() === 'resgateParcialSimulado') {
      progress.set('resgateParcial');
      return;
    }
    // Both events are logged on leaving, and only the one of the current step can get the `H`.
    // With the header arrow on `comparacaoRegime`, the first ends in `cancelarH` and the second in
    // plain `voltar`.
    const sufixo = (passo: PassoDaSimulacao) => (doCabecalho && progress() === passo ? 'H' : '');
    this.eventLogger.log(`nova_simualcao_escolhaRegime_cancelar${sufixo('comparacaoRegime')}`);
    this.eventLogger.log(`prev_proposta_resgate_tipoSimul_voltar${sufixo('selecaoResgate')}`);
    void this.navegacaoService.voltarPara('/produtos/previdencia-detalhes', {
      state: { proposta: { numero: this.numero() } },
    });
  }

  protected novaSimulacao(): void {
    this.eventLogger.log('prev_proposta_resgate_pacial_novaSimu');
    // `reset` also clears the touched and dirty marks, so the empty fields start again as if
    // nobody had used them.
    for (const { control } of this.simulacao.campos()) control.reset('');
    this.simulacao.progress.set('resgateParcial');
  }

  protected irParaOResgate(detalheProposta: DetalheProposta): void {
    const { pedido, progress, regime, resultado } = this.simulacao;
    this.eventLogger.log(
      pedido()?.resgateTotal
        ? 'prev_proposta_resgate_total_irResgate'
        : 'prev_proposta_resgate_pacial_irRresgate',
    );
    // The keys have the names of the request page's inputs. `progress` serves as the type of
    // withdrawal, so the names of the result steps must agree with `TipoResgate`. The request page
    // sends that value back in its query, and `entrar` compares it there.
    void this.navegacaoService.avancar(['/produtos/previdencia-resgate', this.numero()], {
      state: {
        detalheProposta,
        resgatePayload: pedido(),
        resgateTipo: progress(),
        regimeTributacao: regime(),
        infoSimulacao: resultado.value(),
      },
    });
  }

  protected readonly baixarRelatorio = umaVez(async (regime: Regime) => {
    this.eventLogger.log('nova_simualcao_escolhaRegime_historico');
    const link = await aindaAqui(this.simulacao.relatorio(this.numero(), regime));
    // Returning here keeps the success message from showing when there is no file to open.
    if (!link) return this.avisar('Não foi possível baixar o arquivo');
    this.toast.showToast({
      title: 'Download concluído',
      color: 'success',
      duration: 2000,
    });
    this.linkExternoService.abrirLinkEmNavegadorInterno(link);
  });

  private avisar(title: string): void {
    this.toast.showToastRef(toastDeErro(title));
  }
}
