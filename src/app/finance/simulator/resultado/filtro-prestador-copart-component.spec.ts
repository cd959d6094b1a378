import { TestBed } from '@angular/core/testing';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import { SimuladorCopartPrestadorStore } from './simulador-copart-prestador-store';
import { FiltroPrestadorCopartComponent } from './filtro-prestador-copart-component';

it('hides a provider at all its addresses, and no other', async () => {
  TestBed.configureTestingModule({
    providers: [{ provide: IonModalToken, useValue: { dismiss: vi.fn() } }],
  });
  const fixture = TestBed.createComponent(FiltroPrestadorCopartComponent);
  fixture.componentRef.setInput('prestadoresList', [
    { codPrestador: '1', codPrestadorTS: '1a', nomePrestador: 'AURORA' },
    { codPrestador: '2', codPrestadorTS: '2a', nomePrestador: 'BOA VISTA' },
    { codPrestador: '1', codPrestadorTS: '1b', nomePrestador: 'AURORA' },
  ]);
  await fixture.whenStable();
  const restam = async (nome: string) => {
    const linhas = [...(fixture.nativeElement as HTMLElement).querySelectorAll('label')];
    linhas
      .find(({ textContent }) => textContent.includes(nome))
      ?.querySelector('input')
      ?.click();
    await fixture.whenStable();
    return TestBed.inject(SimuladorCopartPrestadorStore).getSnapshot().parametrosBusca?.prestadores;
  };
  expect(await restam('Boa Vista')).toEqual(['1a', '1b']);
  expect(await restam('Boa Vista')).toEqual([]);
  expect(await restam('Aurora')).toEqual(['2a']);
});
