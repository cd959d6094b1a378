import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { map } from 'rxjs';

import { ScreenViewPage } from '#core/device/screen-view-page';
import { SEM_AVISOS } from '#core/http/cabecalhos';
import { recurso, valorDe } from '#core/http/consulta';
import { exigirDados } from '#core/http/dados-da-resposta';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { FormulariosAbertos } from '#core/navigation/formularios-abertos';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import type { Dia } from '#core/text/dia';
import { IllustrationSymbolPipe } from '#core/text/illustration-symbol-pipe';
import { SemQuebraPipe } from '#core/text/sem-quebra-pipe';
import { TitleCasePipe } from '#core/text/title-case-pipe';
import { WritenDatePipe } from '#core/text/writen-date-pipe';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { FichaComponent, type LinhaDaFicha } from '#ui/display/ficha/ficha-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { CustomFeedbackComponent } from '#ui/overlays/custom-feedback/custom-feedback-component';
import type { AgendaProfissional, Agendamento, HorarioAgenda } from '../agendamento';
import { AgendamentoService } from '../agendamento-service';
import {
  enderecoDoLocal,
  especialidadeEConselho,
  nomeDoProfissional,
  telefonesDoLocal,
} from '../apresentacao';
import { diasLivres, horariosDoDia } from '../dias-da-agenda';
import { type Marcacao, buscaReagendamento, contratoDe } from '../marcacao';
import { ModalidadeAtendimento } from '../modalidade-atendimento';
import type { BuscaDetalhesProfissional } from '../pedidos';
import { EsperaAgendamentoComponent } from '../shared/espera-agendamento/espera-agendamento-component';
import { HorariosComponent } from '../shared/horarios/horarios-component';
import { HorizontalCalendarComponent } from '../shared/horizontal-calendar/horizontal-calendar-component';
import { TipoConsulta } from '../tipo-consulta';

/** The free days and times of one professional, for a new booking or to move an existing one. */
@Component({
  selector: 'app-agenda-prestador',
  imports: [
    AvisoDeFalhaComponent,
    CustomFeedbackComponent,
    EsperaAgendamentoComponent,
    FichaComponent,
    GenericHeaderComponent,
    HorariosComponent,
    HorizontalCalendarComponent,
    IllustrationSymbolPipe,
    IonContent,
    IonFooter,
    SemQuebraPipe,
    TitleCasePipe,
    VazioComponent,
    WritenDatePipe,
  ],
  templateUrl: './agenda-prestador-page.html',
})
export class AgendaPrestadorPage extends ScreenViewPage {
  private readonly agendamentoService = inject(AgendamentoService);
  protected readonly navegacaoService = inject(NavegacaoService);

  /** Given if the member comes from a search. A booking that is being moved comes as `agendamento` instead. */
  readonly busca = input<BuscaDetalhesProfissional | null>();
  readonly agendamento = input<Agendamento | null>();

  protected readonly inicio = '/produtos/saude-seguradora-agendamentos';
  private readonly pedido = computed(() => {
    const agendamento = this.agendamento();
    return agendamento ? buscaReagendamento(agendamento) : (this.busca() ?? undefined);
  });
  protected readonly isTelemedicina = computed(
    () =>
      this.busca()?.criterios?.codFormaAtendimento === ModalidadeAtendimento.Telemedicina ||
      this.agendamento()?.tipoAtendimento.codTipoAtendimento === TipoConsulta.Telessaude,
  );

  protected readonly resposta = recurso({
    paraEscolher: true,
    params: () => this.pedido(),
    stream: ({ params }) =>
      ('crm' in params
        ? this.agendamentoService.postBuscaDetalhesProfissional(params, ...SEM_AVISOS)
        : this.agendamentoService.postBuscaReagendamentoProfissional(params, ...SEM_AVISOS)
      ).pipe(
        map((resposta) =>
          resposta.hasNotifications
            ? { aviso: resposta.mensagem }
            : { agenda: exigirDados(resposta) },
        ),
      ),
  });
  protected readonly agenda = computed(() => valorDe(this.resposta)?.agenda);
  protected readonly dias = computed(() => diasLivres(this.agenda()?.listaDatasComHorarios));
  protected readonly dia = linkedSignal<Dia[], Dia | undefined>({
    source: this.dias,
    computation: (dias, antes) => dias.find((dia) => dia === antes?.value) ?? dias.at(0),
  });
  protected readonly horarios = computed(() =>
    horariosDoDia(this.agenda()?.listaDatasComHorarios, this.dia()),
  );
  /** The chosen time stays chosen as long as the agenda offers it. */
  protected readonly horario = linkedSignal<HorarioAgenda[], HorarioAgenda | undefined>({
    source: this.horarios,
    computation: (horarios, antes) =>
      horarios.find(({ horAtendimento }) => horAtendimento === antes?.value?.horAtendimento),
  });
  protected readonly faltaHorario = linkedSignal({
    source: this.horario,
    computation: () => false,
  });

  protected readonly exibirDetalhes = signal(false);
  protected readonly nome = computed(() => nomeDoProfissional(this.agenda()?.profissional));
  protected readonly especialidadeEConselho = computed(() => {
    const { criteriosPesquisa, profissional } = this.agenda() ?? {};
    return especialidadeEConselho(criteriosPesquisa?.desEspecialidade, profissional);
  });
  protected readonly contato = computed((): LinhaDaFicha[] => [
    ['Endereço', enderecoDoLocal(this.agenda()?.local)],
    ['Telefone:', telefonesDoLocal(this.agenda()?.local)],
  ]);

  constructor() {
    super();
    this.registrerScreenView('agenda_prestador_agendamento_saude_SV');
    aoVoltar(() => this.resposta.reload());
    // After a search the member has at least chosen the professional: ask before closing, even without a chosen
    // time.
    inject(FormulariosAbertos).avisarAoFechar(() => !!this.busca() || !!this.horario());
  }

  protected confirmar(agenda: AgendaProfissional): void {
    const [horario, busca, carteira] = [this.horario(), this.busca(), this.pedido()?.carteira];
    this.faltaHorario.set(!horario);
    if (!horario || !carteira) return;
    const marcacao: Marcacao = {
      carteira,
      horario,
      agenda: { ...agenda, ...contratoDe(busca ?? agenda) },
    };
    void this.navegacaoService.avancar('/produtos/saude-seguradora-agendamentos/confirmar', {
      state: { marcacao, agendamentoASerCancelado: this.agendamento() ?? null },
    });
  }
}
