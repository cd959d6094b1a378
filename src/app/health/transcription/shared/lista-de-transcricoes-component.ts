import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';

import { consultaPor } from '#core/http/consulta';
import { exigirLista } from '#core/http/dados-da-resposta';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { acha } from '#core/text/acha';
import { DataMomentPipe } from '#core/text/data-moment-pipe';
import { imagemDoTema } from '#core/text/imagem-do-tema';
import { NumeroCartaoPipe } from '#core/text/numero-cartao-pipe';
import { SearchInputComponent } from '#ui/controls/search-input/search-input-component';
import { SaudeSingularBeneficiarioSelecionadoCardComponent } from '#ui/display/cards/saude-singular-beneficiario-selecionado-card/saude-singular-beneficiario-selecionado-card-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { ListaDeDadosComponent } from '#ui/display/lista-de-dados/lista-de-dados-component';
import { FolhaDaPaginaComponent } from '#ui/overlays/folha-da-pagina/folha-da-pagina-component';
import type { TranscricaoExame } from '../transcricao';
import { TranscricaoExamesService } from '../transcricao-exames-service';
import { TranscricaoCardComponent } from './transcricao-card-component';
import { TranscricaoStatusComponent } from './transcricao-status-component';

/** The past transcriptions of a card. They can be searched, and a tap shows the details. */
@Component({
  selector: 'app-lista-de-transcricoes',
  imports: [
    DataMomentPipe,
    EsperaComponent,
    FolhaDaPaginaComponent,
    ListaDeDadosComponent,
    NumeroCartaoPipe,
    SaudeSingularBeneficiarioSelecionadoCardComponent,
    SearchInputComponent,
    TranscricaoCardComponent,
    TranscricaoStatusComponent,
    VazioComponent,
  ],
  templateUrl: './lista-de-transcricoes-component.html',
  host: { class: 'ui-section' },
})
export class ListaDeTranscricoesComponent {
  private readonly transcricaoService = inject(TranscricaoExamesService);

  readonly carteira = input.required<string | undefined>();
  readonly nova = input(false);

  protected readonly imagem = imagemDoTema('produtos/exclamacao-documento');
  protected readonly transcricoes = consultaPor(
    () => this.carteira(),
    (carteira) => this.transcricaoService.getTranscricoesExames(carteira),
    exigirLista,
  );
  protected readonly busca = linkedSignal({ source: this.carteira, computation: () => '' });
  protected readonly filtradas = computed(() =>
    this.transcricoes
      .value()
      ?.filter(({ numeroTranscricao }) => acha(this.busca(), numeroTranscricao)),
  );
  protected readonly detalhe = signal<TranscricaoExame | undefined>(undefined);
  protected readonly exibirDetalhe = signal(false);

  constructor() {
    aoVoltar(() => this.transcricoes.reload());
  }

  protected abrirModalDetalhe(transcricao: TranscricaoExame): void {
    this.detalhe.set(transcricao);
    this.exibirDetalhe.set(true);
  }
}
