import { Component } from '@angular/core';

import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { ErroAgendamentoComponent } from './erro-agendamento-component';

/** Like `app-espera`, with the texts of the booking pages. */
@Component({
  selector: 'app-espera-agendamento',
  imports: [CarregandoComponent, ErroAgendamentoComponent],
  template: `
    @if (falhou()) {
      <app-erro-agendamento
        [compacta]="compacta()"
        [erro]="recurso().error()"
        [tentando]="recurso().isLoading()"
        (tentar)="recurso().reload()"
      />
    } @else {
      <app-carregando [forma]="forma()" [quantidade]="quantidade()" />
    }
  `,
})
export class EsperaAgendamentoComponent extends EsperaComponent {}
