import { Service, inject } from '@angular/core';

import { LinkExternoService } from '#core/cms/link-externo-service';
import { EventLoggerService } from '#core/device/event-logger-service';
import { SEM_AVISOS } from '#core/http/cabecalhos';
import { dadosDe, dadosOuNada } from '#core/http/dados-da-resposta';
import { motivoDaFalha } from '#core/http/desfecho';
import { ProgramaAtendimento } from '#core/models/programa-atendimento';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ToastDezevizService } from '#core/overlays/toast-dezeviz-service';
import { AuthService } from '#core/session/auth-service';
import { aindaAqui } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { comPrazo } from '#core/storage/com-prazo';
import { ListaDeOpcoesService } from '#ui/controls/opcoes/lista-de-opcoes-service';
import { pacienteInicial } from '#ui/display/cards/paciente/paciente';
import type { AtendimentoRemoto, PacienteAtendimentoRemoto } from './atendimento-remoto';
import { pacientesAtendidos } from './pacientes-atendidos';
import { SaudeSeguradoraService } from '../../lines/health/saude-seguradora-service';
import { AtendimentoRemotoClient } from './atendimento-remoto-client';
import { TipoLink } from './tipo-link';

export const PRONTO_ATENDIMENTO: AtendimentoRemoto = {
  codigo: 'prontoAtendimento',
  titulo: 'Pronto Atendimento 24 horas',
  destaque: true,
  icone: 'fal fa-clock',
  programa: ProgramaAtendimento.ProntoAtendimento,
  tipo: TipoLink.LinkExterno,
};

const listaAtendimentos = [
  {
    value: 'atendimento',
    label: 'Pronto Atendimento',
    description: 'Consulte um de nossos médicos agora mesmo',
  },
  {
    value: 'chat',
    label: 'Suporte Pronto Atendimento',
    description: 'Tem alguma dúvida? Fale conosco!',
  },
  {
    value: 'historico',
    label: 'Histórico de atendimento',
    description: 'Consulte seus atendimentos anteriores',
  },
];

/** In ms. The longest time that the check of the employer may keep a member from a doctor. */
const ESPERA_PELA_EMPRESA = 5000;

/** Takes a member to the emergency care: to that of their employer, if it has one, or to the general one. */
@Service()
export class ProntoAtendimentoService {
  private readonly authService = inject(AuthService);
  private readonly client = inject(AtendimentoRemotoClient);
  private readonly eventLogger = inject(EventLoggerService);
  private readonly linkExternoService = inject(LinkExternoService);
  private readonly listaDeOpcoes = inject(ListaDeOpcoesService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly saudeSeguradoraService = inject(SaudeSeguradoraService);
  private readonly toastService = inject(ToastDezevizService);

  readonly acessar = umaVez(async () => {
    this.eventLogger.log('clique_PA24h_saude_SV');
    // If this check fails or takes too long, open the general emergency care: no member may be kept from a
    // doctor. A late answer is stored, and serves at the next tap.
    const daEmpresa = comPrazo(
      dadosOuNada(this.client.verificarClienteNorvik()),
      ESPERA_PELA_EMPRESA,
    ).catch(() => undefined);
    if (await aindaAqui(daEmpresa)) await this.oferecerOpcoes();
    else
      await this.navegacaoService.avancar('/produtos/saude-seguradora-atendimento-medico', {
        queryParams: { programa: PRONTO_ATENDIMENTO.programa },
      });
  });

  /**
   * The link to a programme. If there is none, tells the member and returns undefined. Call it only within
   * `umaVez`.
   */
  async obterLink(
    programa: number,
    paciente?: PacienteAtendimentoRemoto,
    chat = false,
  ): Promise<string | undefined> {
    let motivo = '';
    const pedido = dadosDe(
      this.client.getLinkProgramaAtendimentoRemotoSaude(programa, paciente, chat),
    ).catch((erro: unknown) => void (motivo = motivoDaFalha(erro)));
    const link = await aindaAqui(pedido);
    if (!link) this.avisarFalha(motivo);
    return link || undefined;
  }

  avisarFalha(motivo?: string): void {
    this.toastService.showToast({
      title: 'Erro ao obter link',
      description: motivo || 'Por favor, tente novamente.',
      color: 'danger',
      toastPosition: 'bottom',
    });
  }

  private async oferecerOpcoes(): Promise<void> {
    const segurados = dadosOuNada(this.saudeSeguradoraService.getDadosSegurados(...SEM_AVISOS));
    const opcao = await this.listaDeOpcoes.escolher({
      title: 'Opções de atendimento',
      items: listaAtendimentos,
    });
    if (!opcao) return;
    if (opcao.value === 'historico') {
      this.eventLogger.log('clique_historico_fleury_SV');
      await this.navegacaoService.avancar(
        '/produtos/saude-seguradora-atendimento-medico/historico',
      );
      return;
    }
    const chat = opcao.value === 'chat';
    const { programa } = PRONTO_ATENDIMENTO;
    this.eventLogger.log(chat ? 'clique_suporte_fleury_SV' : 'clique_pronto_atendimento_fleury_SV');
    const { usuario } = this.authService.currentUserValue ?? {};
    const pacientes = pacientesAtendidos(await aindaAqui(segurados), usuario);
    if (chat || pacientes.length === 1) {
      const link = await this.obterLink(programa, pacienteInicial(pacientes, usuario), chat);
      if (link) this.linkExternoService.abrirLinkEmNavegadorInterno(link);
    } else {
      await this.navegacaoService.avancar(
        '/produtos/saude-seguradora-atendimento-medico/selecao-beneficiarios',
        { queryParams: { defaultHrefHome: '/orbel/home', programa } },
      );
    }
  }
}
