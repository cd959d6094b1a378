/*
 * Checks when a doctor may conclude a consultation, with a stub in place of the section service.
 * The last two cases matter most: a loaded list without the section means no, but a list that
 * couldn't be loaded means yes.
 */
import { TestBed } from '@angular/core/testing';

import { AreaSecaoService } from '#core/cms/area-secao-service';
import {
  FUNCIONALIDADE,
  TeleconsultaProfissionalService,
} from './teleconsulta-profissional-service';

/**
 * The configuration is a JSON string inside the section, so the flag has to be serialised.
 */
const secoes = (exibirBotaoDeConcluirTeleconsulta: boolean) => ({
  data: [
    {
      idFuncionalidade: FUNCIONALIDADE,
      configuracao: JSON.stringify({ exibirBotaoDeConcluirTeleconsulta }),
    },
  ],
});

it.each([
  ['when its section says so', secoes(true), true],
  ['not when its section says no', secoes(false), false],
  ['not without its section', { data: [] }, false],
  ['while the sections can not be read', null, true],
])('lets a doctor conclude %s', async (_, resposta, pode) => {
  TestBed.configureTestingModule({
    providers: [{ provide: AreaSecaoService, useValue: { obterSecoes: async () => resposta } }],
  });
  expect(await TestBed.inject(TeleconsultaProfissionalService).podeConcluir()).toBe(pode);
});
