import {
  Component,
  computed,
  inject,
  input,
  linkedSignal,
  model,
  output,
  signal,
} from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { consultaPor, valorDe } from '#core/http/consulta';
import { dadosOpcionais, exigirDados, soDados } from '#core/http/dados-da-resposta';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { EnvioUnico } from '#core/navigation/envio-unico';
import { aindaAqui } from '#core/state/ainda-aqui';
import type { Codigo } from '#core/text/mesmo-codigo';
import { StatusBadgeComponent } from '#ui/display/cards/status-badge/status-badge-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { FichaComponent, type LinhaDaFicha } from '#ui/display/ficha/ficha-component';
import { FolhaDaPaginaComponent } from '#ui/overlays/folha-da-pagina/folha-da-pagina-component';
import { badgeDaTeleconsulta, cartaoLegivel, momentoLegivel, nomeLegivel } from '../apresentacao';
import {
  ConduzirTeleconsultaService,
  salaDoPaciente,
} from '../wizard/detalhe/conduzir-teleconsulta-service';
import type {
  AtendimentoTeleconsulta,
  ChaveDoAtendimento,
} from '../wizard/models/atendimento-teleconsulta';
import { ConsultaService } from '../wizard/services/consulta-service';
import { type AcaoDaFolha, acoesDaFolha } from './acoes-da-folha';

const ROTULOS: Record<AcaoDaFolha, { nome: string; icone: string }> = {
  renovar: { nome: 'Renovar Atendimento', icone: 'fal fa-redo' },
  iniciar: { nome: 'Iniciar Atendimento', icone: 'fal fa-video' },
  questionario: { nome: 'Preencher questionário', icone: 'fal fa-clipboard-list' },
  confirmar: { nome: 'Confirmar Atendimento', icone: 'fal fa-check-circle' },
  cancelar: { nome: 'Cancelar Atendimento', icone: 'fal fa-ban' },
};

/**
 * A sheet over a list of consultations. It shows one online consultation and the actions that its situation
 * allows:
 *
 *     <detalhe-teleconsulta-sheet [agendamentoId]="id()" [(show)]="aberta" (onCloseEmitter)="…" />
 */
@Component({
  selector: 'detalhe-teleconsulta-sheet',
  imports: [EsperaComponent, FichaComponent, FolhaDaPaginaComponent, StatusBadgeComponent],
  template: `
    <app-folha-da-pagina
      titulo="Detalhes do Agendamento"
      [aberta]="show()"
      (abertaChange)="close()"
    >
      @if (carga.hasValue()) {
        <div aria-live="polite"><status-badge [config]="badge()" /></div>
        <app-ficha [linhas]="linhas()" />
        <div class="ui-list">
          @for (acao of acoes(); track acao) {
            <button
              type="button"
              class="ui-row"
              [class.is-danger]="acao === 'cancelar'"
              [attr.aria-busy]="emCurso() === acao"
              (click)="executar(acao)"
            >
              <i aria-hidden="true" [class]="rotulos[acao].icone"></i>
              <span class="ui-row-text ui-row-title">{{ rotulos[acao].nome }}</span>
            </button>
          }
        </div>
      } @else {
        <app-espera forma="campos" [quantidade]="10" [recurso]="carga" />
      }
      @if (carga.hasValue() && !acoes().length) {
        <footer class="ui-actions">
          <button type="button" class="ui-button" (click)="novo()">Solicitar consulta</button>
        </footer>
      }
    </app-folha-da-pagina>
  `,
})
export class DetalheTeleconsultaSheetComponent {
  private readonly conduzir = inject(ConduzirTeleconsultaService);
  private readonly consultaService = inject(ConsultaService);

  readonly agendamentoId = input.required<Codigo>();
  readonly show = model(false);

  /** True if the consultation has changed, so that the page loads its list again. */
  readonly onCloseEmitter = output<boolean>();
  /** The consultation allows no action any more, and the member asks for a new one. */
  readonly onClickNovoEmitter = output();

  protected readonly rotulos = ROTULOS;
  private readonly envio = EnvioUnico.comAviso('Confira suas consultas');
  private readonly escolhida = signal<AcaoDaFolha | undefined>(undefined);
  private readonly ocupado = computed(
    () => this.envio.enviando() || this.conduzir.entrar.emCurso(),
  );
  /** The action that is being sent. Its row shows that it is busy. */
  protected readonly emCurso = computed(() => (this.ocupado() ? this.escolhida() : undefined));
  private atualizar = false;

