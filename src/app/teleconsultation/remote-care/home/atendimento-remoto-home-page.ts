import { NgTemplateOutlet } from '@angular/common';
import {
  Component,
  type TemplateRef,
  computed,
  effect,
  inject,
  input,
  resource,
  untracked,
  viewChild,
} from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { map } from 'rxjs';

import { ScreenViewPage } from '#core/device/screen-view-page';
import { listaDe, recurso, semEsperarDemais } from '#core/http/consulta';
import { dadosOuNada, exigirLista, semSegurar } from '#core/http/dados-da-resposta';
import { ProgramaAtendimento } from '#core/models/programa-atendimento';
import type { Secao } from '#core/models/secao';
import { TipoJornada } from '#core/models/tipo-jornada';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { aindaAqui } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { gravarLocal, lerLocal } from '#core/storage/local-json';
import { ListaDeOpcoesService } from '#ui/controls/opcoes/lista-de-opcoes-service';
import type { ContextoDaOpcao } from '#ui/controls/opcoes/lista-de-opcoes-component';
import { OpcaoPacienteComponent } from '#ui/display/cards/paciente/opcao-paciente-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type { HeaderAction } from '#ui/display/headers/header-action';
import { OdontoService } from '../../../lines/dental/odonto-service';
import type { AtendimentoRemoto, PacienteAtendimentoRemoto } from '../atendimento-remoto';
import { AgendamentoService } from '../../../scheduling/agendamento-service';
import { AgendamentoStore } from '../../../scheduling/agendamento-store';
import { AbrirAtendimentoService } from '../abrir-atendimento-service';
import { AtendimentoRemotoClient } from '../atendimento-remoto-client';
import {
  categoriasExibidas,
  comAtendimentos,
  juntarSemTitulo,
  ofertaDoPrograma,
} from './categorias';

const JA_ACESSOU = 'JaAcessouOnboardingEquipeSaude';

