/*
 * Asks for the name, CPF and kinship of the politically exposed person and stores them as the
 * member's answer, then goes back to the claim form. The form page listens to `pep` in the same
 * store and takes the new value as its sign to show the confirmation. When the notice is sent, the
 * three details are read from the store again.
 */
import { Component, inject } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { NavegacaoService } from '#core/navigation/navegacao-service';
import { digitosCpf } from '#core/text/cpf';
import { cpfValidator } from '#core/text/validators';
import { BaseFormPage } from '#ui/controls/base-form-page/base-form-page';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { campoDeNome, campoDeTexto } from '../campos';
import { SinistroKovatVidaPepStore } from '../sinistro-kovat-vida-pep-store';

/** Asks for the politically exposed person to whom the member is related. */
@Component({
  selector: 'comunicar-relacionamento-pep-sinistro-kovat',
  imports: [CustomInputComponent, GenericHeaderComponent, IonContent, IonFooter],
  template: `
    <generic-header
      type="transparent"
      jornada="Comunicado de afastamento"
      hasBack
      defaultHref="/produtos/vida-kovat/comunicar-sinistro"
      [formulario]="form"
    />
    <ion-content>
      <h1>Dados da pessoa politicamente exposta</h1>
      <p>Insira as informações do PEP e seu grau de relacionamento com o mesmo.</p>
      <custom-input label="Nome da pessoa" [brmask]="comoNome" [control]="f.nome" />
      <custom-input label="CPF da pessoa" type="cpf" [control]="f.cpf" />
      <custom-input label="Seu grau de parentesco" [control]="f.grauRelacionamento" />
    </ion-content>
    <ion-footer
      ><button type="button" class="ui-button" (click)="onSubmit()">Continuar</button></ion-footer
    >
  `,
  host: { line: 'vida' },
})
export class ComunicarRelacionamentoPepSinistroKovatPage extends BaseFormPage {
  private readonly navegacaoService = inject(NavegacaoService);
  /**
   * Shared with the claim form. Both follow-up pages store `pep: true`, and their answers differ
   * only in what comes with it: these personal details here, files on the other page.
   */
  private readonly store = inject(SinistroKovatVidaPepStore);

  /**
   * `submit` spreads these controls straight into the store, and the form page reads `nome`, `cpf`
   * and `grauRelacionamento` from there. Renaming a control means changing the store's readers
   * too.
   */
  readonly form = new FormGroup({
    nome: campoDeNome(),
    cpf: campoDeTexto(cpfValidator),
    grauRelacionamento: campoDeTexto(),
  });

  /** Keeps letters and the signs that names contain, such as in "D'Arc" and "Sant'Anna-Lima". */
  protected readonly comoNome = (texto: string) =>
    texto
      .normalize('NFC')
      .replaceAll('’', "'")
      .replace(/[^\p{L} .'-]/gu, '');

  /**
   * `cpf` comes after the spread so that the result of `digitosCpf` replaces the typed text. With
   * the order swapped, the CPF would be stored just as it was typed.
   */
  submit(): void {
    const dados = this.form.getRawValue();
    this.store.setState({ pep: { pep: true, ...dados, cpf: digitosCpf(dados.cpf) } });
    void this.navegacaoService.voltar('/produtos/vida-kovat/comunicar-sinistro');
  }
}
