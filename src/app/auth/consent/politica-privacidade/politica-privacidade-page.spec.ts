import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';

import { LinkExternoService } from '../../../core/cms/link-externo-service';
import { NavegacaoService } from '../../../core/navigation/navegacao-service';
import { type PoliticaPrivacidade, PrivacidadeService } from '../privacidade-service';
import { PoliticaPrivacidadePage } from './politica-privacidade-page';

const externa = 'https://exemplo.com.br/politica';
const texto = { templateHtml: 'Nossa política', linkPoliticaPrivacidade: externa };

it.each<[PoliticaPrivacidade, boolean]>([
  [{ ...texto, usaTemplateCustomizado: true, tipoPoliticaPrivacidade: 2 }, false],
  [{ ...texto, usaTemplateCustomizado: false, tipoPoliticaPrivacidade: 3 }, false],
  [{ ...texto, usaTemplateCustomizado: true, tipoPoliticaPrivacidade: 3 }, true],
])('shows the text, or opens the page of the tenant and leaves: %j', async (politica, fora) => {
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
  expect(fixture.nativeElement.textContent.includes('Nossa política')).toBe(!fora);
  expect(abrirNavegadorInterno.mock.calls).toEqual(fora ? [[externa]] : []);
  expect(voltar).toHaveBeenCalledTimes(fora ? 1 : 0);
});
