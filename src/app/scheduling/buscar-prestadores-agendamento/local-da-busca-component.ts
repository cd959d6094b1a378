import { Component, computed, inject, input, resource, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';

import { GoogleMapsService } from '#core/device/google-maps-service';
import { LocalizacaoAtualService } from '#core/device/localizacao-atual-service';
import {
  SelecionarEnderecoGpsStoreService,
  faltaLugar,
} from '#core/device/selecionar-endereco-gps-store-service';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { CampoSelecionavelComponent } from '#ui/controls/campo-selecionavel/campo-selecionavel-component';
import {
  DISTANCIA_MAXIMA,
  LimiteDeDistanciaComponent,
} from '#ui/controls/limite-de-distancia/limite-de-distancia-component';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { detalharLugar } from '../lugar-escolhido';

const IDENTIFICADOR = 'buscarAgendamentoDezeviZaudeEnderecoBusca';
const SEM_LIMITE = 999_999_999;

/** The place from which the search starts, and its maximum distance. */
@Component({
  selector: 'app-local-da-busca',
  imports: [AvisoDeFalhaComponent, CampoSelecionavelComponent, LimiteDeDistanciaComponent],
  template: `
    <h2>Qual o seu endereço?</h2>
    <campo-selecionavel
      mensagemPadrao="Local de atendimento"
      [class.is-error]="exigido() && !endereco.value()"
      [value]="endereco.value()?.description"
      (click)="escolher()"
    />
    @if (exigido() && !endereco.value()) {
      <aviso-de-falha>Informe o endereço para buscar perto de você.</aviso-de-falha>
    }
    <p class="ui-small ui-muted">
      Por enquanto o agendamento online está disponível apenas para São Paulo e Brasília.
    </p>
    <limite-de-distancia
      rotulo="Distância máxima:"
      semLimite="Não limitar busca por distância"
      [km]="semLimite() ? 0 : raio()"
      (kmChange)="limitar($event)"
    />
  `,
  host: { class: 'ui-section' },
})
export class LocalDaBuscaComponent {
  private readonly maps = inject(GoogleMapsService);
  private readonly modalService = inject(ModalService);
  private readonly navegacaoService = inject(NavegacaoService);

  /** Whether to show that the place is missing: the member has tried to search. */
  readonly exigido = input(false);

  private readonly lugar = toSignal(
    inject(SelecionarEnderecoGpsStoreService).select(IDENTIFICADOR),
  );
  readonly endereco = resource({
    params: () => this.lugar() ?? undefined,
    loader: async ({ params, abortSignal }) => {
      const endereco = await detalharLugar(this.maps, params);
      if (!endereco && !abortSignal.aborted)
        void this.modalService.showModalError('Não foi possível recuperar os dados do endereço!');
      return endereco;
    },
  });

  protected readonly raio = signal(DISTANCIA_MAXIMA);
  protected readonly semLimite = signal(false);
  /** In km. */
  readonly distanciaMaxima = computed(() => (this.semLimite() ? SEM_LIMITE : this.raio()));

  constructor() {
    if (faltaLugar(this.lugar()))
      void inject(LocalizacaoAtualService).onSelecionarLocalizacaoAproximada(IDENTIFICADOR);
  }

  /** When the member sets a limit again, the last distance comes back. */
  protected limitar(km: number): void {
    if (km && !this.semLimite()) this.raio.set(km);
    this.semLimite.set(!km);
  }

  protected escolher(): void {
    void this.navegacaoService.avancar(['/selecionar-endereco-gps', IDENTIFICADOR], {
      queryParams: { exibirbotaolocalizacao: 'true' },
    });
  }
}
