import { Component, computed, inject, input, resource, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { environment } from '#core/config/environment';
import { EventLoggerService } from '#core/device/event-logger-service';
import { dadosOuNada } from '#core/http/dados-da-resposta';
import { SelecaoBeneficiarioStoreService } from '#core/member/selecao-beneficiario-store-service';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { aindaAqui } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { LinhaDeContratoComponent } from '#ui/display/cards/linha-de-contrato/linha-de-contrato-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { FolhaDaPaginaComponent } from '#ui/overlays/folha-da-pagina/folha-da-pagina-component';
import type { ProdutoFiltroRelatorio } from '../../../lines/payments/faturas';
import { GestaoFinanceiraService } from '../../../lines/payments/gestao-financeira-service';
import { acharRamo } from '../../shared/ramos';
import { type TipoDeRelatorio, obterRelatoriosPorRamo } from './lista-de-relatorios';

/** The statements and reports that a product line has. */
@Component({
  selector: 'app-relatorios',
  imports: [
    FolhaDaPaginaComponent,
    GenericHeaderComponent,
    IonContent,
    LinhaDeContratoComponent,
    VazioComponent,
  ],
  templateUrl: './relatorios-page.html',
  host: { '[attr.line]': 'linha()?.line' },
})
export class RelatoriosPage {
  private readonly financeiro = inject(GestaoFinanceiraService);
  private readonly navegacao = inject(NavegacaoService);
  private readonly selecao = inject(SelecaoBeneficiarioStoreService);

  readonly ramo = input<string>();
  readonly defaultHref = input<string>();
  /** The contract whose home page the member comes from. Reports are about it, without asking which. */
  readonly contrato = input<string>();

  protected readonly linha = computed(() => acharRamo(this.ramo()));
  protected readonly relatorios = computed(() => obterRelatoriosPorRamo(this.linha()));
  protected readonly rotaDeVolta = computed(() => this.defaultHref() ?? '/orbel/product');

  /** The contracts to choose from. If there are none, the report's own page asks for the contract. */
  protected readonly contratos = resource({
    params: () => ['1', '2'].find((codigo) => codigo === this.linha()?.codigo),
    loader: async ({ params }) =>
      (await dadosOuNada(this.financeiro.ObterFiltroRelatorio(params, 'true')))?.produtos ?? [],
  });

  protected readonly escolhendoContrato = signal(false);
  private escolhido?: TipoDeRelatorio;

  constructor() {
    const eventLogger = inject(EventLoggerService);
    eventLogger.logPageView('relatorios-financeiros');
    if (environment.tenant === 'odonto') eventLogger.logPageView('click_relatorios_odonto');
  }

  protected readonly escolher = umaVez(async (relatorio: TipoDeRelatorio) => {
    // Right after the app has started, it is not known yet whether the member can choose between people.
    await aindaAqui(this.selecao.restaurar());
    this.escolhido = relatorio;
    const contratos = this.contratos.value() ?? [];
    const abrir = () => this.abrir();
    if (relatorio.escolha === 'contrato' && contratos.length > 1 && !this.contrato()) {
      this.escolhendoContrato.set(true);
    } else if (relatorio.escolha === 'beneficiario' && this.selecao.getSnapshot().permitirTroca) {
      await this.selecao.abrirSelecao(abrir, abrir);
    } else {
      abrir();
    }
  });

  protected abrir(contrato?: ProdutoFiltroRelatorio): void {
    if (!this.escolhido) return;
    this.escolhendoContrato.set(false);
    const { rota, ramos } = this.escolhido;
    const ramo = this.linha()?.value ?? (ramos.length === 1 ? ramos[0] : 'null');
    const value = contrato?.numero ?? this.contrato();
    const queryParams = { value, defaultHref: this.rotaDeVolta() };
    void this.navegacao.avancar(['/produtos', rota, ramo], { queryParams });
  }
}
