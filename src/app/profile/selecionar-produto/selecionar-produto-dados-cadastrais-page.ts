import { Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { map, of } from 'rxjs';

import { environment } from '#core/config/environment';
import { ScreenViewPage } from '#core/device/screen-view-page';
import type { Resposta } from '#core/http/api-service';
import { recurso } from '#core/http/consulta';
import { dadosSeHouver } from '#core/http/dados-da-resposta';
import { AreasAppStoreService } from '#core/member/areas-app-store-service';
import { areasDoMembro } from '#core/member/areas-do-membro';
import { temPaginasDoRamo } from '#core/member/linhas-do-app';
import { AreaInternaApp } from '#core/models/area-interna-app';
import { NavegacaoService, type Registros } from '#core/navigation/navegacao-service';
import { AuthService } from '#core/session/auth-service';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { aindaAqui } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { gravarLocal } from '#core/storage/local-json';
import { juntar } from '#core/text/juntar';
import { NumeroCartaoPipe } from '#core/text/numero-cartao-pipe';
import { TitleCasePipe } from '#core/text/title-case-pipe';
import { situacaoDe } from '#ui/display/cards/paciente/paciente';
import { StatusBadgeComponent } from '#ui/display/cards/status-badge/status-badge-component';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { OdontoService } from '../../lines/dental/odonto-service';
import { cartaoDoPlano, cartoesDoMembro } from '../../lines/health/familia';
import { SaudeSeguradoraDadosCadastraisService } from '../../lines/health/saude-seguradora-dados-cadastrais-service';
import { ehEncerrado } from '../../lines/payments/contrato-dezeviz';
import { type ApoliceVida, VidaService } from '../../lines/life/vida-service';
import { RamosElementaresService } from '../../lines/property/ramos-elementares-service';
import { APOLICE_ESCOLHIDA } from '../other-lines/vida/apolice-escolhida';

interface Entrada {
  nome: string;
  detalhe?: string;
  /** The state of a plan that has ended. Such plans come last. */
  encerrado?: string | false;
  /** The path below "/produtos". */
  rota: string;
  queryParams?: Registros;
  apolice?: ApoliceVida;
}

/** Lists the member's contracts by line. Each leads to its registration. */
@Component({
  selector: 'app-selecionar-produto-dados-cadastrais',
  imports: [
    CarregandoComponent,
    EsperaComponent,
    FalhaComponent,
    GenericHeaderComponent,
    IonContent,
    StatusBadgeComponent,
    TitleCasePipe,
    VazioComponent,
  ],
  templateUrl: './selecionar-produto-dados-cadastrais-page.html',
})
export class SelecionarProdutoDadosCadastraisPage extends ScreenViewPage {
  protected readonly nomeTenant = environment.nomeTenant;
  private readonly usuario = inject(AuthService).currentUserValue?.usuario;
  private readonly configuracaoService = inject(ConfiguracaoService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly odontoService = inject(OdontoService);
  private readonly ramosElementaresService = inject(RamosElementaresService);
  private readonly saudeService = inject(SaudeSeguradoraDadosCadastraisService);
  private readonly vidaService = inject(VidaService);
  protected readonly areas = areasDoMembro();

  private readonly areasAppStore = inject(AreasAppStoreService);
  protected readonly semRamos = toSignal(this.areasAppStore.select('erro'));

  readonly defaultHref = input<string>();

  protected readonly situacaoDe = situacaoDe;
  protected readonly linhas = [
    {
      titulo: 'Saúde',
      line: 'saude',
      icone: 'fa-heart',
      entradas: this.listar(
        AreaInternaApp.SEGURO_SAUDE,
        () => this.saudeService.getCartoesDadosCadastrais(),
        (cartao) => ({
          nome: cartao.produto,
          detalhe: `Cartão ${new NumeroCartaoPipe().transform(cartao.numero, 'saude') || '--'}`,
          // A blocked card doesn't count as ended: the member can unblock it here by updating the registration.
          encerrado: ehEncerrado(cartao.status) && !/^bloq/i.test(cartao.status) && cartao.status,
          rota: 'seguradora-dados-cadastrais/saude/beneficiarios',
          queryParams: { plano: cartao.associado },
        }),
      ),
    },
    {
      titulo: 'Odonto',
      line: 'odonto',
      icone: 'fa-tooth',
      entradas: this.listar(
        AreaInternaApp.ODONTO,
        () => this.odontoService.GetCarteirasFamiliaOdonto(),
        (familia) => {
          const cartao =
            cartoesDoMembro([familia], this.usuario).at(0) ?? cartaoDoPlano(familia, this.usuario);
          return (
            cartao && {
              nome: cartao.listaPlano?.plano?.at(0)?.nomeProduto ?? 'Odonto',
              detalhe: `Cartão ${new NumeroCartaoPipe().transform(cartao.numero, 'odonto') || '--'}`,
              rota: 'odonto-dados-cadastrais/beneficiarios',
              queryParams: { plano: cartao.numero },
            }
          );
        },
      ),
    },
    {
      titulo: 'Patrimoniais e Responsabilidades',
      line: 'patrimonio',
      icone: 'fa-home',
      entradas: this.listar(
        AreaInternaApp.RAMOS_ELEMENTARES,
        () => this.ramosElementaresService.GetApolices(),
        (apolice) => ({
          nome: apolice.produto,
          detalhe: `Apólice - ${apolice.numero || '--'}`,
          rota: 'ramos-elementares-dados-cadastrais/atualizacao',
          queryParams: { numeroDocCliente: this.usuario?.cpf },
        }),
      ),
    },
    {
      titulo: 'Vida',
      line: 'vida',
      icone: 'fa-umbrella',
      entradas: this.listar(
        AreaInternaApp.VIDA,
        () => this.vidaService.getApolices(),
        (apolice) => ({
          nome: apolice.nomeProdutos,
          detalhe: `Apólice - ${juntar('/', apolice.numero, apolice.certificado) || '--'}`,
          rota: 'vida-dados-cadastrais/atualizacao',
          apolice,
        }),
      ),
    },
    {
      titulo: 'Previdência',
      line: 'previdencia',
      icone: 'fa-seedling',
      entradas: this.listar(
        AreaInternaApp.PREVIDENCIA,
        () => of({ data: ['Previdência'] }),
        (nome) => ({
          nome,
          detalhe: 'Telefones e e-mails',
          rota: 'previdencia-dados-cadastrais/atualizacao',
        }),
      ),
    },
  ];
  protected readonly semProdutos = computed(
    () =>
      !!this.areas() &&
      this.linhas.every(({ entradas }) => entradas.hasValue() && !entradas.value().length),
  );

  constructor() {
    super();
    this.registrerScreenView('dados_cadastrais_SV');
  }

  protected obterAreas(): void {
    void this.areasAppStore.obterAreas();
  }

  protected abrir({ rota, queryParams, apolice }: Entrada): void {
    if (apolice) gravarLocal(APOLICE_ESCOLHIDA, apolice);
    void this.navegacaoService.avancar(`/produtos/${rota}`, { queryParams });
  }

  protected readonly voltarProduto = umaVez(async () => {
    const linha = environment.tenant === 'odonto' ? 'odonto' : 'saude';
    const destino =
      this.defaultHref() ?? (await aindaAqui(this.configuracaoService.atualizarRota(linha)));
    await this.navegacaoService.voltarPara(destino ?? '/orbel/home');
  });

  /** Each line loads and fails on its own, and only if the member has it. */
  private listar<T>(
    area: AreaInternaApp,
    pedir: () => Resposta<T[]>,
    entrada: (item: T) => Entrada | undefined,
  ) {
    return recurso({
      params: () => temPaginasDoRamo(area) && !!this.areas()?.includes(area),
      stream: ({ params: possui }) =>
        (possui ? dadosSeHouver(pedir()) : of(null)).pipe(
          map((itens) =>
            (itens ?? [])
              .flatMap((item) => entrada(item) ?? [])
              .sort((uma, outra) => Number(!!uma.encerrado) - Number(!!outra.encerrado)),
          ),
        ),
    });
  }
}