  private readonly chave = computed((): ChaveDoAtendimento => ({
    agendamentoId: this.agendamentoId(),
    tipoSolicitacao: 'online',
  }));
  protected readonly carga = consultaPor(
    () => (this.show() ? this.chave() : undefined),
    (chave) => this.consultaService.obterConsulta(chave, true),
    exigirDados,
  );
  /** Keeps the last record, so that the sheet still shows it while it closes. */
  private readonly atendimento = linkedSignal<
    AtendimentoTeleconsulta | undefined,
    AtendimentoTeleconsulta
  >({
    source: () => valorDe(this.carga),
    computation: (lido, antes) => lido ?? antes?.value ?? {},
  });
  private readonly situacoes = dadosOpcionais(this.consultaService.getSituacoesTeleconsulta());

  protected readonly acoes = computed(() => acoesDaFolha(this.atendimento().situacao));
  protected readonly badge = computed(() => {
    const { situacao, situacaoDescricao } = this.atendimento();
    return badgeDaTeleconsulta(this.situacoes(), situacao, situacaoDescricao);
  });
  protected readonly linhas = computed((): LinhaDaFicha[] => {
    const atendimento = this.atendimento();
    return [
      ['N° Guia Operadora', atendimento.numeroGuiaOperadora],
      ['Agendamento', momentoLegivel(atendimento.dataHoraInicio)],
      ['Solicitação', momentoLegivel(atendimento.dataCriacao)],
      ['Paciente', nomeLegivel(atendimento.pacienteNome)],
      ['Carteira', cartaoLegivel(atendimento.numeroCarteira)],
      ['Especialidade', nomeLegivel(atendimento.especialidadeDescricao)],
      ['Profissional', nomeLegivel(atendimento.profissionalNome)],
    ];
  });

  constructor() {
    aoVoltar(() => this.carga.reload());
  }

  close(): void {
    if (!this.show()) return;
    this.show.set(false);
    this.onCloseEmitter.emit(this.atualizar);
  }

  protected novo(): void {
    this.close();
    this.onClickNovoEmitter.emit();
  }

  protected executar(acao: AcaoDaFolha): void {
    if (this.ocupado()) return;
    this.escolhida.set(acao);
    const atendimento = this.atendimento();
    const chave = {
      ...this.chave(),
      carteira: atendimento.numeroCarteira,
      nomePaciente: atendimento.pacienteNome,
    };
    switch (acao) {
      case 'renovar': {
        const { numeroAtendimentoMv } = atendimento;
        const pedido = this.consultaService.renovarConsulta({ ...chave, numeroAtendimentoMv });
        return void this.concluir(this.envio.gravar(pedido));
      }
      case 'confirmar':
        return void this.concluir(
          this.envio.gravar(this.consultaService.confirmarConsulta(chave, atendimento)),
        );
      case 'iniciar':
        return void this.conduzir.entrar(
          atendimento,
          salaDoPaciente(atendimento.tipo === 'Imediato'),
          () => this.relerParaEntrar(),
        );
      case 'questionario':
        this.close();
        return this.conduzir.preencherQuestionario(atendimento);
      case 'cancelar':
        return this.conduzir.perguntar(
          'Cancelar Teleconsulta',
          'Essa operação não poderá ser desfeita!',
          () =>
            this.concluir(this.envio.executar(() => this.conduzir.cancelar(chave, atendimento))),
        );
    }
  }

  private async relerParaEntrar(): Promise<AtendimentoTeleconsulta | undefined> {
    const atual = await aindaAqui(
      firstValueFrom(soDados(this.consultaService.obterConsulta(this.chave()))),
    );
    if (!this.show()) return undefined;
    this.carga.set(atual);
    return this.acoes().includes('iniciar') ? atual : undefined;
  }

  private async concluir(envio: Promise<unknown>): Promise<void> {
    if (!(await envio)) return;
    this.atualizar = true;
    if (this.show()) this.carga.reload();
    else this.onCloseEmitter.emit(true);
  }
}
