/*
 * Lets the member pick a glucometer and its model, then opens the transfer page for it. Paired
 * devices load once the patient's code is known, and `scan` adds nearby ones to `devices`;
 * `listas` joins both for the template. The model is needed before a transfer, so the sheet in
 * `modalSelecionarAparelho` opens whenever it is missing at a point that needs it. `buscando`
 * guards against two searches at once, and `busca` lets a selection stop the current one.
 */
import {
  Component,
  DestroyRef,
  ElementRef,
  afterRenderEffect,
  computed,
  inject,
  linkedSignal,
  resource,
  signal,
  viewChildren,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { type Subscription, finalize } from 'rxjs';

import { ehSeguradora } from '#core/config/environment';
import { ErroDispositivo } from '#core/config/erro-dispositivo';
import { ehAndroid, ehDispositivo } from '#core/config/plataforma';
import { type AparelhoBluetooth, BluetoothService } from '#core/device/bluetooth-service';
import { DispositivoService } from '#core/device/dispositivo-service';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { ParaQuemComponent } from '#ui/display/para-quem/para-quem-component';
import { FolhaDaPaginaComponent } from '#ui/overlays/folha-da-pagina/folha-da-pagina-component';
import { AtalhoComponent } from '../../shared/atalho-component';
import { EntradaDoPrograma } from '../entrada-do-programa';
import type { ModeloGlicosimetro } from '../programa';
import { TermoDoProgramaComponent } from '../termo-do-programa-component';
import { modeloSalvo, salvarModelo } from './modelo-salvo';

const SEGUNDOS_DE_BUSCA = 15;

/** The glucometers that are paired with the phone or nearby. */
@Component({
  selector: 'app-glicosimetro',
  imports: [
    AtalhoComponent,
    FolhaDaPaginaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    ParaQuemComponent,
    TermoDoProgramaComponent,
  ],
  templateUrl: './glicosimetro-page.html',
  host: { line: 'plano' },
})
export class GlicosimetroPage {
  private readonly avisoService = inject(AvisoService);
  private readonly bluetoothService = inject(BluetoothService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly dispositivoService = inject(DispositivoService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly secoes = viewChildren<ElementRef<HTMLElement>>('secao');
  private busca?: Subscription;

  protected readonly entrada = new EntradaDoPrograma('ACCUCHECK');
  /**
   * The loader doesn't run while `cdPaciente` is undefined. A failure to list paired devices
   * counts as having none, so the page stays usable and a search is still possible.
   */
  protected readonly bonded = resource({
    params: () => this.entrada.cdPaciente(),
    loader: () => this.bluetoothService.pareados().catch(() => []),
  });
  protected readonly devices = signal<AparelhoBluetooth[]>([]);
  protected readonly buscando = signal(false);
  protected readonly modelo = signal(modeloSalvo());
  /**
   * Opens by itself only when the paired list has loaded empty and no model is saved; while it
   * loads, `length` is undefined and the sheet stays closed. It is a linked signal because other
   * methods also open and close it by hand.
   */
  protected readonly modalSelecionarAparelho = linkedSignal(
    () => this.bonded.value()?.length === 0 && !this.modelo(),
  );
  protected readonly listas = computed(() => [
    {
      titulo: 'Dispositivos conectados',
      aparelhos: this.bonded.value() ?? [],
      vazio: 'Nenhum aparelho pareado com este celular.',
    },
    {
      titulo: 'Dispositivos encontrados',
      aparelhos: this.devices(),
      vazio: this.buscando()
        ? 'Procurando…'
        : 'Ligue o glicosímetro e toque em Sincronizar Dispositivo.',
    },
  ]);

  constructor() {
    // Runs after rendering, so the new device is already in the DOM when its section is scrolled
    // into view.
    afterRenderEffect(() => {
      // Scroll only to the first device found. With more of them the page would move while the member chooses.
      if (this.devices().length === 1)
        this.secoes().at(-1)?.nativeElement.scrollIntoView({ block: 'nearest' });
    });
  }

  protected descrever({ id, rssi }: AparelhoBluetooth): string {
    // Compares with undefined, so an RSSI of 0 would still be shown.
    return rssi === undefined ? `ID: ${id}` : `ID: ${id} · RSSI: ${rssi}`;
  }

  protected async scan(): Promise<void> {
    if (this.buscando()) return;
    // Emptying the list also lets the scroll effect run again for the first device of this search.
    this.devices.set([]);
    if (!this.bonded.value()?.length && !this.modelo()) this.modalSelecionarAparelho.set(true);
    // Set before the first `await`, so a second tap during the Bluetooth checks returns at the
    // guard above.
    this.buscando.set(true);
    // A rejected check becomes a text too, so every obstacle takes the same path below.
    const impedimento = await this.prepararBluetooth().catch((erro) => this.explicar(erro));
    // The member may have left during the checks. Then no search may start, and since `finalize`
    // isn't in place yet, `buscando` is reset by hand.
    if (impedimento || this.destroyRef.destroyed) {
      this.buscando.set(false);
      if (impedimento) await this.avisoService.mostrar(impedimento);
      return;
    }
    // `finalize` resets `buscando` however the search ends: by completing, failing, a device being
    // selected or the page being destroyed.
    this.busca = this.bluetoothService
      .procurar(SEGUNDOS_DE_BUSCA)
      .pipe(
        finalize(() => this.buscando.set(false)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({
        next: (aparelho) => this.devices.update((aparelhos) => [...aparelhos, aparelho]),
        error: (erro) => void this.avisoService.mostrar(this.explicar(erro)),
      });
  }

  protected escolherModelo(modelo: ModeloGlicosimetro): void {
    // Saved as well as set in the signal: the transfer page reads the model from storage, not from
    // this page.
    salvarModelo(modelo);
    this.modelo.set(modelo);
    this.modalSelecionarAparelho.set(false);
  }

  protected deviceSelected(special: AparelhoBluetooth): void {
    // Without a model the offsets in the readings can't be interpreted, so this only opens the
    // sheet. The member has to tap the device again after choosing.
    if (!this.modelo()) return this.modalSelecionarAparelho.set(true);
    // Ends the search before the next page starts to connect.
    this.busca?.unsubscribe();
    void this.navegacaoService.avancar('/produtos/glicosimetro-detalhe', {
      state: { special, paciente: this.entrada.cdPaciente() },
    });
  }

  /**
   * Here `special` is the patient's code, whereas for the transfer page it is the device.
   */
  protected dados(): void {
    void this.navegacaoService.avancar('/produtos/glicosimetro-grafico', {
      state: { special: this.entrada.cdPaciente() },
    });
  }

  /** Returns why the phone can't search for devices, or undefined if it can. */
  private async prepararBluetooth(): Promise<string | undefined> {
    // The platform comes first, so the Bluetooth service isn't called where syncing is
    // unavailable: outside a device, and on platforms other than Android when `ehSeguradora()` is
    // true.
    if (!ehDispositivo() || (!ehAndroid() && ehSeguradora()))
      return 'A sincronização não está disponível neste aparelho.';
    // Only Android is asked about location, and before Bluetooth is turned on.
    if (ehAndroid() && !(await this.bluetoothService.localizacaoLigada()))
      return 'Sua localização não está ativa, ative-a antes de procurar os dispositivos.';
    if (await this.bluetoothService.ligar()) return undefined;
    return 'Seu Bluetooth não está ativo. Ative-o antes de procurar os dispositivos.';
  }

  /**
   * Besides choosing the text, this opens the Bluetooth settings if permission was refused on a
   * platform other than Android. Call it only when the text is about to be shown.
   */
  private explicar(erro: unknown): string {
    if (ErroDispositivo.de(erro).motivo !== 'recusado')
      return 'Erro ao escanear aparelho Bluetooth';
    // The names are those in Android's settings.
    if (ehAndroid())
      return 'Permita “Dispositivos por perto” nos ajustes do telefone, ou “Localização” nos mais antigos.';
    void this.dispositivoService.abriConfiguracao('bluetooth');
    return 'Permita o uso do Bluetooth nos ajustes do telefone.';
  }
}
