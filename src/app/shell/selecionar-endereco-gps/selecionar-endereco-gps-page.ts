import { NgTemplateOutlet } from '@angular/common';
import {
  Component,
  type OnInit,
  booleanAttribute,
  computed,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { AreaSecaoService } from '#core/cms/area-secao-service';
import { ehDispositivo } from '#core/config/plataforma';
import { LocalizacaoAtualService } from '#core/device/localizacao-atual-service';
import { SelecionarEnderecoGpsStoreService } from '#core/device/selecionar-endereco-gps-store-service';
import { TipoFuncionalidade } from '#core/models/tipo-funcionalidade';
import type { RotaDeDestino } from '#core/navigation/ler-rota';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { aindaAqui } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { SearchInputComponent } from '#ui/controls/search-input/search-input-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { buscaDeEnderecos } from './busca-de-enderecos';
import { type Sugestao, guardarRecente, lerRecentes } from './enderecos-recentes';

const ESPERA_DO_CAMPO = 300;

/**
 * The page that asked for the address, by its key. It opens after the choice if there is no page below this
 * one.
 */
const VOLTA_PARA: Record<string, string> = {
  guiaMedicoEnderecoBusca: '/guia-medico/buscar-medicos',
  guiaMedicoDezevizEnderecoBusca: '/guia-medico-seguros-old/guia-parametros',
  guiaOdontoEnderecoBusca: '/guia-odonto/busca',
  selecionarPrestadorAutorizacaoDezeviZaude:
    '/produtos/saude-seguradora-autorizacoes/solicitar/buscar-prestador',
  enderecoPrestadorReembolsoDezeviZaude:
    '/produtos/saude-seguradora-reembolsos/solicitar-reembolso',
};

interface ListaDeRecentes {
  habilitarSalvarListaDeEnderecos?: boolean;
  numeroMaxDeEnderecosSalvos?: number | string | null;
}

/**
 * The address picker. When it closes, the chosen address is in `SelecionarEnderecoGpsStoreService`, under the
 * key of the page that asked for it.
 */
@Component({
  selector: 'app-selecionar-endereco-gps',
  imports: [
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    NgTemplateOutlet,
    SearchInputComponent,
    VazioComponent,
  ],
  templateUrl: './selecionar-endereco-gps-page.html',
})
export class SelecionarEnderecoGpsPage implements OnInit {
  private readonly areaSecaoService = inject(AreaSecaoService);
  private readonly enderecoStore = inject(SelecionarEnderecoGpsStoreService);
  private readonly localizacaoAtualService = inject(LocalizacaoAtualService);
  private readonly modalService = inject(ModalService);
  private readonly navegacaoService = inject(NavegacaoService);

  readonly identificador = input.required<string>();
  readonly exibirbotaolocalizacao = input(false, { transform: booleanAttribute });
  readonly defaultHref = input<RotaDeDestino>();
  readonly habilitarSessionToken = input(false, { transform: booleanAttribute });
  readonly habilitarSalvarListaDeEnderecos = input(false, { transform: booleanAttribute });
  readonly numeroMaxDeEnderecosSalvos = input<number | string>();

  private readonly campo = viewChild.required(SearchInputComponent);
  protected readonly busca = buscaDeEnderecos(() => this.habilitarSessionToken());
  /** There is no button for the current position in a browser. */
  protected readonly temLocalizacao = ehDispositivo();
  /** The text with which the field begins. It is searched only after the member has changed it. */
  protected readonly enderecoAtual = signal('');

  protected readonly voltaPara = computed(
    () => this.defaultHref() ?? VOLTA_PARA[this.identificador()] ?? '/',
  );

  /**
   * The settings for recent addresses, from the provider guide's section. Until it has loaded, those of the
   * page that opened this one apply.
   */
  private readonly daSecao = signal<ListaDeRecentes | undefined>(undefined);
  private readonly lista = computed(() => {
    const { habilitarSalvarListaDeEnderecos, numeroMaxDeEnderecosSalvos } = this.daSecao() ?? {
      habilitarSalvarListaDeEnderecos: this.habilitarSalvarListaDeEnderecos(),
      numeroMaxDeEnderecosSalvos: this.numeroMaxDeEnderecosSalvos(),
    };
    const maximo = Number(numeroMaxDeEnderecosSalvos) || undefined;
    return { guarda: habilitarSalvarListaDeEnderecos, maximo };
  });
  protected readonly recentes = computed(() =>
    this.lista().guarda ? lerRecentes(this.lista().maximo) : [],
  );

  ngOnInit(): void {
    const { description = '' } = this.enderecoStore.getSnapshot()[this.identificador()] ?? {};
    // "Localização aproximada" is no address that can be searched: leave the field empty.
    if (!description.toLowerCase().includes('localização')) this.enderecoAtual.set(description);
    void this.lerSecao();
  }

  /**
   * Focus the field only after the page has finished opening: a keyboard that opens during the transition makes
   * the page jump.
   */
  ionViewWillEnter(): void {
    setTimeout(() => this.campo().setFocus(), ESPERA_DO_CAMPO);
  }

  protected escolher(endereco: Sugestao): void {
    const { guarda, maximo } = this.lista();
    if (guarda) guardarRecente(endereco, maximo);
    const sessionToken = this.busca.sessionToken();
    this.enderecoStore.setEndereco(this.identificador(), { ...endereco, sessionToken });
    this.fechar();
  }

  protected readonly usarLocalizacao = umaVez(async () => {
    const achou = await aindaAqui(
      this.localizacaoAtualService.onSelecionarLocalizacaoAproximada(this.identificador()),
    );
    if (achou) {
      this.fechar();
      return;
    }
    await this.modalService.presentModal({
      title: 'Falha ao obter sua <br /> localização',
      description:
        'Por favor, tente novamente e, se o erro persistir, verifique as permissões do aplicativo no seu celular.',
    });
  });

  private fechar(): void {
    void this.navegacaoService.voltar(this.voltaPara());
  }

  private async lerSecao(): Promise<void> {
    const resposta = await this.areaSecaoService.obterSecoes();
    const guia = resposta?.data?.find(
      ({ idFuncionalidade }) => idFuncionalidade === TipoFuncionalidade.GuiaMedico,
    );
    if (!guia?.configuracao) return;
    try {
      this.daSecao.set(JSON.parse(guia.configuracao) as ListaDeRecentes);
    } catch {
      console.warn(`Configuração ilegível da seção "${guia.nome}"`);
    }
  }
}
