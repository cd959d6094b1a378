/*
 * Lists the open questionnaires of the selected person once the programme's entry checks have
 * passed. EntradaDoPrograma gives a patient code only when the term is valid, the code releases
 * the card, and the card is what the query runs on. Until then the template shows neither the list
 * nor the footer. The same entrada object goes to the term component and to the button for
 * revoking, so all of them work on one state.
 */
import { Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { map } from 'rxjs';

import { recurso } from '#core/http/consulta';
import { exigirLista } from '#core/http/dados-da-resposta';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { imagemDoTema } from '#core/text/imagem-do-tema';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { ParaQuemComponent } from '#ui/display/para-quem/para-quem-component';
import { AtalhoComponent } from '../../shared/atalho-component';
import { EntradaDoPrograma } from '../entrada-do-programa';
import { FormularioDinamicoService } from '../formulario-dinamico-service';
import { TermoDoProgramaComponent } from '../termo-do-programa-component';

/** The questionnaires that the selected person hasn't answered yet. */
@Component({
  selector: 'app-formularios-pendentes',
  imports: [
    AtalhoComponent,
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    ParaQuemComponent,
    TermoDoProgramaComponent,
    VazioComponent,
  ],
  template: `
    <generic-header type="title" hasBack title="Lumio Bem">
      <p>Formulários pendentes</p>
      <app-para-quem />
    </generic-header>
    <ion-content>
      <app-termo-do-programa [entrada]="entrada" />
      @if (formularios.hasValue()) {
        <div class="ui-list">
          @for (formulario of formularios.value(); track formulario.codigoFormulario) {
            @let perguntas = formulario.quantidadePerguntas;
            <button
              app-atalho
              icone="fal fa-clipboard-list"
              [nota]="perguntas ? perguntas + (perguntas === 1 ? ' pergunta' : ' perguntas') : ''"
              (click)="irParaFormulario(formulario.codigoFormulario)"
            >
              {{ formulario.descricao }}
            </button>
          } @empty {
            <app-vazio
              titulo="Nenhum formulário pendente!"
              texto="Parabéns, todos os formulários foram respondidos!"
              [imagem]="imagem"
            />
          }
        </div>
      } @else if (carteira()) {
        <app-espera [recurso]="formularios" />
      }
    </ion-content>
    @if (carteira()) {
      <ion-footer class="ui-actions">
        <button type="button" class="ui-button" (click)="navigateOrientacoes()">
          Dicas de saúde
        </button>
        <button
          type="button"
          class="ui-button is-text"
          (click)="entrada.exibirRevogarTermoconsentimento()"
        >
          Revogar Termo
        </button>
      </ion-footer>
    }
  `,
  host: { line: 'plano' },
})
export class FormulariosPendentesPage {
  private readonly formularioService = inject(FormularioDinamicoService);
  private readonly navegacaoService = inject(NavegacaoService);

  protected readonly imagem = imagemDoTema('produtos/exclamacao-documento');
  /**
   * With this origin the entry skips the extra participation check, and registers a person who has
   * no patient code instead of refusing them. It must be created in a field or the constructor,
   * since it calls inject and effect.
   */
  protected readonly entrada = new EntradaDoPrograma('FRMLUMIO');
  /** The selected person's card. Undefined until the term is valid. */
  protected readonly carteira = computed(() =>
    this.entrada.cdPaciente() === undefined
      ? undefined
      : this.entrada.beneficiario()?.numeroCarteira,
  );
  /**
   * Passes the signal itself, so the query follows the card. When the member accepts the term, the
   * entry stores a valid state, cdPaciente gets a value and the card appears, without a call from
   * this page.
   */
  protected readonly formularios = recurso({
    params: this.carteira,
    // Unwraps the reply inside the stream, so the template can loop over value() directly.
    stream: ({ params }) =>
      this.formularioService.buscarFormulariosPendentes(params).pipe(map(exigirLista)),
  });

  constructor() {
    // A questionnaire answered in the meantime is no longer pending, so the list held here may be
    // out of date.
    aoVoltar(() => this.formularios.reload());
  }

  /**
   * Hands over only the code, under the name of the input that the form page requires. That page
   * loads the questions itself.
   */
  protected irParaFormulario(idFormulario: number): void {
    void this.navegacaoService.avancar('/produtos/formularios-lumio-bem/formulario', {
      state: { idFormulario },
    });
  }

  /**
   * The button for this sits in the footer, which is drawn only when there is a card. The tips
   * page requires one.
   */
  protected navigateOrientacoes(): void {
    void this.navegacaoService.avancar('/produtos/formularios-lumio-bem/orientacoes', {
      state: { carteira: this.carteira() },
    });
  }
}
