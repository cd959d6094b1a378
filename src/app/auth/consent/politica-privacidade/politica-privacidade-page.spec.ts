/*
 * Builds the page with a policy that is there at once, and checks what the tenant's settings lead
 * to: the text, the notice that there is none, or the external page. Spies stand in for the link
 * and navigation services, so leaving the page shows up as calls. Each row gives the policy, the
 * words expected on screen and whether the member is taken outside.
 */
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';

import { LinkExternoService } from '#core/cms/link-externo-service';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { type PoliticaPrivacidade, PrivacidadeService } from '../privacidade-service';
import { PoliticaPrivacidadePage } from './politica-privacidade-page';

const externa = 'https://exemplo.com.br/politica';
const texto = { templateHtml: 'Nossa política', linkPoliticaPrivacidade: externa };

// With `usaTemplateCustomizado` false, type 3 is ignored and the text appears; with it true and no
// type, the text stays hidden although it is filled in.
it.each<[PoliticaPrivacidade, string, boolean?]>([
  [{ ...texto, usaTemplateCustomizado: true, tipoPoliticaPrivacidade: 2 }, 'Nossa política'],
  [{ ...texto, usaTemplateCustomizado: false, tipoPoliticaPrivacidade: 3 }, 'Nossa política'],
  [{ ...texto, usaTemplateCustomizado: true }, 'não está disponível'],
  [{ usaTemplateCustomizado: false, templateHtml: null }, 'não está disponível'],
  [{ ...texto, usaTemplateCustomizado: true, tipoPoliticaPrivacidade: 3 }, '', true],
])('shows the text, or opens the page of the tenant: %j', async (politica, mostrado, fora) => {
  const abrirNavegadorInterno = vi.fn();
  const voltar = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      { provide: LinkExternoService, useValue: { abrirNavegadorInterno } },
      { provide: NavegacaoService, useValue: { voltar } },
      { provide: PrivacidadeService, useValue: { buscarPoliticaPrivacidade: () => of(politica) } },
    ],
  });
  const fixture = TestBed.createComponent(PoliticaPrivacidadePage);
  await fixture.whenStable();
  const conteudo = (fixture.nativeElement as HTMLElement).querySelector('ion-content');
  expect(conteudo?.textContent.trim()).toContain(mostrado);
  // The external row expects '', which any text contains, so this line is what proves that nothing
  // is shown.
  if (fora) expect(conteudo?.textContent).not.toMatch(/Nossa política|não está disponível/);
  expect(abrirNavegadorInterno.mock.calls).toEqual(fora ? [[externa]] : []);
  expect(voltar).toHaveBeenCalledTimes(fora ? 1 : 0);
});
