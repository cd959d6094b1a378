/*
 * Collects a company's wishes for a course in a reactive form and sends them as one request. The
 * base class supplies the form builder, the contact controls and the sending; this class adds the
 * fields about the company and the course. On submit, the Portuguese control names are translated
 * into the English names that the request uses.
 */
import { Component } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { CustomSelectInputComponent } from '#ui/controls/custom-select-input/custom-select-input-component';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { FormularioDeInteresse } from '../formulario-de-interesse';

/** A company asks for a course made to measure. */
@Component({
  selector: 'solucao-customizada',
  imports: [
    AvisoDeFalhaComponent,
    CustomInputComponent,
    CustomSelectInputComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    ReactiveFormsModule,
  ],
  templateUrl: './solucao-customizada-page.html',
})
export class SolucaoCustomizadaPage extends FormularioDeInteresse {
  /**
   * The texts are wrapped as objects with a `nome`, so that each option has a named property to
   * show.
   */
  protected readonly areas = [
    'Pós-Graduação in Company',
    'Cursos Livres ou de Curta Duração',
    'Projetos de Assessorias de Gestão',
  ].map((nome) => ({ nome }));

  /**
   * The builder and the contact controls belong to the base class, whose fields are ready before
   * those of this class are set. Spreading `contato` puts its controls at the top level of the
   * form, beside the others.
   */
  readonly form = this.construtor.group({
    area: this.obrigatorio(),
    empresa: this.obrigatorio(),
    cargo: this.obrigatorio(),
    ...this.contato,
    objetivoCurso: this.obrigatorio(),
    publicoPreferencial: this.obrigatorio(),
    resultadoEsperado: this.obrigatorio(),
  });

  constructor() {
    super();
    this.registrerScreenView('solucao_customizada_FV');
  }

  submit(): void {
    // The raw value also includes controls that are disabled, which `form.value` would leave out.
    const valores = this.form.getRawValue();
    void this.enviar(
      this.faculdadeVestraService.solicitarSolucaoCustomizada({
        ...this.lerContato(),
        area: valores.area,
        company: valores.empresa,
        responsibility: valores.cargo,
        goals: valores.objetivoCurso,
        target: valores.publicoPreferencial,
        results: valores.resultadoEsperado,
      }),
    );
  }
}
