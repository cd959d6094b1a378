import { Component, signal } from '@angular/core';
import { of } from 'rxjs';

import { environment } from '#core/config/environment';
import { AuthService } from '#core/session/auth-service';
import { abasIniciais } from './abas';
import { AbasService } from './abas-service';
import { acoesDoCabecalho } from './acoes-do-cabecalho';
import { MainHeaderComponent } from './main-header-component';

const usuario = { cpf: '', nome: 'MARINA SOUZA' };

@Component({
  selector: 'main-header-examples',
  imports: [MainHeaderComponent],
  providers: [
    { provide: AbasService, useValue: { abas: signal(abasIniciais(environment.tenant)) } },
    { provide: AuthService, useValue: { currentUser: of({ usuario }) } },
  ],
  host: { class: 'ui-stack' },
  template: `
    <main-header [actions]="actions" [tipoPlataformaSelecionada]="8" (platformChange)="(0)" />
    <main-header titulo="Vozodiz Vestra" [actions]="actions" [contadorNotification]="120" />
  `,
})
export default class MainHeaderExamples {
  protected readonly actions = acoesDoCabecalho(
    () => undefined,
    () => undefined,
    () => undefined,
  );
}
