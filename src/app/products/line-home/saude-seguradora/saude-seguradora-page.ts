import { Component, computed, effect, inject, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { map } from 'rxjs';

import { CartaoSaudeService } from '#core/cms/cartao-saude-service';
import { SEM_AVISOS } from '#core/http/cabecalhos';
import { jaChegaram, recurso } from '#core/http/consulta';
import { dadosOpcionais, exigirLista } from '#core/http/dados-da-resposta';
import { AreaInternaApp } from '#core/models/area-interna-app';
import type { Secao } from '#core/models/secao';
import { TipoFuncionalidade as F } from '#core/models/tipo-funcionalidade';
import { TipoFuncionalidadeSecaoDezeviZaudeEnum as Saude } from '#core/models/tipo-funcionalidade-secao-dezevi-zaude-enum';
import { TipoPlataforma } from '#core/models/tipo-plataforma';
import { TipoProduto } from '#core/models/tipo-produto';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { ModalService } from '#core/overlays/modal-service';
import { confirmar } from '#core/overlays/perguntar';
import { SnackbarStore } from '#core/overlays/snackbar-store';
import { AuthService } from '#core/session/auth-service';
import { ehOMembro } from '#core/session/eh-o-membro';
import { umaVez } from '#core/state/uma-vez';
import { ProdutosProductCardContentComponent } from '#ui/display/cards/produtos-product-card-content/produtos-product-card-content-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { acoesDoFaq } from '#ui/display/headers/acoes-do-faq';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { BlocosDeSecoesComponent } from '#ui/display/home-de-linha/blocos-de-secoes-component';
import { HomeDeLinha } from '#ui/display/home-de-linha/home-de-linha';
import { SnackbarComponent } from '#ui/overlays/snackbar/snackbar-component';
import { TermoCopartService } from '../../../finance/simulator/termo-copart-service';
import { CartaoBloqueadoDezeviZaudeStore } from '../../../lines/health/cartao-bloqueado-dezevi-zaude-store';
import { SaudeSeguradoraService } from '../../../lines/health/saude-seguradora-service';
import { SecoesDaLinhaService } from '../../../lines/home/secoes-da-linha-service';
import { ehVigente } from '../../../lines/payments/contrato-dezeviz';
import { EntradaDasPermissoesService } from '../../entrada-das-permissoes-service';
import { OpcoesDoPlanoService } from '../../nova-home/opcoes-do-plano-service';
import { verificarGerenciarPermissao } from '../../permissoes-do-plano';
import { GuiaContratualComponent } from '../guia-contratual-component';
import { type CarteiraDaLista, carteirasDa } from './carteiras-da-familia';

const SO_PARA_ATIVOS: readonly unknown[] = [
  F.ProgramasDeSaude,
  F.SimuladorCoopart,
  F.CartaoVirtual,
  F.CartaoVirtualV2,
  F.Autorizacoes,
  F.ResumoSaude,
];

/** The home of the insurer's health line: its services, and the family's cards. */
@Component({
  selector: 'produtos-saude-seguradora',
  imports: [
    BlocosDeSecoesComponent,
    EsperaComponent,
    GenericHeaderComponent,
    GuiaContratualComponent,
    IonContent,
    ProdutosProductCardContentComponent,
    SnackbarComponent,
    VazioComponent,
  ],
  templateUrl: './saude-seguradora-page.html',
  styleUrl: '../../../ui/display/home-de-linha/home-de-linha.scss',
  host: { line: 'saude' },
})
export class SaudeSeguradoraPage extends HomeDeLinha {
  private readonly cartaoSaudeService = inject(CartaoSaudeService);
  private readonly usuario = inject(AuthService).currentUserValue?.usuario;
  private readonly entradaDasPermissoesService = inject(EntradaDasPermissoesService);
  private readonly modalService = inject(ModalService);
  private readonly opcoesDoPlanoService = inject(OpcoesDoPlanoService);
  private readonly saudeSeguradoraService = inject(SaudeSeguradoraService);
  private readonly secoesDaLinhaService = inject(SecoesDaLinhaService);
  private readonly snackbarStore = inject(SnackbarStore);
  private readonly termoCopartService = inject(TermoCopartService);

  protected readonly actions = acoesDoFaq(TipoProduto.DezeviZaude);
  protected readonly carteiras = recurso({
    stream: () =>
      this.saudeSeguradoraService
        .GetCarteirasFamilia()
        .pipe(map((resposta) => exigirLista(resposta).flatMap(carteirasDa))),
  });
  private readonly segurados = dadosOpcionais(
    this.saudeSeguradoraService.getDadosSegurados(...SEM_AVISOS),
  );

  protected readonly secoesAll = recurso({
    stream: () => this.secoesDaLinhaService.obter(AreaInternaApp.SEGURO_SAUDE),
  });
  /**
   * The blocks below the services wait until this is true, so that they don't move when the services appear.
   */
  protected readonly temServicos = jaChegaram(this.secoesAll);
  /**
   * Members who are no longer insured still need some services, such as bills, statements and reimbursements.
   */
  protected readonly secoes = computed(() => {
    if (!this.secoesAll.hasValue() || !this.carteiras.hasValue()) return undefined;
    const ativo = this.carteiras.value().some(({ labelStatus }) => ehVigente(labelStatus));
    return this.secoesAll
      .value()
      .filter(({ idFuncionalidade }) => ativo || !SO_PARA_ATIVOS.includes(idFuncionalidade));
  });

  private readonly cartaoBloqueado = toSignal(
    inject(CartaoBloqueadoDezeviZaudeStore).select('cartaoBloqueado'),
  );
  protected readonly pendente = computed(() =>
    this.cartaoBloqueado() ? Saude.DadosCadastrais : null,
  );

  constructor() {
    super();
    aoVoltar(() => this.carteiras.reload());
    this.registrerScreenView('home_saude_SV');
    this.eventLogger.logPageView('saude-seguradora-home');
    effect(() => {
      const bloqueado = !!this.cartaoBloqueado();
      untracked(() => this.avisarDoBloqueio(bloqueado));
    });
  }

  protected readonly onAcaoSecao = umaVez(async (secao: Secao, carteiras: CarteiraDaLista[]) => {
    const simulador = secao.idFuncionalidade === F.SimuladorCoopart;
    if (simulador && !(await this.termoCopartService.garantirAceite())) return;
    const cartao = Number(secao.idFuncionalidade) === Saude.CartaoVirtual;
    if (!cartao || !(await this.secoesDaLinhaService.abreDireto(secao))) {
      await this.secoesDaLinhaService.abrir(secao, {
        idSegmento: TipoPlataforma.Saude,
        defaultHref: this.volta('/produtos/saude-seguradora'),
        origemRota: 'produtoSaude',
      });
    } else if (carteiras.length === 1) {
      const [{ numero }] = carteiras;
      await this.cartaoSaudeService.cartaoBloqueadoDesatualizado(numero, 'saude-seguradora');
    } else {
      await this.navegacaoService.avancar('/produtos/saude-seguradora-carteiras');
    }
  });

  protected onSelecionarPlano({
    numero,
    familia,
    labelStatus,
    titular,
  }: CarteiraDaLista): Promise<void> {
    // Dependants may see the holder's contract, but not the holder's personal data.
    const cadastroAlheio = titular && !ehOMembro(familia.titular ?? {}, this.usuario);
    const permissoes =
      ehVigente(labelStatus) &&
      verificarGerenciarPermissao(familia, this.segurados() ?? [], this.usuario);
    return this.oferecer('Opções', [
      {
        label: 'Dados do contrato',
        abrir: () => this.navegacaoService.avancar(['/produtos/saude-seguradora-detalhes', numero]),
      },
      ...(cadastroAlheio
        ? []
        : [
            {
              label: 'Dados cadastrais',
              abrir: () => this.opcoesDoPlanoService.abrirCadastro('saude', numero, !titular),
            },
          ]),
      ...(permissoes
        ? [
            {
              label: 'Gerenciar permissões',
              abrir: () => this.entradaDasPermissoesService.abrir(permissoes),
            },
          ]
        : []),
    ]);
  }

  private avisarDoBloqueio(bloqueado: boolean): void {
    const aviso = this.snackbarStore.snackbars.cartaoBloqueado;
    const action = { ...aviso.action, fn: () => this.onClickDadosCadastrais() };
    if (bloqueado) this.snackbarStore.addSnackbar({ ...aviso, action }, false, 'saude');
    else this.snackbarStore.rmSnackbar(aviso, 'saude');
  }

  private onClickDadosCadastrais(): void {
    const callback = () => this.navegacaoService.avancar('/produtos/seguradora-dados-cadastrais');
    void confirmar(
      this.modalService,
      {
        title: 'Cadastro desatualizado',
        description:
          'Suas informações de cadastro estão desatualizadas, mas não se preocupe. Basta você clicar em atualizar dados, leva menos de 5 minutos.',
        nao: 'Voltar',
        sim: 'Atualizar cadastro',
        curtos: true,
        fechaAoLado: false,
      },
      callback,
    );
  }
}
