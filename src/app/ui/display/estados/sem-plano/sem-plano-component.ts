import { Component } from '@angular/core';

import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';

/** Says that no plan is selected: a cooperative's doctors and former customers have none. */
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
