import { Component, computed, inject, input, resource, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonRange } from '@ionic/angular/ion-range';

import { GoogleMapsService } from '#core/device/google-maps-service';
import { LocalizacaoAtualService } from '#core/device/localizacao-atual-service';
import {
  SelecionarEnderecoGpsStoreService,
  faltaLugar,
} from '#core/device/selecionar-endereco-gps-store-service';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { CampoSelecionavelComponent } from '#ui/controls/campo-selecionavel/campo-selecionavel-component';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { detalharLugar } from '../lugar-escolhido';

const IDENTIFICADOR = 'buscarAgendamentoDezeviZaudeEnderecoBusca';
const SEM_LIMITE = 999_999_999;

/** From where a search runs, and how far. */
@Component({
  selector: 'app-local-da-busca',
  imports: [AvisoDeFalhaComponent, CampoSelecionavelComponent, IonRange],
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
    <p>
      Distância máxima:
      <strong class="ui-number">{{ semLimite() ? 'sem limite' : raio() + ' km' }}</strong>
    </p>
    <ion-range
      aria-label="Distância máxima em quilômetros"
      [min]="5"
      [max]="100"
      [step]="5"
      [value]="raio()"
      [disabled]="semLimite()"
      (ionInput)="raio.set(+$event.detail.value)"
    />
    <label class="ui-row">
      <input #caixa type="checkbox" class="ui-mark" (change)="semLimite.set(caixa.checked)" />
      <span class="ui-row-text">Não limitar busca por distância</span>
    </label>
  `,
  styles: `
    ion-range {
      padding-block: 0;
      padding-inline: var(--space-3);
    }

    .ui-row {
      border-radius: var(--radius-control);
    }
  `,
  host: { class: 'ui-section' },
})
export class LocalDaBuscaComponent {
  private readonly maps = inject(GoogleMapsService);
  private readonly modalService = inject(ModalService);
  private readonly navegacaoService = inject(NavegacaoService);

  /** The member has tried to search. */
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

  protected readonly raio = signal(100);
  protected readonly semLimite = signal(false);
  /** In km. */
  readonly distanciaMaxima = computed(() => (this.semLimite() ? SEM_LIMITE : this.raio()));

  constructor() {
    const localizacao = inject(LocalizacaoAtualService);
    const localizar = () => {
      if (faltaLugar(this.lugar()))
        void localizacao.onSelecionarLocalizacaoAproximada(IDENTIFICADOR);
    };
    localizar();
    aoVoltar(localizar);
  }

  protected escolher(): void {
    void this.navegacaoService.avancar(['/selecionar-endereco-gps', IDENTIFICADOR], {
      queryParams: { exibirbotaolocalizacao: 'true' },
    });
  }
}
