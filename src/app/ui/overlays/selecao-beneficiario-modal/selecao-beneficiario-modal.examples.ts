import { Component } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { of } from 'rxjs';

import { SaudeSingularService } from '#core/member/saude-singular-service';
import type { Plano } from '#core/models/plano';
import { SelecionarPlanoComponent } from '#ui/controls/selecionar-plano/selecionar-plano-component';
import { SelecaoBeneficiarioModalComponent } from './selecao-beneficiario-modal-component';

const pessoas = [
  { nome: 'LUCIANA BARROS', titular: 'S', numeroCarteira: '08650002210984000', ativo: true },
  { nome: 'ENZO BARROS', titular: 'N', numeroCarteira: '08650002210984020', ativo: false },
] as const;

@Component({
  selector: 'selecao-beneficiario-modal-examples',
  imports: [SelecaoBeneficiarioModalComponent, SelecionarPlanoComponent],
  providers: [
    { provide: IonModalToken, useValue: { dismiss: () => undefined } },
    { provide: SaudeSingularService, useValue: { getBeneficiarios: () => of(pessoas) } },
  ],
  host: { class: 'ui-stack' },
  template: `
    <selecao-beneficiario-modal [state]="{ planos }" />
    <selecionar-plano [carteiras]="carteiras" />
  `,
  styles: `
    selecao-beneficiario-modal {
      display: flex;
      flex-direction: column;
      height: 720px;
    }
  `,
})
export default class SelecaoBeneficiarioModalExamples {
  protected readonly planos = ['VESTRA EMPRESA FLEX', 'VESTRA PLENO'].map((nome, i): Plano => ({
    nome,
    identificadorPlano: String(i),
    nomeContratante: 'EDITORA BOA PÁGINA',
    codigoRegistroAns: '479663180',
    ativo: i === 0,
  }));
  protected readonly carteiras = pessoas.map((pessoa) => ({
    ...pessoa,
    nomePlano: 'VESTRA PLENO',
    situacao: pessoa.ativo ? 'Ativo' : 'Suspenso',
  }));
}
