/*
 * Takes the member through the choices of a booking and passes the result on for confirmation.
 * Each choice opens a picker, and the answer is written to a signal of AgendaDoPrestador, which
 * empties the later choices and loads the options for the next. Closing a picker without an answer
 * leaves everything as it was. When the member goes on, the choice is checked against the free
 * times, stored together with the provider and address, and read from the store by the next page.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import type { ScrollPickerResultado } from '#core/models/scroll-picker-config';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { FormulariosAbertos } from '#core/navigation/formularios-abertos';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { ModalService } from '#core/overlays/modal-service';
import { umaVez } from '#core/state/uma-vez';
import { type Dia, lerDia } from '#core/text/dia';
import { mesmoCodigo } from '#core/text/mesmo-codigo';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { DetalhesAgendamentoCorvinaStoreService } from '../detalhes-agendamento-corvina-store-service';
import type {
  CodigoCorvina,
  PrestadorCorvina,
  TipoAtendimentoCorvina,
} from '../guia-corvina-models';
import { AgendaDoPrestador, PERIODOS, periodoDe } from './agenda-do-prestador';
import { ResumoDoAgendamentoComponent } from './resumo-do-agendamento-component';

/** Specialty, type of care, day and time of an appointment at one of the provider's addresses. */
@Component({
  selector: 'app-agendamento-corvina',
  imports: [
    CustomInputComponent,
    EsperaComponent,
    GenericHeaderComponent,
    IonButton,
    IonContent,
    IonFooter,
    ResumoDoAgendamentoComponent,
    VazioComponent,
  ],
  templateUrl: './agendamento-corvina-page.html',
  styles: `
    .dia {
      flex-direction: column;
      gap: 0;
      padding-block: var(--space-2);
      border-radius: var(--radius-control);
      font-weight: 400;
    }
  `,
  host: { line: 'plano' },
})
export class AgendamentoCorvinaPage {
  private readonly avisoService = inject(AvisoService);
  private readonly modalService = inject(ModalService);
  private readonly navegacao = inject(NavegacaoService);
  private readonly store = inject(DetalhesAgendamentoCorvinaStoreService);

  readonly enderecoId = input<CodigoCorvina>();

  // `AgendamentoEmCursoGuard` opens this page only if the store has a provider.
  protected readonly prestador = this.store.getSnapshot().detalhes.prestador as PrestadorCorvina;
  /**
   * The code from the route and the one in the provider's data may differ in type, so mesmoCodigo
   * compares them. Without a match the address is undefined.
   */
  protected readonly endereco = computed(() =>
    this.prestador.enderecos?.find(({ enderecoId }) => mesmoCodigo(enderecoId, this.enderecoId())),
  );
  /**
   * Passes the input itself, not its value: an input has no value from outside yet while the
   * fields are being created. The agenda reads it later and follows its changes.
   */
  protected readonly agenda = new AgendaDoPrestador(this.prestador.codigo, this.enderecoId);
  protected readonly preNatal = signal(false);

  protected readonly selecionarEspecialidade = umaVez(async () => {
    const opcoes = this.prestador.especialidades ?? [];
    const escolhida = await this.escolher(
      'Selecione uma especialidade',
      opcoes,
      ({ descricao }) => descricao,
    );
    // Picking another specialty also empties the type of care, day and time, as they hang on it.
    if (escolhida) this.agenda.especialidade.set(escolhida);
  });

  protected readonly selecionarTipoAtendimento = umaVez(
    async (tipos: TipoAtendimentoCorvina[] = []) => {
      const escolhido = await this.escolher(
        'Selecione um tipo de atendimento',
        tipos,
        (tipo) => tipo.tipoAtendimentoDescricao,
      );
      if (escolhido) this.agenda.tipoAtendimento.set(escolhido);
    },
  );

