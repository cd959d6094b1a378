import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';

import { environment } from '../../../core/config/environment';
import { PlataformaStore } from '../../../core/config/plataforma-store';
import { TipoPlataforma } from '../../../core/models/tipo-plataforma';
import { VazioComponent } from '../../../ui/display/estados/vazio/vazio-component';

/** There is no news yet. */
@Component({
  selector: 'app-sem-novidades',
  imports: [VazioComponent],
  template: `
    <app-vazio
      titulo="Sem novidades por aqui"
      [texto]="texto"
      [imagem]="exclamacaoNovidadeImgUrl()"
    />
  `,
})
export class SemNovidadesComponent {
  private readonly plataforma = toSignal(inject(PlataformaStore).select('plataforma'));

  protected readonly texto = `Em breve atualizaremos essa página com notícias sobre a ${environment.nomeTenant} que sejam relevantes para você`;
  protected readonly exclamacaoNovidadeImgUrl = computed(() => {
    const naFaculdade = this.plataforma()?.tipo === TipoPlataforma.FaculdadeVestra;
    const sufixo = naFaculdade ? '-faculdade' : environment.theme === 'dezeviz' ? '-dezeviz' : '';
    return `assets/img/exclamacao-novidade${sufixo}.svg`;
  });
}
