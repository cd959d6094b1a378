/*
 * Lets the member pick the unit of the consultation, or go on without one where that is allowed.
 * `carga` holds the loaded units, `termo` narrows them to what the list shows, and
 * `unidadeSelecionada` starts from the guide's provider and follows the member's choice. Going on
 * writes the unit and the loaded list into the shared request, then names the next page. If the
 * guide already brought a unit, the base class goes on by itself when the page is entered.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { type Observable, map, of } from 'rxjs';

import { listaDe, recurso, valorDe } from '#core/http/consulta';
import { exigirLista } from '#core/http/dados-da-resposta';
import { acha } from '#core/text/acha';
import { SearchInputComponent } from '#ui/controls/search-input/search-input-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { type UnidadeTeleconsulta, enderecoDaUnidade } from '../models/escolhas';
import { UnidadeService } from '../services/unidade-service';
import { ListaDeSelecaoComponent } from './lista-de-selecao-component';
import { unidadesDeReferencia } from './medico-de-referencia';
import { PaginaDeSelecao } from './pagina-de-selecao';

@Component({
  selector: 'app-unidade-teleconsulta',
  imports: [
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    ListaDeSelecaoComponent,
    SearchInputComponent,
    VazioComponent,
  ],
  template: `
    <generic-header
      type="transparent"
      jornada="Agendamento - Unidade"
      hasBack
      [defaultHref]="inicio"
    />
    <ion-content>
      <h1>Onde você quer ser atendido?</h1>
      @if (!comMedicoDeReferencia()) {
        <p class="ui-muted">Sem escolher, você verá os horários de todas as unidades.</p>
      }
      <search-input
        showIconSearch
        placeholder="Buscar unidade"
        [encontrados]="unidadesFiltradas().length"
        (valueChange)="termo.set($event ?? '')"
      />
      @if (!carga.hasValue()) {
        <app-espera [recurso]="carga" />
      } @else if (unidadesFiltradas().length) {
        <app-lista-de-selecao
          [itens]="unidadesFiltradas()"
          [termo]="termo()"
          [nota]="enderecoDaUnidade"
          [(escolha)]="unidadeSelecionada"
        />
      } @else {
        <app-vazio
          titulo="Não foi encontrada uma unidade disponível"
          [texto]="termo() ? 'Tente outra palavra.' : null"
        />
      }
    </ion-content>
    <ion-footer class="ui-actions is-row">
      <button type="button" class="ui-button is-outline" (click)="retornar()">Anterior</button>
      <button
        type="button"
        class="ui-button"
        [disabled]="!carga.hasValue()"
        (click)="handleProximo()"
      >
        Próximo
      </button>
    </ion-footer>
  `,
})
export class UnidadeTeleconsultaPage extends PaginaDeSelecao {
  private readonly unidadeService = inject(UnidadeService);

  protected readonly enderecoDaUnidade = enderecoDaUnidade;
  protected readonly unidadeSelecionada = signal(this.integracao.prestador.unidadeSelecionada);
  /**
   * Read once, while the page is built, so it must stay below `unidadeSelecionada`. A unit that
   * the member picks later doesn't make the page skip itself when it is entered again.
   */
  protected readonly decididoNoGuia = !!this.unidadeSelecionada();

  protected readonly carga = recurso({
    stream: (): Observable<UnidadeTeleconsulta[]> => {
      // An integration brings its own units, so nothing is requested. Without any, the empty list
      // still counts as a value and the page stops waiting.
      if (this.integracao.iniciarIntegracao) return of(this.integracao.prestador.unidades ?? []);
      // This path also stores the reference doctor's places in the request, as a side effect of
      // `locaisDeReferencia`.
      if (this.comMedicoDeReferencia())
        return this.locaisDeReferencia().pipe(map(unidadesDeReferencia));
      return this.solicitacao.para
        .pedir(() => this.unidadeService.obterUnidades(this.especialidade()?.codigo))
        .pipe(map(exigirLista));
    },
  });
  protected readonly unidadesFiltradas = computed(() =>
    listaDe(this.carga).filter((unidade) =>
      acha(this.termo(), unidade.descricao, enderecoDaUnidade(unidade)),
    ),
  );

  /**
   * Returning undefined keeps `handleProximo` on this page. That happens only if a reference
   * doctor is wanted and no unit is chosen; otherwise a missing unit is a valid answer.
   */
  protected proximaPagina(): string | undefined {
    const unidade = this.unidadeSelecionada();
    if (!unidade && this.comMedicoDeReferencia()) {
      this.avisar('É necessário selecionar uma unidade para prosseguir.');
      return undefined;
    }
    // `anotar` merges by key, so `medico` must be named with undefined: left out, a doctor chosen
    // earlier for another unit would stay in the request.
    this.solicitacao.anotar({ unidade, unidades: valorDe(this.carga), medico: undefined });
    // A specialty that carries a `crm` skips the choice of a doctor and leads straight to the
    // agenda.
    return this.especialidade()?.crm ? 'selecao-agenda' : 'selecao-medico';
  }
}