  protected readonly abrirCalendario = umaVez(async () => {
    // Noon keeps each date on its own day. A bare "YYYY-MM-DD" is read as midnight UTC, which in
    // Brazil is still the evening before.
    const datasValidas = (this.agenda.dias.value() ?? []).map(
      ({ dia }) => new Date(`${dia}T12:00`),
    );
    const calendario = await this.modalService.showModalCalendarioPicker({
      title: 'Selecione a data',
      initialValue: datasValidas[0],
      datasValidas,
    });
    // A calendar closed without a date gives nothing to read here, so the day chosen earlier
    // stays.
    const dia = lerDia((await calendario.onDidDismiss<string>()).data);
    if (dia) this.agenda.data.set(dia);
  });

  protected readonly abrirHorarios = umaVez(() => this.escolherHorario());

  constructor() {
    // Reload the free times: the confirmation page may have found that the chosen one is taken.
    aoVoltar(() => this.agenda.dias.reload());
    // A specialty is the first choice, so from then on there is something to lose when the page
    // closes.
    inject(FormulariosAbertos).avisarAoFechar(() => !!this.agenda.especialidade());
  }

  /** "SEG" and "05/MAR" */
  protected nomesDoDia(dia: Dia): [string, string] {
    // Brazilian short names may end in a period, as in "seg.", so only the first three letters are
    // kept.
    const nome = (formato: Intl.DateTimeFormatOptions) =>
      new Date(`${dia}T12:00`).toLocaleDateString('pt-BR', formato).slice(0, 3).toUpperCase();
    return [nome({ weekday: 'short' }), `${dia.slice(8)}/${nome({ month: 'short' })}`];
  }

  protected navegarParaAgendamentoConfirmacao(): void {
    // Undefined both when a choice is missing and when the chosen time is gone from the reloaded
    // list, so one message serves for both.
    const escolha = this.agenda.escolha();
    if (!escolha) {
      this.exibirMensagemErro('Selecione a data e hora para o agendamento');
      return;
    }
    // Must come before the navigation: the guard of the next page looks in the store, and the
    // state below is read from it.
    this.store.setDetalhes({
      prestador: this.prestador,
      escolha: { ...escolha, endereco: this.endereco(), preNatal: this.preNatal() },
    });
    // The confirmation page of another appointment may still be open below. With another `agendamentoEscolhido`
    // the app opens a new page instead of going back to that one.
    void this.navegacao.avancar('/guia-medico-corvina/agendamento-corvina-confirmacao', {
      state: { agendamentoEscolhido: this.store.getSnapshot().detalhes },
    });
  }

  /**
   * Asks for a part of the day first and then for a time within it, so that the second wheel stays
   * short.
   */
  private async escolherHorario(): Promise<void> {
    const periodo = await this.escolher('Selecione um período', PERIODOS, ({ text }) => text);
    if (!periodo) return;
    // With 09:00 and 14:30 free, "Tarde" leaves only 14:30 and "Noite" leaves nothing.
    const livres = this.agenda.horarios().filter((horario) => periodoDe(horario) === periodo.value);
    if (!livres.length) {
      this.exibirMensagemErro('Não há horários disponíveis para esse período');
      // Starts over with the choice of period. The member can end the loop by closing that picker,
      // which returns above.
      return this.escolherHorario();
    }
    const horario = await this.escolher('Selecione um horário', livres, String);
    if (horario) this.agenda.horario.set(horario);
  }

  /**
   * Shared by the pickers for specialty, type of care, period and time. The wheel deals only in
   * numbers and texts, so an option's index serves as its value and leads back to the whole
   * object. Returns undefined if the wheel is closed without a choice.
   */
  private async escolher<T>(
    title: string,
    opcoes: readonly T[],
    texto: (opcao: T) => string,
  ): Promise<T | undefined> {
    const firstColumn = opcoes.map((opcao, value) => ({ value, text: texto(opcao) }));
    const roda = await this.modalService.showModalScrollPicker({ title, firstColumn });
    const { data } = await roda.onDidDismiss<ScrollPickerResultado>();
    // Tests the result object and not the index, because index 0 is a valid choice.
    return data && opcoes[data.valueFirstColumn as number];
  }

  private exibirMensagemErro(mensagem: string): void {
    void this.avisoService.pedir(mensagem);
  }
}
