/*
 * Lists a person's exemption requests for a chosen year and leads on to the details of a month or
 * to the form for a new request. The card number and the year together are the key of the query,
 * so a change of either one loads another list. The year lives in a form control and is mirrored
 * in a signal that the query can follow. The form page comes back with `solicitada`, which moves
 * the control to the year of the new request. Both onward pages receive their data as navigation
 * state.
 */
import { Component, computed, effect, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { EventLoggerService } from '#core/device/event-logger-service';
import { aoResponder, consultaPor, listaDe } from '#core/http/consulta';
import { exigirLista } from '#core/http/dados-da-resposta';
import { TipoFuncionalidade } from '#core/models/tipo-funcionalidade';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { aindaAqui } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { DataUtils } from '#core/text/data-utils';
import { DiaCorrente } from '#core/text/dia-corrente';
import { TitleCasePipe } from '#core/text/title-case-pipe';
import { CustomSelectInputComponent } from '#ui/controls/custom-select-input/custom-select-input-component';
import { SaudeSingularBeneficiarioSelecionadoCardComponent } from '#ui/display/cards/saude-singular-beneficiario-selecionado-card/saude-singular-beneficiario-selecionado-card-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { AcessoDoBeneficiario } from '../../shared/acesso-do-beneficiario';
import { EsperaDeAcessoComponent } from '../../shared/espera-de-acesso-component';
import type { MesDeIsencoes } from '../coparticipacao';
import { IsencaoCoparticipacaoService } from './isencao-coparticipacao-service';

/** A person's requests for exemption from co-payment in one year, by month of care. */
@Component({
  selector: 'app-isencao-coparticipacao',
  imports: [
    CustomSelectInputComponent,
    EsperaComponent,
    EsperaDeAcessoComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    ReactiveFormsModule,
    SaudeSingularBeneficiarioSelecionadoCardComponent,
    TitleCasePipe,
    VazioComponent,
  ],
  templateUrl: './isencao-coparticipacao-page.html',
  host: { line: 'plano' },
})
export class IsencaoCoparticipacaoPage {
  private readonly navegacao = inject(NavegacaoService);
  private readonly servico = inject(IsencaoCoparticipacaoService);

  /** The request that the member has just sent: the list changes to its year. */
  readonly solicitada = input<{ ano: string }>();

  protected readonly acesso = new AcessoDoBeneficiario(TipoFuncionalidade.IsencaoCoparticipacao);
  private readonly anoCorrente = inject(DiaCorrente).ano;
  /**
   * Ten years, newest first: in 2024 the list runs from '2024' down to '2015'. They are strings
   * because the control, the query and `solicitada` all hold the year as text.
   */
  protected readonly anos = computed(() =>
    Array.from({ length: 10 }, (_, i) => String(this.anoCorrente() - i)),
  );
  /**
   * Starts at the newest year. `anos` must be declared above, since field initialisers run in
   * order.
   */
  protected readonly ano = new FormControl(this.anos()[0], { nonNullable: true });
  /**
   * `valueChanges` does not emit the value that the control starts with, so the signal is given it
   * explicitly. Without it the first query would have no year.
   */
  private readonly anoEscolhido = toSignal(this.ano.valueChanges, { initialValue: this.ano.value });

  protected readonly meses = consultaPor(
    () => {
      // Without a card number there is no key. The pair is spread into the arguments of the
      // service call, so its order must stay card number, then year.
      const carteira = this.acesso.liberado()?.numeroCarteira;
      return carteira ? ([carteira, this.anoEscolhido()] as const) : undefined;
    },
    (escolha) => this.servico.obterIsencaoCoparticipacao(...escolha),
    exigirLista,
  );
  private readonly chegaram = aoResponder(this.meses);

  constructor() {
    inject(EventLoggerService).logPageView('isencao-coparticipacao');
    aoVoltar(() => this.meses.reload());
    // An effect is needed because inputs have no value yet while the constructor runs.
    effect(() => {
      const ano = this.solicitada()?.ano;
      // A year outside the ten on offer is ignored, since the select could not show it. Setting
      // the control emits a change, which updates `anoEscolhido` and with it the query.
      if (ano && this.anos().includes(ano)) this.ano.setValue(ano);
    });
  }

  protected nomeDoMes({ mesAtendimento }: MesDeIsencoes): string {
    return DataUtils.retornarPalavraMes(mesAtendimento);
  }

  /** Waits for a list that is still loading: a request that the member has just sent is only in the new one. */
  protected readonly detalhar = umaVez(async (mes: MesDeIsencoes) => {
    await aindaAqui(this.chegaram());
    // Looks the month up again by its number, because the tapped object may come from the list
    // before the reload. If the current list lacks that month, the tapped one is shown.
    const coparticipacao =
      listaDe(this.meses).find(({ mesAtendimento }) => mesAtendimento === mes.mesAtendimento) ??
      mes;
    // The keys must match the `registros` of the details route and the input names of its page.
    const state = { coparticipacao, nomeBeneficiario: this.acesso.liberado()?.nome };
    await this.navegacao.avancar('/produtos/isencao-coparticipacao/detalhar', { state });
  });

  protected onNovaSolicitacao(): void {
    // The form has no selection of its own: the person in this state is the one for whom the
    // request is made.
    const state = { beneficiario: this.acesso.liberado() };
    void this.navegacao.avancar('/produtos/isencao-coparticipacao/solicitar', { state });
  }
}
