/*
 * Lets the member pick a doctor for the booking or go on without one. The list comes from one of
 * three sources: the doctors supplied by the integration, the reference doctors, or a search
 * request with the data of the patient and the choices made so far. A change of the search term
 * reloads the list and clears the selection. On the way to the agenda page the choice is noted in
 * the request.
 */
import { Component, computed, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { type Observable, map, of } from 'rxjs';

import { listaDe, recurso } from '#core/http/consulta';
import { exigirLista } from '#core/http/dados-da-resposta';
import { SearchInputComponent } from '#ui/controls/search-input/search-input-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type { MedicoTeleconsulta } from '../models/escolhas';
import { ListaDeSelecaoComponent } from './lista-de-selecao-component';
import { medicosDeReferencia } from './medico-de-referencia';
import { PaginaDeSelecao } from './pagina-de-selecao';

@Component({
  selector: 'app-medico-teleconsulta',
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
      jornada="Agendamento - Profissional"
      hasBack
      [defaultHref]="inicio"
    />
    <ion-content>
      <h1>Prefere algum profissional?</h1>
      <p class="ui-muted">Sem escolher, você verá os horários de todos.</p>
      <search-input
        showIconSearch
        placeholder="Buscar pelo nome"
        [encontrados]="encontrados()"
        (search)="buscarMedico($event)"
        (clear)="buscarMedico('')"
      />
      @if (medicos.hasValue()) {
        @let primeiro = medicos.value().at(0);
        @if (primeiro && !primeiro.msgErro) {
          <app-lista-de-selecao
            [itens]="medicos.value()"
            [termo]="termo()"
            [nota]="especialidadeDe"
            [(escolha)]="medicoSelecionado"
          />
        } @else {
          <app-vazio titulo="Nenhum profissional encontrado" [texto]="primeiro?.msgErro" />
        }
      } @else if (medicos.status() !== 'idle') {
        <app-espera [recurso]="medicos" />
      }
    </ion-content>
    <ion-footer class="ui-actions is-row">
      <button type="button" class="ui-button is-outline" (click)="retornar()">Anterior</button>
      <button
        type="button"
        class="ui-button"
        [disabled]="comMedicoDeReferencia() && !medicos.hasValue()"
        (click)="handleProximo()"
      >
        Próximo
      </button>
    </ion-footer>
  `,
})
export class MedicoTeleconsultaPage extends PaginaDeSelecao {
  private readonly prestador = this.integracao.prestador;
  private readonly pesquisou = signal(false);

  protected readonly medicoSelecionado = signal(this.prestador.medicoSelecionado);
  /**
   * True if the integration brought a doctor or, failing that, a unit with a `codigoPrestador`.
   */
  protected readonly decididoNoGuia = !!(
    this.prestador.medicoSelecionado ?? this.prestador.unidadeSelecionada?.codigoPrestador
  );
  protected readonly especialidadeDe = (medico: MedicoTeleconsulta) =>
    medico.especialidadeDescricao;

  /**
   * Undefined params keep the resource idle, so nothing loads and the page shows neither list nor
   * spinner. An empty term is a value and does load. Hence the page waits for a first search
   * unless the integration, a reference doctor or the setting asks for the list at once.
   */
  protected readonly medicos = recurso({
    params: () =>
      this.pesquisou() ||
      this.integracao.iniciarIntegracao ||
      this.comMedicoDeReferencia() ||
      this.shared.configuracao().buscarMedicosAoAbrirTela
        ? this.termo()
        : undefined,
    stream: ({ params }) => this.obterMedicos(params),
  });

  /** If there are no doctors, the list has one record that only holds the reason. Don't count it. */
  protected readonly encontrados = computed(
    () => listaDe(this.medicos).filter(({ msgErro }) => !msgErro).length,
  );

  /**
   * Clearing the field also comes through here with '', and then loads the list without a name.
   * The selection is dropped because the chosen doctor may be absent from the new list.
   */
  protected buscarMedico(termo: string): void {
    this.pesquisou.set(true);
    this.termo.set(termo.trim());
    this.medicoSelecionado.set(undefined);
  }

  /**
   * Notes the choice even when it is undefined, so that a doctor chosen on an earlier pass doesn't
   * remain in the request.
   */
  protected proximaPagina(): string {
    this.solicitacao.anotar({ medico: this.medicoSelecionado() });
    return 'selecao-agenda';
  }

  private obterMedicos(termo: string): Observable<MedicoTeleconsulta[]> {
    // The integration comes first, and its list is returned whole: the search term does not narrow
    // it.
    if (this.integracao.iniciarIntegracao) return of(this.prestador.medicos ?? []);
    const { especialidade, unidade, servico, atendimentoTipo } = this.pedido();
    // Here the term and the chosen unit filter the loaded places locally; without a unit, the
    // doctors of all places are listed.
    if (this.comMedicoDeReferencia()) {
      return this.locaisDeReferencia().pipe(
        map((locais) => medicosDeReferencia(locais, termo, unidade?.codigo)),
      );
    }
    const { para } = this.solicitacao;
    const pessoa = para.pessoa();
    // A chosen unit narrows the search to itself; otherwise all units of the specialty are sent,
    // or an empty list if it has none.
    const credenciados = unidade ? [unidade] : (especialidade?.credenciados ?? []);
    // The birth date is cut to its first ten characters, so "1990-05-03T00:00:00" is sent as
    // "1990-05-03". Without a person, sex, birth date and card number are undefined.
    const filtro = {
      tipoSolicitacao: this.tipoSolicitacao(),
      credenciados: credenciados.map(({ codigo }) => codigo),
      codigoServico: servico?.codigo,
      codigoTipoAtendimento: atendimentoTipo?.codigo,
      sexo: pessoa?.sexo,
      dataNascimento: pessoa?.dataNascimento?.slice(0, 10),
      nrCarteira: pessoa?.numeroCarteira,
    };
    return para
      .pedir(() =>
        this.medicoService.obterMedicos(
          { medico: termo, especialidade: especialidade?.codigo },
          filtro,
        ),
      )
      .pipe(map(exigirLista));
  }
}
