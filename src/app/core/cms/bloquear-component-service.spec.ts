import { TestBed } from '@angular/core/testing';

import type { ModalProps } from '#core/models/modal-props';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { AreaSecaoService } from './area-secao-service';
import { BloquearComponentService } from './bloquear-component-service';

describe('BloquearComponentService', () => {
  const obterSecaoBloquearComponente = vi.fn();
  const presentModal = vi.fn<(props: ModalProps) => void>();
  const abrirComoRaiz = vi.fn();
  let service: BloquearComponentService;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        { provide: AreaSecaoService, useValue: { obterSecaoBloquearComponente } },
        { provide: ModalService, useValue: { presentModal } },
        { provide: NavegacaoService, useValue: { abrirComoRaiz } },
      ],
    });
    service = TestBed.inject(BloquearComponentService);
  });

  it('finds the feature among what the card may use, and fails when that is unknown', async () => {
    obterSecaoBloquearComponente.mockResolvedValue({ data: [{ nome: 'x', idFuncionalidade: 5 }] });
    expect(await service.validarAcesso('1', 5)).toMatchObject({ nome: 'x' });
    expect(await service.validarAcesso('1', 6)).toBeUndefined();

    obterSecaoBloquearComponente.mockResolvedValue({ data: null, hasNotifications: true });
    await expect(service.validarAcesso('1', 5)).rejects.toThrow();
  });

  it('leads home from the refusal', async () => {
    await service.openModalError();
    presentModal.mock.lastCall?.[0].actions?.[0].callback?.();
    expect(abrirComoRaiz).toHaveBeenCalledWith('/orbel/home');
  });
});
