import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';

import { BemEstarApiService } from '../../shared/gateway/bem-estar-api-service';
import type { Midia } from '../../shared/gateway/modelos';
import { FotosService } from './fotos-service';

it.each<[string, (midia: Midia) => unknown]>([
  ['with its number', (midia) => ({ ...midia, id: 7 })],
  ['without a word', (midia) => midia],
  ['by a mere yes', () => true],
])(
  'sends a photo that was accepted %s no second time, and keeps it in view',
  async (_, responder) => {
    const alterarMidia = vi.fn((midia: Midia) => of({ data: responder(midia) }));
    TestBed.configureTestingModule({
      providers: [{ provide: BemEstarApiService, useValue: { alterarMidia } }],
    });
    const fotos = TestBed.inject(FotosService);
    fotos.midias.set([{ conteudo: 'Zm90bw==' }]);
    const atividade = { links: [], pontosGeoReferenciados: [], midias: [] };
    await fotos.guardar(atividade);
    expect(await fotos.guardar(atividade)).toMatchObject([{ conteudo: undefined }]);
    expect(fotos.midias()).toMatchObject([{ conteudo: 'Zm90bw==' }]);
    expect(alterarMidia).toHaveBeenCalledOnce();
  },
);
