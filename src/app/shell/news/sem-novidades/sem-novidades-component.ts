import { Component, inject } from '@angular/core';

import { environment } from '#core/config/environment';
import { imagemDoTema } from '#core/text/imagem-do-tema';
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
  protected readonly exclamacaoNovidadeImgUrl = imagem();
}

function imagem(): string {
  return inject(AbrirNovidadeService).raiz() === '/faculdadevestra'
    ? 'assets/img/exclamacao-novidade-faculdade.svg'
    : imagemDoTema('exclamacao-novidade');
}
