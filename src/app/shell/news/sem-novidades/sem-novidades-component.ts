import { Component, inject } from '@angular/core';

import { environment } from '#core/config/environment';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { AbrirNovidadeService } from '../abrir-novidade-service';

/** There is no news yet. */
@Component({
  selector: 'app-sem-novidades',
  imports: [VazioComponent],
  template: `
    <app-vazio
      titulo="Sem novidades por aqui"
      [texto]="texto"
      [imagem]="exclamacaoNovidadeImgUrl"
    />
  `,
})
export class SemNovidadesComponent {
  protected readonly texto = `Em breve atualizaremos essa página com notícias sobre a ${environment.nomeTenant} que sejam relevantes para você`;
  protected readonly exclamacaoNovidadeImgUrl = `assets/img/exclamacao-novidade${sufixo()}.svg`;
}

function sufixo(): string {
  if (inject(AbrirNovidadeService).raiz() === '/faculdadevestra') return '-faculdade';
  return environment.theme === 'dezeviz' ? '-dezeviz' : '';
}
