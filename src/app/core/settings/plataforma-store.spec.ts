import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';

import { environment } from '#core/config/environment';
import type { Plataforma } from '#core/models/plataforma';
import { TipoPlataforma } from '#core/models/tipo-plataforma';
import { ConfigStore } from './config-store';
import { PlataformaStore } from './plataforma-store';

describe('PlataformaStore', () => {
  it('follows the address, and emits only when the area changes', async () => {
    environment.theme = 'singular';
    const servicos = { tipo: TipoPlataforma.Servicos } as Plataforma;
    const faculdade = { tipo: TipoPlataforma.FaculdadeVestra } as Plataforma;
    TestBed.configureTestingModule({
      providers: [provideRouter([{ path: '**', children: [] }])],
    });
    const store = TestBed.inject(PlataformaStore);
    const estados: unknown[] = [];
    store.state.subscribe((estado) => estados.push(estado));

    const router = TestBed.inject(Router);
    await router.navigateByUrl('/orbel/home'); // the tabs aren't known yet
    TestBed.inject(ConfigStore).setState({ plataformas: [servicos, faculdade] });
    await router.navigateByUrl('/orbel/novidades');
    await router.navigateByUrl('/orbel/home');
    await router.navigateByUrl('/faculdadevestra/home');
    expect(store.is(TipoPlataforma.FaculdadeVestra)).toBe(true);
    await router.navigateByUrl('/login');

    expect(estados).toEqual([
      {},
      { theme: 'singular', plataforma: undefined },
      { theme: 'singular', plataforma: servicos },
      { theme: 'faculdadevestra', plataforma: faculdade },
      { theme: 'singular', plataforma: undefined },
    ]);
  });
});
