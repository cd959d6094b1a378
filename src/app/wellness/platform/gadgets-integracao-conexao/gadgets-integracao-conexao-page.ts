/*
 * Shows one data source, picked from the loaded list by the key in the page's input, and lets the
 * member switch what it shares, connect it or disconnect it. The switches start from the source's
 * defaults overlaid with the saved settings, and a save posts their current state. Writes started
 * here go through one shared sender, whose busy flag and failure message cover them all.
 * Connecting saves first, then asks for the partner's page and opens it. The list loads again when
 * that page closes or the app resumes, which brings in the new state of the connection.
 */
import { Component, DestroyRef, computed, inject, input, linkedSignal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { map, merge, of, switchMap } from 'rxjs';

import { ehDispositivo } from '#core/config/plataforma';
import { AplicativoService } from '#core/device/aplicativo-service';
import { AplicativosExternosService } from '#core/device/aplicativos-externos-service';
import { NavegadorInternoService } from '#core/device/navegador-interno-service';
import { exigirEscritaAceita } from '#core/http/desfecho';
import { EnvioUnico } from '#core/navigation/envio-unico';
import { ModalService } from '#core/overlays/modal-service';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { exigirLeitura } from '../../shared/gateway/exigir-leitura';
import { confirmarOutraConexao } from '../data-sources/confirmar-outra-conexao';
import { GadgetsService } from '../data-sources/gadgets-service';
import { ListaDeServicos } from '../data-sources/lista-de-servicos';
import { ServicoGadgetComponent } from '../data-sources/servico-gadget-component';

/** Connects one data source, changes what it shares, and disconnects it. */
@Component({
  selector: 'zad-iziro-gadgets-integracao-conexao',
  imports: [
    AvisoDeFalhaComponent,
    EsperaComponent,
    FalhaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    ServicoGadgetComponent,
    VazioComponent,
  ],
  templateUrl: './gadgets-integracao-conexao-page.html',
  host: { line: 'bemestar' },
})
export class GadgetsIntegracaoConexaoPage {
  private readonly aplicativosExternos = inject(AplicativosExternosService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly gadgetsService = inject(GadgetsService);
  private readonly modalService = inject(ModalService);
  private readonly navegador = inject(NavegadorInternoService);

  readonly chave = input.required<string>();

  protected readonly lista = new ListaDeServicos();
  protected readonly envio = new EnvioUnico('Atualize a lista de integrações');
  protected readonly servico = computed(() =>
    this.lista.servicos()?.find(({ chave }) => chave === this.chave()),
  );
  protected readonly conectado = computed(() =>
    this.gadgetsService.servicoEstaConectado(this.servico()),
  );
  /**
   * The saved value wins over the default because it is spread last: a parameter with valorPadrao
   * 'true' and a saved false gives false. Only the exact text 'true' counts as on. Without a
   * service or a connection the spreads add nothing, so the result is just the defaults, or {}.
   */
  private readonly configuracaoSalva = computed(
    () => {
      const { parametros, conexao } = this.servico() ?? {};
      const padrao = (parametros ?? []).map(
        ({ chave, valorPadrao }) => [chave, valorPadrao === 'true'] as const,
      );
      return { ...Object.fromEntries(padrao), ...conexao?.configuracaoConexao };
    },
    // Equal settings in a list that was loaded again must not reset the switches that the member has moved.
    { equal: (a, b) => JSON.stringify(a) === JSON.stringify(b) },
  );
  /**
   * Writable copy of the saved settings: it takes local changes at once and starts over when
   * configuracaoSalva yields a different value.
   */
  protected readonly configuracao = linkedSignal(this.configuracaoSalva);

  constructor() {
    // Needs the constructor's injection context, as takeUntilDestroyed() is called without a
    // DestroyRef.
    merge(this.navegador.fechado, inject(AplicativoService).retomada)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.lista.atualizar());
  }

  protected async onChangeToogleValue(chave: string): Promise<void> {
    // A tap during a running request is dropped; otherwise a late failure could restore an older
    // state over a newer one.
    if (this.envio.enviando()) return;
    const antes = this.configuracao();
    // Set before salvar(), which reads configuracao() to build the request. With no connection
    // yet, the change stays local until onConectar saves it.
    this.configuracao.set({ ...antes, [chave]: !antes[chave] });
    if (this.conectado() && !(await this.envio.fazer(this.salvar()))) this.configuracao.set(antes);
  }

  protected onConectar(): void {
    // Another valid connection calls for a confirmation first; conectar then runs only from its
    // callback.
    if (!this.gadgetsService.temConexaoValida()) void this.conectar();
    else void confirmarOutraConexao(this.modalService, () => this.conectar());
  }

  protected async onDesconectar(): Promise<void> {
    const conexao = this.servico()?.conexao;
    if (conexao && (await this.envio.fazer(this.gadgetsService.deleteConexao(conexao)))) {
      this.lista.atualizar();
    }
  }

  /**
   * Each step needs the one before: the save must be accepted, then a connection is at hand, then
   * its partner page can be requested. An empty last answer becomes { data: null }, which ends
   * quietly at the check below.
   */
  private async conectar(): Promise<void> {
    const resposta = await this.envio.fazer(
      this.salvar().pipe(
        exigirEscritaAceita(),
        // The answer may lack the connection's links, which the next request needs: read the connection.
        switchMap(({ data }) => (data.links ? of(data) : this.lerConexao())),
        switchMap((conexao) => this.gadgetsService.getReiniciarConexao(conexao)),
        map((pagina) => pagina ?? { data: null }),
      ),
    );
    // The member may have left during the requests; the partner's page must not open over another
    // screen.
    if (!resposta?.data || this.destroyRef.destroyed) return;
    // On a phone, open the partner's page in the phone's own browser: some partners refuse a browser view
    // inside an app, and their link back to this app doesn't work there.
    await (ehDispositivo() ? this.aplicativosExternos : this.navegador)
      .abrir(resposta.data)
      .catch(() => this.envio.falha.set('Não foi possível abrir a página do serviço.'));
  }

  /**
   * Gives {} when no connection matches the key, so the next step still receives an object.
   */
  private lerConexao() {
    return exigirLeitura(this.gadgetsService.getConexao()).pipe(
      map((conexoes) => conexoes?.find(({ servico }) => servico === this.chave()) ?? {}),
    );
  }

  private salvar() {
    // The existing connection is spread first, so the key and the current switches replace its
    // older values.
    return this.gadgetsService.postConexao({
      ...this.servico()?.conexao,
      servico: this.chave(),
      configuracaoConexao: this.configuracao(),
    });
  }
}
