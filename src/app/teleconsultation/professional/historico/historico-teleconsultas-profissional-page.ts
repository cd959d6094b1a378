/*
 * Lists the consultations of a doctor and leads to the details, the help and the form for a new
 * one. One request feeds a chain of computed signals: its records pass the search term and the
 * filter, and those left become rows with a title, notes and a badge. The term and the filter are
 * bound both ways to the list component, so a change there recomputes the rows without a new
 * request. The list is loaded again when the doctor comes back to the page.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { tap } from 'rxjs';

import { consulta, recurso, valorDe } from '#core/http/consulta';
import { exigirLista, exigirResposta } from '#core/http/dados-da-resposta';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { cartaoLegivel, momentoLegivel, nomeLegivel } from '../../apresentacao';
import { EntradaAjudaComponent } from '../../history/entrada-ajuda-component';
import { passaNoFiltro } from '../../history/filtro-teleconsulta';
import { HistoricoBase } from '../../history/historico-base';
import { ListaTeleconsultasComponent } from '../../history/lista-teleconsultas-component';
import type { ConsultaProfissional } from '../consulta-profissional';
import {
  TeleconsultaProfissionalService,
  badgeDaConsulta,
} from '../teleconsulta-profissional-service';

/** The teleconsultations that a doctor has opened. */
@Component({
  selector: 'historico-teleconsultas-profissional-page',
  imports: [
    EntradaAjudaComponent,
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    ListaTeleconsultasComponent,
  ],
  template: `
    <generic-header
      type="actions"
      hasBack
      defaultHref="/orbel/professional"
      [title]="titulo() ?? 'Teleconsulta'"
      [actions]="actions"
    />
    <ion-content>
      @if (resposta.hasValue()) {
        @if (resposta.value().mensagem; as mensagem) {
          <p class="ui-notice is-warning" role="alert">{{ mensagem }}</p>
        }
        <app-lista-teleconsultas
          [linhas]="linhas()"
          [possuiRegistros]="!!registros().length"
          [(termo)]="termoBuscado"
          [(filtro)]="filtro"
          (abrir)="abrir('detalhe', $event)"
        />
      } @else {
        <app-espera [recurso]="resposta" />
      }
      @if (resposta.status() !== 'loading') {
        <app-entrada-ajuda
          titulo="O que é a Teleconsulta?"
          texto="Saiba como e quando utilizar e conheça mais sobre o serviço de Teleconsulta"
          (abrir)="abrir('ajuda')"
        />
      }
    </ion-content>
    <ion-footer>
      <button type="button" class="ui-button" (click)="abrir('formulario-solicitacao')">
        Criar Nova Teleconsulta
      </button>
    </ion-footer>
  `,
})
export class HistoricoTeleconsultasProfissionalPage extends HistoricoBase {
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly teleconsultaService = inject(TeleconsultaProfissionalService);

  readonly titulo = input<string>();

  protected readonly opcaoSituacao = false;
  protected readonly ajuda = {
    titulo: 'Situações da Teleconsulta',
    texto: 'Entenda as situações das Teleconsultas',
  };
  protected readonly situacoes = consulta(
    () => this.teleconsultaService.getSituacoesTeleconsulta(),
    exigirLista,
  );
  /**
   * An error thrown inside `tap` fails the stream, so the page then shows app-espera instead of a
   * list. Otherwise `tap` passes the answer on whole, and the template can still read its message.
   */
  protected readonly resposta = recurso({
    stream: () =>
      this.teleconsultaService.obterConsultas().pipe(tap((resposta) => exigirResposta(resposta))),
  });
  /**
   * An answer without data, such as one with only a message, gives an empty list. The template
   * counts these records and not the filtered rows, so it can tell an empty history from a search
   * without results.
   */
  protected readonly registros = computed(() => valorDe(this.resposta)?.data ?? []);
  /**
   * The term is trimmed, so ' 123 ' finds the same as '123'. The card and guide notes are built
   * only if there is a number, so that no label stands alone.
   */
  protected readonly linhas = computed(() =>
    this.registros()
      .filter(({ numeroGuiaOperadora: guia, nomeBeneficiario: nome, dataSolicitacao }) =>
        passaNoFiltro(
          { guia, nome, datas: [dataSolicitacao] },
          this.termoBuscado().trim(),
          this.filtro(),
        ),
      )
      .map((registro) => ({
        registro,
        titulo: nomeLegivel(registro.nomeBeneficiario),
        notas: [
          momentoLegivel(registro.dataSolicitacao),
          registro.numeroCarteira && `Carteira ${cartaoLegivel(registro.numeroCarteira)}`,
          registro.numeroGuiaOperadora && `Guia ${registro.numeroGuiaOperadora}`,
        ],
        badge: badgeDaConsulta(registro),
      })),
  );

  constructor() {
    super();
    // The other pages can add or conclude a consultation, which would leave this list out of date.
    aoVoltar(() => this.resposta.reload());
  }

  /**
   * The record travels in the navigation state, so the detail page needs no request to show it.
   * The help and the form are opened without one. For example, abrir('ajuda') goes to
   * /professional/teleconsulta/ajuda with the title as a query parameter.
   */
  protected abrir(pagina: string, consulta?: ConsultaProfissional): void {
    void this.navegacaoService.avancar(['/professional', 'teleconsulta', pagina], {
      queryParams: { titulo: this.titulo() },
      state: { consulta },
    });
  }
}
