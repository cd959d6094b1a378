/*
 * Checks that the page for choosing the type of care tells a failed reading of its settings from a
 * reading that offers nothing. The first reading gives null, so the page must not claim that no
 * care is available. A tap on the retry button then reads the settings again and the consultation
 * in person appears.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { of } from 'rxjs';

import { AreaSecaoService } from '#core/cms/area-secao-service';
import { TipoFuncionalidade } from '#core/models/tipo-funcionalidade';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { sessaoDeTeste } from '#test/sessao-de-teste';
import { TipoTeleconsultaPage } from './tipo-teleconsulta-page';

it('says that there is no care only when that is known', async () => {
  const configuracao = JSON.stringify({ habilitarFluxoPresencial: true });
  const lidas = { data: [{ idFuncionalidade: TipoFuncionalidade.Teleconsulta, configuracao }] };
  // The fake service looks at this variable at each call, so assigning it later changes what the
  // next reading returns.
  let secoes: typeof lidas | null = null;
  TestBed.configureTestingModule({
    providers: [
      provideRouter([]),
      sessaoDeTeste().provider,
      { provide: AreaSecaoService, useValue: { obterSecoes: async () => secoes } },
      {
        provide: ConfiguracaoService,
        useValue: { getConfiguracaoAgendamento: () => of({ data: { ativoPresencial: true } }) },
      },
    ],
  });
  const fixture = TestBed.createComponent(TipoTeleconsultaPage);
  await fixture.whenStable();
  const tela = fixture.nativeElement as HTMLElement;
  expect(tela.textContent).not.toContain('Nenhum atendimento');

  secoes = lidas;
  // A missing button is skipped here without an error; the last expectation then fails instead.
  [...tela.querySelectorAll('button')]
    .find(({ textContent }) => textContent.includes('Tentar novamente'))
    ?.click();
  await fixture.whenStable();
  expect(tela.textContent).toContain('Em uma das nossas unidades');
});
