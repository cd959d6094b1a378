/*
 * Lists fixed advice on passwords in a sheet, whose `fechar` event dismisses the modal around it.
 * The modal is injected, so the component has to be created inside one that provides the token.
 */
import { Component, inject } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import { FolhaComponent } from '#ui/overlays/folha/folha-component';

@Component({
  selector: 'dicas-senha',
  imports: [FolhaComponent],
  template: `
    <app-folha titulo="Dicas de segurança de senha" (fechar)="janela.dismiss()">
      <ul class="ui-list">
        @for (dica of dicas; track dica) {
          <li class="ui-row">
            <i aria-hidden="true" [class]="dica[0]"></i>
            <span class="ui-row-text">{{ dica[1] }}</span>
          </li>
        }
      </ul>
    </app-folha>
  `,
})
export class DicasSenhaComponent {
  protected readonly janela = inject(IonModalToken);
  /**
   * Each entry is a pair that the template reads by position: the icon's classes first, then the
   * sentence. Swapping them would put the sentence into the class attribute.
   */
  protected readonly dicas = [
    ['fal fa-lock', 'Crie uma senha só para este aplicativo, diferente das que você já usa.'],
    ['fal fa-user', 'Não use nomes, datas de nascimento, telefones ou documentos.'],
    ['fal fa-key', 'Junte palavras que só você juntaria, com números e símbolos no meio.'],
    ['fal fa-headset', 'Não conte a senha a ninguém. Nossos atendentes nunca pedem por ela.'],
    ['fal fa-shield-alt', 'Se achar que alguém descobriu a sua senha, troque-a logo.'],
  ];
}
