import { Component, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';

import { ContainerSheetComponent } from '../../overlays/container-sheet/container-sheet-component';

/** The button below a form for a new password, and the advice that it opens. */
@Component({
  selector: 'instrucao-senha',
  imports: [ContainerSheetComponent, IonButton],
  templateUrl: './instrucao-senha-component.html',
  host: { style: 'display: block' },
})
export class InstrucaoSenhaComponent {
  protected readonly aberto = signal(false);
  protected readonly dicas = [
    ['fal fa-lock', 'Crie uma senha só para este aplicativo, diferente das que você já usa.'],
    ['fal fa-user', 'Não use nomes, datas de nascimento, telefones ou documentos.'],
    ['fal fa-key', 'Junte palavras que só você juntaria, com números e símbolos no meio.'],
    ['fal fa-headset', 'Não conte a senha a ninguém. Nossos atendentes nunca pedem por ela.'],
    ['fal fa-shield-alt', 'Se achar que alguém descobriu a sua senha, troque-a logo.'],
  ];
}
