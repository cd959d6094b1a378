import { Service, inject } from '@angular/core';
import { type Observable, combineLatest, forkJoin, map, of, startWith, switchMap, tap } from 'rxjs';

import { CmsService } from '#core/cms/cms-service';
import { lerChaves } from '#core/cms/ler-chaves';
import { LinkExternoService } from '#core/cms/link-externo-service';
import { environment } from '#core/config/environment';
import { EventLoggerService } from '#core/device/event-logger-service';
import { SEM_AVISOS } from '#core/http/cabecalhos';
import { dadosOuNulo } from '#core/http/dados-da-resposta';
import { TipoFuncionalidade } from '#core/models/tipo-funcionalidade';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { SnackbarStore } from '#core/overlays/snackbar-store';
import { gravarLocal } from '#core/storage/local-json';
import { StringUtils } from '#core/text/string-utils';
import { GestaoPermissoesService } from '../../lines/family/gestao-permissoes-service';
import { type PacientePermitido, permitidosEntre } from '../../lines/family/permissoes';
import {
  type AutorizacaoDezeviZaude,
  aguardaLiberacao,
} from '../../lines/health/autorizacao-dezevi-zaude';
import { AvaliacaoSaudeService } from '../../lines/health/avaliacao-saude-service';
import { CartaoBloqueadoDezeviZaudeStore } from '../../lines/health/cartao-bloqueado-dezevi-zaude-store';
import { SaudeSeguradoraAutorizacaoService } from '../../lines/health/saude-seguradora-autorizacao-service';
import { SaudeSeguradoraDadosCadastraisService } from '../../lines/health/saude-seguradora-dados-cadastrais-service';

export interface NotificacaoHome {
  id: string;
  title: string;
  description?: string;
  icon?: string;
  orderNumber?: string;
  paciente?: string;
  prestador?: string;
  abrir(): unknown;
}

interface ConfiguracaoAutorizacao {
  exibirNotificacaoPendenciaBiometriaHomeSaudeAutorizacaoSaude?: boolean;
  ativarBiometriaAutorizacaoSaude?: boolean;
}

type Paciente = PacientePermitido['dadoSegurado'];
type Avisos = Observable<NotificacaoHome[]>;

/**
 * What a health member still has to do: release orders, finish the health assessment, update their personal
 * data.
 */
