/*
 * Lets the member search for a specialty and choose one for the guide. Typed text goes through
 * `digitado`, is held back until the typing pauses, and then becomes the term from which the paged
 * list is loaded. A tapped card goes into the store at once, so the button below only has to lead
 * back to the home page.
 */
import { Component, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Subject, debounceTime, map } from 'rxjs';

import { exigirLista } from '#core/http/dados-da-resposta';
import { listaPaginada } from '#core/http/lista-paginada';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AccentFold } from '#core/text/accent-fold';
import { Gmsv2InputBuscaComponent } from '#ui/controls/gmsv2-input-busca/gmsv2-input-busca-component';
import { GuiaStore } from '../../../../lines/health/guia-store';
import type { EspecialidadeProcedimento } from '../../../../lines/health/prestador-guia';
import { GuiaMedicoDezevizV2Service } from '../../guia-medico-dezeviz-v2-service';
import { QuadroDeEscolhaComponent } from './quadro-de-escolha-component';

/** How long after the last key the search begins, in ms. */
const PAUSA = 1000;

@Component({
  selector: 'app-busca-especialidade-procedimentos',
  imports: [Gmsv2InputBuscaComponent, QuadroDeEscolhaComponent],
  template: `
    <quadro-de-escolha
      titulo="Especialidades"
      descricao="Selecione a especialidade que deseja visualizar"
      [lista]="especialidades"
      [linhas]="linhas"
      (escolher)="store.setState({ especialidadeProcedimento: $event })"
      (proximo)="submit()"
    >
      <gmsv2-input-busca
        [props]="{ placeholder: 'Busca' }"
        [value]="termoBuscado()"
        (valueChange)="digitado.next($event ?? '')"
      />
    </quadro-de-escolha>
  `,
})
export class BuscaEspecialidadeProcedimentosPage {
  private readonly guiaService = inject(GuiaMedicoDezevizV2Service);
  private readonly navegacaoService = inject(NavegacaoService);
  protected readonly store = inject(GuiaStore);

  /** The search term with which the page opens. */
  readonly termoBuscado = input<string>();

  protected readonly digitado = new Subject<string>();
  /**
   * Each key restarts the wait. Keys at 0, 300 and 600 ms give one term at 1600 ms. Until then the
   * signal is undefined.
   */
  private readonly termo = toSignal(
    this.digitado.pipe(
      debounceTime(PAUSA),
      map((texto) => new AccentFold().tiraCaracterEspecial(texto).toLowerCase()),
    ),
  );
  protected readonly especialidades = listaPaginada({
    // `??` keeps an emptied field apart from an untouched one. An emptied field gives '', which
    // wins over the opening term; with `||` the opening term would come back.
    params: () => this.termo() ?? this.termoBuscado() ?? '',
    stream: ({ params: nome, pagina }) =>
      this.guiaService.obterEspecialidadesProcedimentos({ nome, pagina }).pipe(map(exigirLista)),
  });
  protected readonly linhas = ({ name }: EspecialidadeProcedimento) => [name];

  /**
   * Takes no argument, since `escolher` has already stored the card.
   */
  protected submit(): void {
    void this.navegacaoService.voltar('/guia-medico-seguros/home');
  }
}
