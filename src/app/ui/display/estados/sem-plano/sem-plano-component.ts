import { Component } from '@angular/core';

import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';

/** For members of a cooperative who have no plan there: doctors, and former customers. */
@Component({
  selector: 'app-sem-plano',
  imports: [VazioComponent],
  template: `
    <app-vazio
      titulo="Nenhum plano selecionado"
      texto="As informações aparecem aqui quando você tem um plano de saúde selecionado."
    />
  `,
  host: { style: 'display: block' },
})
export class SemPlanoComponent {}
