/*
 * Lists the co-payment of the family month by month and, once a person is chosen, gives way to
 * that person's guides. The access object decides whether there is anything to read, and `periodo`
 * narrows the list to one month. `aberto` is the switch between the two steps: undefined means the
 * list, a month with a CPF means the guides. A choice in a month card passes through
 * `selecionarItem`, which must find a CPF before the step may change.
 */
import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { map } from 'rxjs';

import { EventLoggerService } from '#core/device/event-logger-service';
import { SEM_CPF } from '#core/http/da-pessoa';
import { exigirLista } from '#core/http/dados-da-resposta';
import { listaPaginada } from '#core/http/lista-paginada';
import { TipoFuncionalidade } from '#core/models/tipo-funcionalidade';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { ModalService } from '#core/overlays/modal-service';
import { SaudeSingularBeneficiarioSelecionadoCardComponent } from '#ui/display/cards/saude-singular-beneficiario-selecionado-card/saude-singular-beneficiario-selecionado-card-component';
import { EstadoDaListaComponent } from '#ui/display/estados/estado-da-lista/estado-da-lista-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type { HeaderAction } from '#ui/display/headers/header-action';
import { aoMudarDePasso } from '#ui/display/passos/ao-mudar-de-passo';
import { AcessoDoBeneficiario } from '../../shared/acesso-do-beneficiario';
import { EsperaDeAcessoComponent } from '../../shared/espera-de-acesso-component';
import type { MesDoBeneficiario } from '../coparticipacao';
import { RelatorioCopartService } from '../relatorio-copart-service';
import { ExtratoCoparticipacaoGuiasComponent } from './extrato-coparticipacao-guias-component';
import { ToogleCardCustomComponent } from './toogle-card-custom-component';

/** Earlier months also list people who have left the plan since. */
const FORA_DO_PLANO = {
  title: 'Detalhes indisponíveis',
  description:
    'Aqui você vê os atendimentos de quem está no plano hoje. Para saber dos demais, fale com a sua cooperativa.',
};

/** The family's co-payment month by month, down to each guide. */
@Component({
  selector: 'app-relatorio-extrato-coparticipacao',
  imports: [
    EsperaDeAcessoComponent,
    EstadoDaListaComponent,
    ExtratoCoparticipacaoGuiasComponent,
    GenericHeaderComponent,
    IonContent,
    SaudeSingularBeneficiarioSelecionadoCardComponent,
    ToogleCardCustomComponent,
    VazioComponent,
  ],
  templateUrl: './relatorio-extrato-coparticipacao-page.html',
  styles: '.meses[hidden] { display: none }',
  host: { line: 'plano' },
})
export class RelatorioExtratoCoparticipacaoPage {
  private readonly modalService = inject(ModalService);
  private readonly servico = inject(RelatorioCopartService);

  readonly titulo = input<string>();

  protected readonly acesso = new AcessoDoBeneficiario<{
    HabilitarFiltroPorPeriodo: boolean;
    HabilitarBtnGerarExtrato: boolean;
    HabilitarBtnGerarExtratoPorGuia: boolean;
  }>(TipoFuncionalidade.ExtratoDeCoparticipacao);

  /**
   * The month that the list is filtered by. It is emptied, like `aberto`, when the member chooses another
   * person.
   */
  protected readonly periodo = linkedSignal<unknown, { ano: number; mes: string } | undefined>({
    source: this.acesso.liberado,
    // The value of the source is not used. Its change alone brings back undefined, and a value
    // written with `set` stays until then.
    computation: () => undefined,
  });
  protected readonly aberto = linkedSignal<
    unknown,
    (MesDoBeneficiario & { cpf: string }) | undefined
  >({
    source: this.acesso.liberado,
    // Without this reset the guides of the person chosen before would stay open under the new
    // selection.
    computation: () => undefined,
  });

  /**
   * The size of six must agree with the number of months that the service returns per page. Change
   * the two together.
   */
  protected readonly meses = listaPaginada({
    // Reading `periodo` here makes the filter part of the key, so a new month starts the list
    // afresh. While access is not granted, the expression yields the empty value of `liberado` and
    // no filter object.
    params: () => this.acesso.liberado() && { periodo: this.periodo() },
    stream: ({ params, pagina }) =>
      this.servico.getExtratosCoparticipacao(pagina, params.periodo).pipe(map(exigirLista)),
    tamanho: 6,
  });

  /**
   * The filter belongs to the list, so the action disappears while a person's guides are open,
   * even where the configuration allows it.
   */
  protected readonly acoes = computed<HeaderAction[]>(() =>
    this.acesso.configuracao().HabilitarFiltroPorPeriodo && !this.aberto()
      ? [{ icon: 'fal fa-sliders-h', nome: 'Filtrar por mês', fn: () => this.openFilter() }]
      : [],
  );

  /**
   * An arrow function keeps its `this` when it is handed over as a callback.
   */
  protected readonly fechar = () => this.aberto.set(undefined);

  constructor() {
    aoVoltar(() => this.meses.reload());
    inject(EventLoggerService).log('extrato_coparticipacao');
    // The step is reduced to a boolean: moving from list to guides or back counts as a change,
    // while another value in an open month does not.
    aoMudarDePasso(() => !!this.aberto(), 'h2');
  }

  /** Opens the month of a person who belongs to the selected plan's family today. */
  protected selecionarItem(mes: MesDoBeneficiario): void {
    // The card number links the month's row to the family of today. A missing selection or family
    // gives undefined, just like a person who is not found.
    const pessoa = this.acesso
      .selecao()
      ?.beneficiariosPlanoSelecionado?.find(
        ({ numeroCarteira }) => numeroCarteira === mes.numeroCarteira,
      );
    // Two failures are told apart below. A person who is found but has no CPF leads to `SEM_CPF`,
    // and a person who is not found leads to `FORA_DO_PLANO`.
    const cpf = pessoa && this.acesso.cpfDe(pessoa);
    if (cpf) this.aberto.set({ ...mes, cpf });
    else void this.modalService.presentModal(pessoa ? SEM_CPF : FORA_DO_PLANO);
  }

  private async openFilter(): Promise<void> {
    const modal = await this.modalService.showModalDateScrollPicker({
      title: 'Selecione o mês',
      showDay: false,
      maxValue: new Date(),
    });
    const { data } = await modal.onWillDismiss<string>();
    // Closing the picker without a choice brings no data, and the present filter stays.
    if (!data) return;
    // The picker's text has the month first. For '3/2024' the parts are '3' and '2024', and the
    // filter becomes { ano: 2024, mes: '03' }: the year as a number, the month as text of two
    // digits.
    const [mes, ano] = data.split('/');
    this.periodo.set({ ano: Number(ano), mes: mes.padStart(2, '0') });
  }
}
