import {
  Component,
  computed,
  inject,
  linkedSignal,
  resource,
  signal,
  untracked,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { type Observable, firstValueFrom, map, of } from 'rxjs';

import { GlobalEventService } from '#core/device/global-event-service';
import { listaDe, recurso } from '#core/http/consulta';
import { exigirLista } from '#core/http/dados-da-resposta';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { FormulariosAbertos } from '#core/navigation/formularios-abertos';
import { DataMomentPipe } from '#core/text/data-moment-pipe';
import { lerData } from '#core/text/dayjs';
import { type Dia, hoje, lerDia } from '#core/text/dia';
import { DiaCorrente } from '#core/text/dia-corrente';
import { jaPassou } from '#core/text/momento';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { unidadeLegivel } from '../../apresentacao';
import { TeleconsultaUtils } from '../../teleconsulta-utils';
import type {
  AtendimentoTipoTeleconsulta,
  DataAgendaTeleconsulta,
  HorarioTeleconsulta,
} from '../models/escolhas';
import { PaginaDoPedido } from '../pagina-do-pedido';
import { AgendaMedicoService } from '../services/agenda-medico-service';
import { TeleconsultaIntegracao } from '../teleconsulta-integracao';
import { pedidoNaAgenda, solicitacaoDoHorario, unidadeDoHorario } from './pedido-na-agenda';

const FORMATO = 'YYYY-MM-DD';

/** The member chooses the day and the time of a consultation. */
@Component({
  selector: 'app-agenda-teleconsulta',
  imports: [
    CustomInputComponent,
    DataMomentPipe,
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    VazioComponent,
  ],
  templateUrl: './agenda-teleconsulta-page.html',
})
export class AgendaTeleconsultaPage extends PaginaDoPedido {
  private readonly agendaMedicoService = inject(AgendaMedicoService);
  private readonly diaCorrente = inject(DiaCorrente);
  private readonly globalEvent = inject(GlobalEventService);
  private readonly integracao = inject(TeleconsultaIntegracao);

  private readonly para = this.solicitacao.para;
  /** A copy of the request as it was when the page opened. The chosen time goes into the request itself. */
  private readonly pedido = pedidoNaAgenda(this.solicitacao.pedido());
  private readonly beneficiario = this.para.pessoa();

  protected readonly imagem = TeleconsultaUtils.vazioImgUrl;
  /** The free days of each month that was loaded, by a key such as "2026-3". */
  private readonly meses = signal<Record<string, DataAgendaTeleconsulta[]>>({});
  private readonly datasDisponiveis = computed(() => Object.values(this.meses()).flat());
  protected readonly datasValidas = computed(() =>
    this.datasDisponiveis()
      .flatMap(({ dataAgenda }) => lerDia(dataAgenda) ?? [])
      .filter((dia) => dia >= this.diaCorrente.hoje())
      .sort(),
  );
  protected readonly msgErro = computed(() => this.datasDisponiveis().at(0)?.msgErro);
  protected readonly carga = resource({ loader: () => this.carregarPrimeirasDatas() });

  /** The chosen day and the chosen time stay chosen as long as the agenda offers them. */
  protected readonly dataSelecionada = linkedSignal<Dia[], Dia | undefined>({
    source: this.datasValidas,
    computation: (dias, antes) => dias.find((dia) => dia === antes?.value),
  });
  private readonly agendasDoDia = computed(() => {
    const dia = this.dataSelecionada();
    return (
      dia && untracked(this.datasDisponiveis).filter(({ dataAgenda }) => lerDia(dataAgenda) === dia)
    );
  });
  protected readonly horariosDoDia = recurso({
    paraEscolher: true,
    params: () => this.agendasDoDia(),
    stream: ({ params }) => this.buscarAgenda(params),
  });
  protected readonly horaSelecionada = linkedSignal<
    HorarioTeleconsulta[],
    HorarioTeleconsulta | undefined
  >({
    source: () => listaDe(this.horariosDoDia),
    computation: (horarios, antes) => horarios.find((horario) => ehOMesmo(horario, antes?.value)),
  });

  constructor() {
    super();
    this.integracao.PausarNavegacaoModal();
    // Warn here too: when an existing booking is moved, there is no form page below that would do it.
    inject(FormulariosAbertos).avisarAoFechar(
      () => !this.solicitacao.marcada && !!this.horaSelecionada(),
    );
    // Reload: while another page was open, a time or a whole month may have been booked up.
    aoVoltar(() => {
      this.carga.reload();
      this.horariosDoDia.reload();
    });
    this.globalEvent.calendarioMesAlterado.pipe(takeUntilDestroyed()).subscribe(({ mes, ano }) => {
      // The general error window reports a failure.
      if (!(chaveDoMes(ano, mes) in this.meses()))
        this.carregarMes(ano, mes).catch(() => undefined);
    });
  }

  protected async escolherData(): Promise<void> {
    const modal = await this.modalService.showModalCalendarioPicker({
      title: 'Selecionar data',
      initialValue: this.dataSelecionada() ?? this.datasValidas().at(0),
      initialValueFormat: FORMATO,
      minValue: hoje(),
      minValueFormat: FORMATO,
      selectedValueFormat: FORMATO,
      datasValidas: this.datasValidas(),
    });
    const { data } = await modal.onWillDismiss<Dia>();
    if (data) this.dataSelecionada.set(data);
  }

  /** "08h30min" */
  protected horarioAbreviado({ horaAgenda }: HorarioTeleconsulta): string {
    return `${horaAgenda.slice(0, 5).replace(':', 'h')}min`;
  }

  protected localDe(horario: HorarioTeleconsulta): string {
    if (horario.presencial !== 'Presencial') return 'Online';
    const unidade = unidadeDoHorario(this.pedido, horario)?.descricao;
    return unidadeLegivel(unidade, horario.medicoNome) || 'Presencial';
  }

  protected handleFinalizar(): void {
    const { beneficiario } = this;
    const [dia, horario] = [this.dataSelecionada(), this.horaSelecionada()];
    if (!beneficiario) return this.semBeneficiario();
    if (!this.pedido.especialidade) {
      return this.retornarPara(
        'formulario-solicitacao',
        'Especialidade inválida',
        'Nenhuma especialidade foi associada a esta solicitação.<br>Retorne ao formulário, selecione uma especialidade e tente novamente, por favor',
      );
    }
    if (!dia) return this.avisar('Selecione um dia e um horário para prosseguir');
    if (!horario) return this.avisar('Selecione um horário para prosseguir');

    const agendaUnica = this.shared.agendaUnica();
    const escolha = {
      beneficiario,
      dia,
      horario,
      agendaUnica,
      tipoSolicitacao: this.tipoSolicitacao(),
    };
    this.solicitacao.anotar(
      solicitacaoDoHorario({ ...this.pedido, atendimentoTipo: this.atendimentoDoDia() }, escolha),
    );
    void this.abrir(agendaUnica ? 'termo-consentimento' : 'confirmacao');
  }

  /** If this month has no free day left, loads the next month too. */
  private async carregarPrimeirasDatas(): Promise<true> {
    const agora = lerData(hoje());
    for (const mes of [agora, agora.add(1, 'month')]) {
      await this.carregarMes(mes.year(), mes.month() + 1);
      if (this.datasValidas().length) break;
    }
    if (this.integracao.iniciarIntegracao && this.datasValidas().includes(hoje()))
      this.dataSelecionada.update((dia) => dia ?? hoje());
    return true;
  }

  private async carregarMes(ano: number, mes: number): Promise<void> {
    const { medico, especialidade, atendimentoTipo } = this.pedido;
    const resposta = await firstValueFrom(
      this.para.pedir(() =>
        this.agendaMedicoService.obterDatas({
          ano,
          mes,
          ...medico,
          ...this.filtroComum(),
          tipoSolicitacao: this.tipoSolicitacao(),
          carteirinha: this.beneficiario?.numeroCarteira,
          codigoTipoAtendimento: atendimentoTipo?.codigo,
          credenciados: especialidade?.credenciados ?? [],
          especialidadeCodigo: especialidade?.codigo,
          personal: this.solicitacao.planoPersonal,
          crm: medico?.codigo ? '' : especialidade?.crm,
        }),
      ),
    );
    const datas = exigirLista(resposta);
    this.meses.update((meses) => ({ ...meses, [chaveDoMes(ano, mes)]: datas }));
    this.globalEvent.agendaAlterada.next({ datasValidas: this.datasValidas(), mudouMes: false });
  }

  private buscarAgenda(agendas: DataAgendaTeleconsulta[]): Observable<HorarioTeleconsulta[]> {
    if (!agendas.length) return of([]);
    const { agendaSistemaExternoId, dataAgenda, profissionalId, profissionalNumero } = agendas[0];
    const filtro = {
      agendaSistemaExternoId,
      dataAgenda,
      profissionalId,
      profissionalNumero,
      medicos: agendas.map((agenda) => ({
        codigo: agenda.medicoCodigo,
        codigoAgenda: agenda.agendaSistemaExternoId,
      })),
      ...this.filtroComum(),
      codigoTipoAtendimento: this.atendimentoDoDia()?.codigo,
      codigoEspecialidade: this.pedido.especialidade?.codigo,
    };
    return this.para
      .pedir(() => this.agendaMedicoService.obterHorarios(filtro, this.tipoSolicitacao()))
      .pipe(
        map((resposta) =>
          exigirLista(resposta).filter(
            ({ horaAgenda }) => horaAgenda && !jaPassou(`${lerDia(dataAgenda)}T${horaAgenda}`),
          ),
        ),
      );
  }

  /** The type of care for the chosen day. The agenda may set another one than the member has chosen. */
  private atendimentoDoDia(): AtendimentoTipoTeleconsulta | undefined {
    const { tipoAtendimento, descricaoTipoAtendimento } = this.agendasDoDia()?.at(0) ?? {};
    return tipoAtendimento
      ? { codigo: tipoAtendimento, descricao: descricaoTipoAtendimento }
      : this.pedido.atendimentoTipo;
  }

  private filtroComum() {
    const { servico, unidade } = this.pedido;
    const { sexo, dataNascimento } = this.beneficiario ?? {};
    return {
      codigoServico: servico?.codigo,
      sexo,
      dataNascimento,
      codigoPrestador: unidade?.codigoPrestador,
      codigoEndereco: unidade?.codigo,
    };
  }
}

function chaveDoMes(ano: number, mes: number): string {
  return `${ano}-${mes}`;
}

function ehOMesmo(um: HorarioTeleconsulta, outro: HorarioTeleconsulta | undefined): boolean {
  return (
    um.codigo === outro?.codigo &&
    um.horaAgenda === outro?.horaAgenda &&
    um.agendaSistemaExternoId === outro.agendaSistemaExternoId
  );
}