@Service()
export class AvisosDaSaudeService {
  private readonly autorizacaoService = inject(SaudeSeguradoraAutorizacaoService);
  private readonly avaliacaoSaudeService = inject(AvaliacaoSaudeService);
  private readonly cartaoBloqueadoStore = inject(CartaoBloqueadoDezeviZaudeStore);
  private readonly cmsService = inject(CmsService);
  private readonly dadosCadastraisService = inject(SaudeSeguradoraDadosCadastraisService);
  private readonly eventLoggerService = inject(EventLoggerService);
  private readonly gestaoPermissoesService = inject(GestaoPermissoesService);
  private readonly linkExternoService = inject(LinkExternoService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly snackbarStore = inject(SnackbarStore);

  /** Emits a longer list with each answer, always in this order. A request that fails adds nothing. */
  carregarLista(): Avisos {
    const fontes = [this.autorizacoes(), this.avaliacao(), this.cadastro()];
    return combineLatest(fontes.map((fonte) => fonte.pipe(startWith([])))).pipe(
      map((listas) => listas.flat()),
    );
  }

  private autorizacoes(): Avisos {
    return forkJoin([this.pacientes(), this.configuracao()]).pipe(
      switchMap(([pacientes, configuracao]) =>
        pacientes.length &&
        configuracao.exibirNotificacaoPendenciaBiometriaHomeSaudeAutorizacaoSaude
          ? forkJoin(pacientes.map((paciente) => this.doPaciente(paciente, configuracao)))
          : of([]),
      ),
      map((listas) => [...new Map(listas.flat().map((um) => [um.orderNumber, um])).values()]),
    );
  }

  /**
   * The people whose orders the member may release. The pages of the authorisations read them from the phone's
   * storage.
   */
  private pacientes(): Observable<Paciente[]> {
    return dadosOuNulo(this.gestaoPermissoesService.GetPacientes('AUTORIZAR_PEDIDO_SAUDE')).pipe(
      map((resposta) => resposta && permitidosEntre(resposta.dadosSegurados)),
      tap((pacientes) => pacientes && gravarLocal('beneficariosAutorizacaoSaude', pacientes)),
      map((pacientes) => pacientes ?? []),
    );
  }

  private configuracao(): Observable<ConfiguracaoAutorizacao> {
    return dadosOuNulo(
      this.cmsService.getConfiguracaoSecao(environment.idTenant, TipoFuncionalidade.Autorizacoes),
    ).pipe(map((secao) => lerChaves<ConfiguracaoAutorizacao>(secao?.configuracao)));
  }

  private doPaciente(paciente: Paciente, configuracao: ConfiguracaoAutorizacao): Avisos {
    return dadosOuNulo(this.autorizacaoService.getDoPaciente(paciente.segurado)).pipe(
      map((autorizacoes) =>
        (autorizacoes ?? []).filter(aguardaLiberacao).map((autorizacao) => ({
          id: 'gestaoPermissoesAutorizacao',
          title: 'Autorização de atendimento',
          orderNumber: autorizacao.numero,
          paciente: StringUtils.toTitleCase(autorizacao.segurado.nome),
          prestador: autorizacao.localAtendimento?.nomePrestador,
          abrir: () => this.acessarAutorizacao(autorizacao, paciente, configuracao),
        })),
      ),
    );
  }

  private acessarAutorizacao(
    autorizacao: AutorizacaoDezeviZaude & { flagCancelar?: boolean },
    paciente: Paciente,
    { ativarBiometriaAutorizacaoSaude }: ConfiguracaoAutorizacao,
  ): void {
    gravarLocal('beneficarioSelecionadoAutorizacaoSaude', paciente);
    void this.navegacaoService.avancar(
      '/produtos/saude-seguradora-autorizacoes/detalhe-autorizacao',
      {
        state: {
          defaultHref: '/orbel/home',
          autorizacao,
          cpf: autorizacao.segurado.cpf,
          nomePlano: paciente.segurado.nomePlano,
          subStatusBiometria: true,
          isLiberacao: !!ativarBiometriaAutorizacaoSaude,
          permiteCancelar: autorizacao.flagCancelar,
        },
      },
    );
  }

  private avaliacao(): Avisos {
    const { id, action } = this.snackbarStore.snackbars.avaliacaoSaude;
    return dadosOuNulo(this.avaliacaoSaudeService.getLinkAvaliacao121Labs(true)).pipe(
      map((avaliacao) => {
        if (avaliacao?.chatbot_complete !== false) return [];
        const abrir = () => {
          this.eventLoggerService.log('clique_saude_avaliacaoSaude');
          this.avaliacaoSaudeService.comecar();
          this.linkExternoService.abrirNavegadorInterno(avaliacao.data);
        };
        return [
          { id, title: action.label, description: action.description, icon: action.icon, abrir },
        ];
      }),
    );
  }

  private cadastro(): Avisos {
    const aviso = {
      id: 'atualizacaoDadosCadastraisSaude',
      title: 'Atenção',
      description: 'Lembre-se de manter atualizados os dados cadastrais do seu plano de saúde.',
      abrir: () => {
        this.eventLoggerService.log('clique_saude_atualizarCadastro');
        return this.navegacaoService.avancar('/produtos/seguradora-dados-cadastrais');
      },
    };
    return dadosOuNulo(
      this.dadosCadastraisService.getBloqueioAtualizacaoDadosCadastrais(...SEM_AVISOS),
    ).pipe(
      // The list of products and the home of the health line read this too, and show a warning.
      tap(
        (cadastro) =>
          cadastro && this.cartaoBloqueadoStore.setProp('cartaoBloqueado', !!cadastro.bloqueado),
      ),
      map((cadastro) => (cadastro?.bloqueado && !cadastro.atualizado ? [aviso] : [])),
    );
  }
}
