/*
 * Edits a draft of the search filters and writes it to the store only on applying. On opening, a
 * snapshot of the store fills one signal per filter; the controls change these signals, and
 * `aplicar` builds the new state from them. The result with which the modal then closes tells its
 * opener to search again.
 */
import { Component, inject, input, signal } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { map } from 'rxjs';

import { recurso } from '#core/http/consulta';
import { exigirLista } from '#core/http/dados-da-resposta';
import { alternar } from '#core/state/alternar';
import { TitleCasePipe } from '#core/text/title-case-pipe';
import { LimiteDeDistanciaComponent } from '#ui/controls/limite-de-distancia/limite-de-distancia-component';
import { SearchInputComponent } from '#ui/controls/search-input/search-input-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { FolhaComponent } from '#ui/overlays/folha/folha-component';
import { GuiaStore } from '../../../../lines/health/guia-store';
import { GuiaMedicoDezevizV2Service } from '../../guia-medico-dezeviz-v2-service';
import { codigosDe, iconeDaQualificacao } from '../prestador';

/**
 * Changes the filters of the search in the store. Closing the modal also applies them, except with the phone's
 * back button.
 */
@Component({
  selector: 'app-filtro-resultado-modal',
  imports: [
    EsperaComponent,
    FolhaComponent,
    LimiteDeDistanciaComponent,
    SearchInputComponent,
    TitleCasePipe,
  ],
  templateUrl: './filtro-resultado-modal-component.html',
  styles: '.ui-row { min-height: var(--touch) } img { width: 32px; height: 32px }',
})
export class FiltroResultadoModalComponent {
  private readonly guiaService = inject(GuiaMedicoDezevizV2Service);
  private readonly janela = inject(IonModalToken);
  private readonly store = inject(GuiaStore);

  /** True for a search without a place: its results have no distances. */
  readonly desabilitarRangeDistancia = input(false);

  protected readonly modalidades = [
    { valor: '2', nome: 'Todos' },
    { valor: '1', nome: 'Telemedicina' },
    { valor: '0', nome: 'Presencial' },
  ];
  protected readonly qualificacoes = recurso({
    stream: () =>
      this.guiaService.obterQualificacoes().pipe(
        map(exigirLista),
        map((lista) =>
          lista
            .filter(({ codigo, nome }) => codigo && nome?.toLowerCase() !== 'todos')
            .map((item) => ({ ...item, icone: iconeDaQualificacao(item.codigo) })),
        ),
      ),
  });

  /**
   * Taken once, so later changes to the store don't reach an open modal.
   */
  private readonly busca = this.store.getSnapshot();
  private readonly parametros = this.busca.parametrosBusca;
  protected readonly nomePrestador = signal<string | null>(this.parametros?.nomePrestador ?? '');
  protected readonly agendamentoOnline = signal(!!this.parametros?.agendamentoOnline);
  protected readonly modalidade = signal(this.parametros?.modalidade ?? '');
  /**
   * 0 stands for no distance, as the home page stores it for a search without a place.
   */
  protected readonly distanciaMaxima = signal(this.parametros?.distanciaMaxima ?? 0);
  protected readonly escolhidas = signal(
    typeof this.busca.qualificacao === 'string' ? codigosDe(this.busca.qualificacao) : [],
  );

  /**
   * The inner call is the imported function, not this method.
   */
  protected alternar(codigo: string): void {
    this.escolhidas.update((codigos) => alternar(codigos, codigo));
  }

  protected aplicar(): void {
    // The spread keeps what the modal doesn't edit, such as the place and the provider's document.
    // Codes 'A' and 'B' are stored as 'A,B', and no choice as ''.
    this.store.setState({
      qualificacao: this.escolhidas().join(','),
      parametrosBusca: {
        ...this.parametros,
        nomePrestador: this.nomePrestador()?.trim(),
        agendamentoOnline: this.agendamentoOnline(),
        modalidade: this.modalidade(),
        distanciaMaxima: this.distanciaMaxima(),
      },
    });
    void this.janela.dismiss({ buscarPrestador: true });
  }
}
