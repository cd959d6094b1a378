import { Component, inject, input, signal } from '@angular/core';

import { ehSeguradora } from '#core/config/environment';
import { valorDe } from '#core/http/consulta';
import { FalhaDaSelecao } from '#core/member/falha-da-selecao';
import { imagemDoTema } from '#core/text/imagem-do-tema';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { ParaQuemComponent } from '#ui/display/para-quem/para-quem-component';
import { TextoRicoComponent } from '#ui/display/texto-rico/texto-rico-component';
import { FolhaDaPaginaComponent } from '#ui/overlays/folha-da-pagina/folha-da-pagina-component';
import { EntradaDoPrograma } from './entrada-do-programa';

/**
 * Shown in a page of the programme until the checks in `EntradaDoPrograma` have passed. Also holds the sheets
 * of the term.
 */
@Component({
  selector: 'app-termo-do-programa',
  imports: [
    AvisoDeFalhaComponent,
    EsperaComponent,
    FolhaDaPaginaComponent,
    ParaQuemComponent,
    TextoRicoComponent,
    VazioComponent,
  ],
  templateUrl: './termo-do-programa-component.html',
  styles: ':host > app-espera { margin-top: var(--space-6) }',
  host: { style: 'display: contents' },
})
export class TermoDoProgramaComponent {
  /** In the insurers' apps nobody can be selected, so the member counts as having no plan. */
  protected readonly semPlano = ehSeguradora() ? signal(true) : inject(FalhaDaSelecao).semPlano;

  readonly entrada = input.required<EntradaDoPrograma>();

  protected readonly valorDe = valorDe;
  protected readonly imagemDoTermo = imagemDoTema('produtos/relatorio-ok');
  protected readonly imagemDeAtencao = imagemDoTema('produtos/exclamacao-documento');
}
