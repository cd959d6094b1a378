import { Component, inject, signal } from '@angular/core';
import {
  FormControl,
  FormGroup,
  ReactiveFormsModule,
  type ValidatorFn,
  Validators,
} from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { AvisoService } from '#core/overlays/aviso-service';
import { AuthService } from '#core/session/auth-service';
import { BaseFormPage } from '#ui/controls/base-form-page/base-form-page';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';

/**
 * The form for a new payment method. It sends nothing: the back end takes a payment method only with a
 * contract. No page leads here.
 */
@Component({
  selector: 'app-adicionar-metodo',
  imports: [
    CustomInputComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    ReactiveFormsModule,
  ],
  templateUrl: './adicionar-metodo-page.html',
})
export class AdicionarMetodoPage extends BaseFormPage {
  private readonly avisoService = inject(AvisoService);

  protected readonly email = inject(AuthService).currentUserValue?.usuario.email;
  protected readonly metodo = signal('credito');
  protected readonly metodos = [
    { valor: 'credito', nome: 'Cartão de crédito', icone: 'fa-credit-card' },
    { valor: 'debito', nome: 'Débito em conta', icone: 'fa-file-invoice-dollar' },
    { valor: 'boleto', nome: 'Boleto', icone: 'fa-barcode' },
  ];

  readonly form = new FormGroup({
    // Angular disables a form, and calls it invalid, when all of its controls are disabled. For "boleto" both
    // groups are disabled, and this control keeps the form enabled.
    metodo: new FormControl(this.metodo()),
    credito: grupoDoCartao(),
    debito: grupoDoCartao(),
  });

  constructor() {
    super();
    this.segmentChanged('credito');
  }

  submit(): void {
    void this.avisoService.mostrar(
      'Nada foi enviado. Para mudar a forma de pagamento, escolha o contrato no Financeiro.',
    );
  }

  protected segmentChanged(metodo: string): void {
    this.metodo.set(metodo);
    this.form.patchValue({ metodo });
    for (const nome of ['credito', 'debito'] as const) {
      this.form.controls[nome][nome === metodo ? 'enable' : 'disable']();
    }
  }
}

function grupoDoCartao() {
  const campo = (regra: ValidatorFn) => new FormControl('', [Validators.required, regra]);
  return new FormGroup({
    numerocartao: campo(Validators.maxLength(16)),
    nome: campo(Validators.maxLength(115)),
    vencimento: campo(Validators.minLength(2)),
    codseguranca: campo(Validators.maxLength(3)),
  });
}
