import {
  Component,
  DestroyRef,
  type ElementRef,
  ViewEncapsulation,
  afterNextRender,
  booleanAttribute,
  effect,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';

import { GoogleMapsService, type Ponto } from '#core/device/google-maps-service';
import { umaVez } from '#core/state/uma-vez';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';

export interface Marcador {
  posicao: Ponto;
  titulo: string;
  /** URL of a picture that replaces the usual pin. */
  icone?: string;
  /** Text of the balloon above the marker, below the title. If undefined, there is no balloon. */
  texto?: string;
}

/**
 * A map with markers, which fills its host element. If the map can't be loaded, it lists the markers as text.
 */
@Component({
  selector: 'app-mapa',
  imports: [FalhaComponent],
  template: `
    <div class="area" [style.visibility]="semMapa() ? 'hidden' : null"><div #mapa></div></div>
    @if (semMapa()) {
      <div class="sem-mapa">
        @for (marcador of marcadores(); track $index) {
          <p>
            <strong>{{ marcador.titulo }}</strong> {{ marcador.texto }}
          </p>
        }
        <app-falha
          compacta
          texto="Não foi possível carregar o mapa"
          [tentando]="criar.emCurso()"
          (tentar)="criar()"
        />
      </div>
    }
  `,
  styleUrl: './mapa-component.scss',
  // The map service creates the balloons: encapsulated styles wouldn't reach them.
  encapsulation: ViewEncapsulation.None,
})
export class MapaComponent {
  private readonly googleMapsService = inject(GoogleMapsService);

  readonly centro = input.required<Ponto>();
  readonly zoom = input(15);
  readonly marcadores = input<readonly Marcador[]>([]);

  /** Zooms the map so that all markers are visible, if there are several. */
  readonly enquadrar = input(false, { transform: booleanAttribute });
  readonly escolher = output<Marcador>();

  private readonly area = viewChild.required<ElementRef<HTMLElement>>('mapa');
  private readonly mapa = signal<google.maps.Map | undefined>(undefined);
  protected readonly semMapa = signal(false);

  private readonly noMapa: { setMap(map: null): void }[] = [];

  constructor() {
    afterNextRender(() => void this.criar());
    effect(() => {
      if (!this.googleMapsService.recusado()) return;
      this.mapa.set(undefined);
      this.semMapa.set(true);
    });
    effect(() => this.mapa()?.panTo(this.centro()));
    effect(() => this.mapa()?.setZoom(this.zoom()));
    effect(() => {
      const mapa = this.mapa();
      if (mapa) this.marcar(mapa, this.marcadores());
    });
    inject(DestroyRef).onDestroy(() => this.limpar());
  }

  protected readonly criar = umaVez(async () => {
    try {
      const { Map } = await this.googleMapsService.carregar();
      const { mapOptions } = this.googleMapsService;
      const opcoes = { ...mapOptions, center: this.centro(), zoom: this.zoom() };
      this.mapa.set(new Map(this.area().nativeElement, opcoes));
      this.semMapa.set(false);
    } catch (erro) {
      console.warn('O mapa não carregou:', erro);
      this.semMapa.set(true);
    }
  });

  private marcar(map: google.maps.Map, marcadores: readonly Marcador[]): void {
    this.limpar();
    for (const marcador of marcadores) {
      const { posicao: position, titulo: title, icone: icon, texto } = marcador;
      // eslint-disable-next-line @typescript-eslint/no-deprecated -- The newer one needs a map id.
      const anchor = new google.maps.Marker({ map, position, title, icon });
      const balao =
        texto === undefined
          ? undefined
          : new google.maps.InfoWindow({ content: desenharBalao(title, texto) });
      balao?.open({ map, anchor });
      anchor.addListener('click', () => {
        balao?.open({ map, anchor });
        this.escolher.emit(marcador);
      });
      this.noMapa.push(anchor);
    }
    if (this.enquadrar() && marcadores.length > 1) {
      const limites = new google.maps.LatLngBounds();
      for (const { posicao } of marcadores) limites.extend(posicao);
      map.fitBounds(limites);
    }
  }

  private limpar(): void {
    for (const marcador of this.noMapa.splice(0)) marcador.setMap(null);
  }
}

function desenharBalao(titulo: string, texto: string): HTMLElement {
  const balao = document.createElement('div');
  balao.className = 'mapa-balao';
  const nome = document.createElement('strong');
  nome.textContent = titulo;
  balao.append(nome, texto);
  return balao;
}
