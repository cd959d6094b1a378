import { TestBed } from '@angular/core/testing';
import { of, throwError } from 'rxjs';

import { AvaliacaoService } from '#core/cms/avaliacao-service';
import { LinkExternoService } from '#core/cms/link-externo-service';
import { SnackbarStore } from '#core/overlays/snackbar-store';
import { sessaoDeTeste } from '#test/sessao-de-teste';
import { ArmazenamentoService } from '#core/storage/armazenamento-service';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import { AvaliacaoSaudeService } from '../../../lines/health/avaliacao-saude-service';
import { ConvitesService } from './convites-service';

const abrirNavegadorExterno = vi.fn();
const getLink = vi.fn();
const abrir = vi.fn().mockResolvedValue({ enviada: true });

function preparar(recusas: number | null = null) {
  TestBed.configureTestingModule({
    providers: [
      sessaoDeTeste().provider,
      { provide: ArmazenamentoService, useValue: { get: () => Promise.resolve(recusas) } },
      {
        provide: AvaliacaoSaudeService,
        useValue: { getLinkAvaliacao121Labs: getLink, comecar: vi.fn() },
      },
      {
        provide: AvaliacaoService,
        useValue: {
          getConfiguracaoAvaliacao: () => of({ data: { apresentarAvaliacaoHome: true } }),
        },
      },
      { provide: FolhaService, useValue: { abrir } },
      { provide: LinkExternoService, useValue: { abrirNavegadorExterno } },
    ],
  });
  const snackbarStore = TestBed.inject(SnackbarStore);
  const { avaliacaoSaude, avaliacaoApp } = snackbarStore.snackbars;
  snackbarStore.setSnackbar('home', [avaliacaoApp]);
  return {
    service: TestBed.inject(ConvitesService),
    avaliacaoSaude,
    avisos: () => snackbarStore.getSnapshot().home?.map(({ id }) => id),
  };
}

it('invites to the health assessment until it is finished', async () => {
  const { service, avisos, avaliacaoSaude } = preparar();
  getLink.mockReturnValue(of({ data: { chatbot_complete: false, data: 'https://a.b' } }));
  await service.subAvaliacaoSaude();
  expect(avisos()).toContain('avaliacaoSaude');
  avaliacaoSaude.action.fn?.();
  expect(abrirNavegadorExterno).toHaveBeenCalledWith('https://a.b');

  getLink.mockReturnValue(throwError(() => new Error('500')));
  await service.subAvaliacaoSaude();
  expect(avisos()).not.toContain('avaliacaoSaude');
});

it.each([
  [1, 1],
  [2, 0],
])('asks for a rating after %i refusals: %i times', async (recusas, vezes) => {
  abrir.mockClear();
  const { service, avisos } = preparar(recusas);
  await service.subAvaliacaoApp();
  expect(abrir).toHaveBeenCalledTimes(vezes);
  expect(avisos()).toEqual([]);
});
