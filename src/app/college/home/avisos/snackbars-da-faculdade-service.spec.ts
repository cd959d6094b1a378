import { TestBed } from '@angular/core/testing';
import { BehaviorSubject, of } from 'rxjs';

import { AvaliacaoService } from '#core/cms/avaliacao-service';
import { AreasAppStoreService } from '#core/member/areas-app-store-service';
import { AreaInternaApp } from '#core/models/area-interna-app';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { SnackbarStore } from '#core/overlays/snackbar-store';
import { sessaoDeTeste } from '#test/sessao-de-teste';
import { ArmazenamentoService } from '#core/storage/armazenamento-service';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import { SeguroSaudeDoAlunoService } from './seguro-saude-do-aluno-service';
import { SnackbarsDaFaculdadeService } from './snackbars-da-faculdade-service';

function abrir() {
  const areas = new BehaviorSubject<number[] | undefined>(undefined);
  const guardado = new Map<string, unknown>();
  TestBed.configureTestingModule({
    providers: [
      SnackbarsDaFaculdadeService,
      sessaoDeTeste().provider,
      { provide: AreasAppStoreService, useValue: { select: () => areas } },
      { provide: ArmazenamentoService, useValue: guardado },
      {
        provide: AvaliacaoService,
        useValue: {
          getConfiguracaoAvaliacao: () => of({ data: { apresentarAvaliacaoHome: true } }),
        },
      },
      {
        provide: SeguroSaudeDoAlunoService,
        useValue: { cartaoBloqueado: () => true, semBiometria: () => true },
      },
      { provide: FolhaService, useValue: {} },
      { provide: NavegacaoService, useValue: {} },
    ],
  });
  const store = TestBed.inject(SnackbarStore);
  const avisos = () => store.getSnapshot().home?.map(({ id }) => id) ?? [];
  return { areas, avisos, store, service: TestBed.inject(SnackbarsDaFaculdadeService) };
}

it('asks for a rating until that was closed twice', async () => {
  const { avisos, service, store } = abrir();
  for (const esperados of [['avaliacaoApp'], ['avaliacaoApp'], []]) {
    await service.subAvaliacaoApp();
    expect(avisos()).toEqual(esperados);
    await service.onCloseSnackbar(store.snackbars.avaliacaoApp);
  }
});

it('has notices of the health plan only while the student holds it', async () => {
  const { areas, avisos } = abrir();
  areas.next([AreaInternaApp.SEGURO_SAUDE]);
  await vi.waitFor(() => expect(avisos()).toHaveLength(3));
  areas.next([]);
  await vi.waitFor(() => expect(avisos()).toEqual([]));
});