/** The programmes of remote care. With `programa` 2, only those for emergencies. */
@Component({
  selector: 'app-atendimento-remoto-home',
  imports: [
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    NgTemplateOutlet,
    OpcaoPacienteComponent,
    VazioComponent,
  ],
  templateUrl: './atendimento-remoto-home-page.html',
  styles: `
    .ui-row {
      position: relative;
    }
  `,
  host: { line: 'saude' },
})
export class AtendimentoRemotoHomePage extends ScreenViewPage {
  private readonly abrirAtendimentoService = inject(AbrirAtendimentoService);
  private readonly agendamentoService = inject(AgendamentoService);
  private readonly client = inject(AtendimentoRemotoClient);
  private readonly configuracaoService = inject(ConfiguracaoService);
  private readonly listaDeOpcoes = inject(ListaDeOpcoesService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly odontoService = inject(OdontoService);
  private readonly opcaoPaciente =
    viewChild.required<TemplateRef<ContextoDaOpcao>>('opcaoPaciente');

  /** The programme that opens at once. */
  readonly programa = input<string | number>();
  /** The programme to open at once when the member comes back from the slides about it. */
  readonly atendimento = input<AtendimentoRemoto>();
  readonly defaultHref = input<string>();
  /** The card that was chosen on the home. */
  readonly contrato = input<string>();

  protected readonly EquipeSaude = ProgramaAtendimento.EquipeSaude;
  protected readonly prontoAtendimento = computed(
    () => Number(this.programa()) === ProgramaAtendimento.ProntoAtendimento,
  );
  protected readonly voltar: HeaderAction = {
    fn: umaVez(async () => {
      const rota =
        this.defaultHref() ??
        (await aindaAqui(this.configuracaoService.atualizarRota('saude').catch(() => undefined)));
      await this.navegacaoService.voltarPara(rota ?? '/orbel/home');
    }),
  };

  protected readonly ofertas = recurso({
    stream: () =>
      this.client
        .getAtendimentoRemotoSaude(true)
        .pipe(map((resposta) => exigirLista(resposta).map(comAtendimentos))),
  });
  protected readonly viuOfertas = semEsperarDemais(() => this.ofertas.status() !== 'loading');
  private readonly todas = computed(() => listaDe(this.ofertas));
  protected readonly categorias = computed(() => {
    const exibidas = categoriasExibidas(this.todas(), this.prontoAtendimento());
    const destaques = this.prontoAtendimento()
      ? []
      : this.todas().filter(({ destaque, titulo }) => destaque && titulo);
    return juntarSemTitulo(
      [...destaques, ...exibidas].filter(({ atendimentos }) => atendimentos.length),
    );
  });
  protected readonly semOfertas = computed(
    () =>
      !(this.prontoAtendimento() ? this.categorias() : this.todas()).some(
        ({ atendimentos }) => atendimentos.length,
      ),
  );
  /**
   * True if the entries that the page adds itself go to the end of the last list, since that is the one for
   * bookings.
   */
  protected readonly juntas = computed(() => {
    const ultima = this.categorias().at(-1);
    return !this.prontoAtendimento() && !!ultima && !ultima.destaque;
  });
  private readonly pedida = computed(
    () => this.atendimento() ?? ofertaDoPrograma(this.todas(), Number(this.programa())),
  );
  protected readonly isGrupoValido = resource({
    loader: () => dadosOuNada(this.agendamentoService.getConsultaExibicao()),
  });
  private readonly secaoComSlides = this.obterSecaoComSlides();
  protected readonly equipeSaudeSecao = resource({ loader: () => this.secaoComSlides });

  constructor() {
    super();
    this.registrerScreenView('agenda_prestador_agendamento_saude_SV');
    inject(AgendamentoStore).clearAgendamentoState('agendamento');
    effect(() => {
      const pedida = this.pedida();
      if (pedida) untracked(() => void this.onClickAtendimento(pedida));
    });
  }

  protected readonly onClickAtendimento = umaVez(async (atendimento: AtendimentoRemoto) => {
    const { programa, pacientes } = atendimento;
    await (programa === this.EquipeSaude && !pacientes?.length
      ? this.abrirEquipeSaude(atendimento)
      : this.abrirParaPaciente(atendimento));
  });

  protected onClickQuestionIconEquipeSaude(secao: Secao): void {
    this.eventLogger.log('Clique_Guia_Medico_onboarding_duvida', '');
    void this.explicar(secao);
  }

  protected abrirAgendamentos(): void {
    void this.navegacaoService.avancar('/produtos/saude-seguradora-agendamentos', {
      queryParams: {
        contrato: this.contrato(),
        defaultHref: '/produtos/saude-seguradora-atendimento-medico',
      },
    });
  }

  protected abrirProgramas(): void {
    this.eventLogger.log('click_outros_programas_atendimento_remoto_saude');
    void this.navegacaoService.avancar('/produtos/saude-seguradora-programas', {
      queryParams: { defaultHref: 'produtos/saude-seguradora-atendimento-medico' },
    });
  }

  private async abrirParaPaciente(atendimento: AtendimentoRemoto): Promise<void> {
    const pacientes = atendimento.pacientes ?? [];
    if (atendimento.url || pacientes.length <= 1)
      return this.abrirAtendimentoService.abrir(atendimento, pacientes.at(0));
    const items = pacientes.map((item) => ({ item, value: item }));
    const opcao = await this.listaDeOpcoes.escolher<PacienteAtendimentoRemoto>({
      items,
      optionTemplate: this.opcaoPaciente(),
    });
    if (opcao) await this.abrirAtendimentoService.abrir(atendimento, opcao.item);
  }

  private async abrirEquipeSaude(atendimento: AtendimentoRemoto): Promise<unknown> {
    // Don't show the slides to a member who comes from them, even if the browser's storage has refused to note
    // it.
    const secao =
      !this.atendimento() && !lerLocal(JA_ACESSOU) && (await aindaAqui(this.secaoComSlides));
    if (secao) return this.explicar(secao, atendimento);
    if (atendimento.url) return this.abrirAtendimentoService.abrir(atendimento);
    return this.navegacaoService.avancar('/produtos/saude-seguradora-agendamentos/buscar', {
      queryParams: {
        contrato: this.contrato(),
        jornada: TipoJornada.EquipeSaude,
        exibeSelecao: 'true',
      },
    });
  }

  /** The slides lead back here, with the offer if there is one. */
  private explicar(secao: Secao, atendimento?: AtendimentoRemoto): Promise<boolean> {
    gravarLocal(JA_ACESSOU, true);
    const state = {
      secao: {
        ...secao,
        rota: '/produtos/saude-seguradora-atendimento-medico',
        rotaExtra: '/produtos/saude-seguradora-atendimento-medico',
        rotaOpcoes: {
          queryParams: { contrato: this.contrato(), defaultHref: this.defaultHref() },
        },
      },
      atendimento,
    };
    return this.navegacaoService.avancar('/produtos/onboarding-dinamico', { state });
  }

  private async obterSecaoComSlides(): Promise<Secao | undefined> {
    const secao = await dadosOuNada(semSegurar(this.client.obterEquipeSaudeSecao()));
    if (!secao?.id) return undefined;
    const slides = await dadosOuNada(
      semSegurar(this.odontoService.getSlideOnboardingDinamico(secao.id)),
    );
    return slides?.length ? secao : undefined;
  }
}
