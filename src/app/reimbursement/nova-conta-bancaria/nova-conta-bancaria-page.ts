import { Component, inject } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { ContaBancariaService } from '#core/cms/conta-bancaria-service';
import { NovaContaBancariaStore } from '#core/member/nova-conta-bancaria-store';
import type { ContaBancaria } from '#core/models/conta-bancaria';
import { TipoContaBancaria } from '#core/models/tipo-conta-bancaria';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { formatarCpf } from '#core/text/cpf';
import { digitos } from '#core/text/digitos';
import { imagemDoTema } from '#core/text/imagem-do-tema';
import { BaseFormPage } from '#ui/controls/base-form-page/base-form-page';
import { CamposDaContaComponent } from '#ui/controls/form-dados-bancarios/campos-da-conta-component';
import {
  type GrupoDaConta,
  controlesDaConta,
  mesmaConta,
  nomeDoTipoDeConta,
} from '#ui/controls/form-dados-bancarios/dados-bancarios';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { FichaComponent, type LinhaDaFicha } from '#ui/display/ficha/ficha-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';

/** One more account of a payee, for the bank account form that opened this page. */
@Component({
  selector: 'app-nova-conta-bancaria',
  imports: [
    CamposDaContaComponent,
    FichaComponent,
    GenericHeaderComponent,
    IonButton,
    IonContent,
    IonFooter,
    VazioComponent,
  ],
  template: `
    <generic-header type="transparent" title="Nova conta" hasBack [formulario]="form" />
    <ion-content>
      @if (pedido.titular) {
        <h2>Favorecido bancário</h2>
        <app-ficha [linhas]="favorecido" />
        <app-campos-da-conta
          rotuloDaAgencia="Agência (sem dígito)"
          semDigitoDaAgencia
          podeSalvar
          [grupo]="form"
          [bancos]="pedido.bancos"
        />
      } @else {
        <app-vazio
          titulo="Nenhuma solicitação em andamento"
          texto="Você informa a conta ao preencher o seu pedido."
        />
      }
    </ion-content>
    @if (pedido.titular) {
      <ion-footer>
        <div class="ui-actions is-row">
          <ion-button fill="outline" (click)="reset()">Limpar</ion-button>
          <ion-button (click)="onSubmit()">Avançar</ion-button>
        </div>
      </ion-footer>
    }
  `,
})
export class NovaContaBancariaPage extends BaseFormPage {
  private readonly contaBancariaService = inject(ContaBancariaService);
  private readonly modalService = inject(ModalService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly store = inject(NovaContaBancariaStore);

  readonly form: GrupoDaConta = new FormGroup(controlesDaConta());

  protected readonly pedido = this.store.getSnapshot();
  protected readonly favorecido: LinhaDaFicha[] = [
    ['Nome', this.pedido.titular?.nome],
    ['CPF', formatarCpf(this.pedido.titular?.cpf)],
    ['Tipo de conta', nomeDoTipoDeConta(this.pedido.tipoContaBancaria)],
  ];

  private entregue = false;

  constructor() {
    super();
    // Members don't fill these in: code and name come with the chosen bank, and the account type from the form
    // that opened this page.
    for (const nome of ['codigoBanco', 'nomeBanco', 'tipoContaBancaria'])
      this.form.get(nome)?.disable();
  }

  submit(): void {
    if (this.entregue) return;
    const conta = this.montarConta();
    const iguais = this.contaBancariaService.getContasBancarias({
      titulares: [conta.cpfTitular],
      tiposContaBancaria: [conta.tipoContaBancaria],
    });
    if (iguais.some((outra) => mesmaConta(outra, conta))) {
      this.avisarDuplicada();
      return;
    }
    this.entregue = true;
    this.store.setProp(
      'contaBancaria',
      conta.salvarContaBancaria ? this.contaBancariaService.postContaBancaria(conta) : conta,
    );
    this.form.markAsPristine();
    void this.navegacaoService.voltar();
  }

  private montarConta(): ContaBancaria {
    const { banco, numeroAgencia, numeroConta, digitoConta, salvarContaBancaria } = this.form.value;
    return {
      cpfTitular: digitos(this.pedido.titular?.cpf),
      nomeTitular: this.pedido.titular?.nome ?? '',
      codigoBanco: banco?.codigo ?? '',
      nomeBanco: banco?.nome ?? '',
      numeroAgencia: numeroAgencia ?? '',
      numeroConta: numeroConta ?? '',
      digitoConta: digitoConta ?? '',
      tipoContaBancaria: this.pedido.tipoContaBancaria as TipoContaBancaria,
      salvarContaBancaria: !!salvarContaBancaria,
    };
  }

  private avisarDuplicada(): void {
    void this.modalService.presentModal(
      {
        title: 'Conta duplicada',
        description: 'A conta já está salva neste dispositivo.',
        imagerUrl: imagemDoTema('exclamacao-circle'),
      },
      'alert',
      false,
    );
  }
}
