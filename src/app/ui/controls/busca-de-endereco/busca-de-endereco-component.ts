import { Component, computed, inject, input, linkedSignal, output, resource } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { Subject, debounceTime, map } from 'rxjs';

import { ehDispositivo } from '#core/config/plataforma';
import { GoogleMapsService } from '#core/device/google-maps-service';
import { LocalizacaoAtualService } from '#core/device/localizacao-atual-service';
import {
  type EnderecoGps,
  SelecionarEnderecoGpsStoreService,
} from '#core/device/selecionar-endereco-gps-store-service';
import { ModalService } from '#core/overlays/modal-service';
import { aindaAqui } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { Gmsv2InputBuscaComponent } from '#ui/controls/gmsv2-input-busca/gmsv2-input-busca-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { Gmsv2HeaderComponent } from '#ui/display/headers/gmsv2-header/gmsv2-header-component';
import { avisarSemLocalizacao } from './avisar-sem-localizacao';
import { termoDeEndereco } from './termo-de-endereco';

/** Wait after the last key before the search begins, in ms. */
const PAUSA = 600;
const ESTADO_OU_PAIS = ['administrative_area_level_1', 'country'];

/** The guides' screen on which members choose the place to search around. It fills the whole page or modal. */
@Component({
  selector: 'busca-de-endereco',
  imports: [EsperaComponent, Gmsv2HeaderComponent, Gmsv2InputBuscaComponent, IonContent],
  templateUrl: './busca-de-endereco-component.html',
  styles: `
    /* Fills the screen in a modal too. */
    :host {
      --gutter: var(--page-gutter);

      display: contents;
    }

    [role='status'] {
      text-align: center;
    }
  `,
})
export class BuscaDeEnderecoComponent {
  private readonly enderecoStore = inject(SelecionarEnderecoGpsStoreService);
  private readonly googleMapsService = inject(GoogleMapsService);
  private readonly localizacaoAtualService = inject(LocalizacaoAtualService);
  private readonly modalService = inject(ModalService);

  /** The key under which `SelecionarEnderecoGpsStoreService` keeps the phone's approximate location. */
  readonly identificador = input.required<string>();
  readonly atual = input<EnderecoGps | null>();
  readonly somenteCep = input(false);
  /** Also suggests whole states and the country. */
  readonly camposGenericos = input(true);

  /** Emits the chosen suggestion with its `place_id`, or the phone's location without one. */
  readonly escolher = output<EnderecoGps>();
  readonly fechar = output();

  /** The approximate location is offered on phones only, not in a browser. */
  protected readonly temLocalizacao = ehDispositivo();
  protected readonly enderecoAtual = computed(() => {
    const texto = this.atual()?.description ?? '';
    return texto.toLowerCase().includes('localização') ? '' : texto;
  });

  protected readonly digitado = new Subject<string>();
  private readonly termo = toSignal(this.digitado.pipe(debounceTime(PAUSA), map(termoDeEndereco)));
  protected readonly busca = resource({
    params: () => this.termo() || undefined,
    loader: async ({ params }) =>
      (await this.googleMapsService.buscarEnderecos(params)).filter(
        ({ types }) =>
          this.camposGenericos() || !types?.some((tipo) => ESTADO_OU_PAIS.includes(tipo)),
      ),
  });
  /** Keep the last suggestions while the next ones load. If there were none, show the loading sign instead. */
  protected readonly enderecos = linkedSignal<string, EnderecoGps[] | undefined>({
    source: this.busca.status,
    computation: (status, antes) => {
      if (this.busca.hasValue()) return this.busca.value();
      return status === 'loading' && antes?.value?.length ? antes.value : undefined;
    },
  });

  protected readonly onSelecionarLocalizacaoAproximada = umaVez(async () => {
    const nome = this.identificador();
    const achou = await aindaAqui(
      this.localizacaoAtualService.onSelecionarLocalizacaoAproximada(nome),
    );
    const lugar = achou && this.enderecoStore.getSnapshot()[nome];
    if (lugar) this.escolher.emit(lugar);
    else await avisarSemLocalizacao(this.modalService);
  });
}
