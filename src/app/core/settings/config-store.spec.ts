import { TestBed } from '@angular/core/testing';

import type { Plataforma } from '#core/models/plataforma';
import { FimDeSessao } from '#core/storage/fim-de-sessao';
import { ConfigStore } from './config-store';

describe('ConfigStore', () => {
  const plataformas = [{ tipo: 1, nome: 'Serviços' }] as Plataforma[];

  beforeEach(() => localStorage.clear());

  function reabrir(): ConfigStore {
    TestBed.resetTestingModule();
    return TestBed.inject(ConfigStore);
  }

  it('keeps what was written, and forgets the member when the session ends', () => {
    const store = reabrir();
    store.setState({ plataformas, tourTooltip: document.body });
    store.toogleViewValues();
    store.setConfigUsuario({ fotoPerfil: 'ana.jpg' });
    store.toogleViewValues(); // only in memory: lost after a restart

    const depois = reabrir();
    expect(depois.getSnapshot()).toEqual({
      tourTooltip: null,
      hideValues: true,
      configuracaoUsuario: { fotoPerfil: 'ana.jpg' },
      configuracaoAgendamento: null,
      plataformas,
    });

    TestBed.inject(FimDeSessao).encerrar();
    expect(depois.getSnapshot().configuracaoUsuario).toBeNull();
  });

  it('keeps the platform tabs for the next start, also when the configuration is cleared', () => {
    reabrir().setPlataformas(plataformas);
    const store = reabrir();
    store.setConfigUsuario({ fotoPerfil: 'ana.jpg' });
    store.clearConfig();

    expect(reabrir().getSnapshot()).toMatchObject({ configuracaoUsuario: null, plataformas });
  });

  it.each(['{"hideValues":tr', '[1]', '"texto"', 'null'])('starts with %s in storage', (texto) => {
    localStorage.setItem('CONFIG_STORE', texto);
    expect(Object.keys(reabrir().getSnapshot())).toHaveLength(4);
  });
});
