import { TestBed } from '@angular/core/testing';

import { FavoritosOdontoService } from './favoritos-odonto-service';
import type { PrestadorGuiaOdonto } from './guia-odonto-models';

it("keeps another tab's favourites, and turns what is seen in this one", () => {
  const ana = { cpfCnpj: '1' } as PrestadorGuiaOdonto;
  const rui = { cpfCnpj: '2' } as PrestadorGuiaOdonto;
  const outraAba = TestBed.inject(FavoritosOdontoService);
  outraAba.favoritos();
  TestBed.resetTestingModule();
  const aba = TestBed.inject(FavoritosOdontoService);
  aba.alternar(ana);
  aba.alternar(rui);

  outraAba.alternar(ana);
  expect(outraAba.favoritos().map(({ cpfCnpj }) => cpfCnpj)).toEqual(['2', '1']);
});
