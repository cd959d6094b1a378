import { TestBed } from '@angular/core/testing';
import { NEVER } from 'rxjs';

import { GoogleMapsService } from '#core/device/google-maps-service';
import { SelecionarEnderecoGpsStoreService } from '#core/device/selecionar-endereco-gps-store-service';
import type { Endereco } from '#core/models/endereco';
import { TipoLocal } from '#core/models/tipo-local';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { LocalService } from '../../guides/cooperative/local-service';
import { SalvarLocalPage } from './salvar-local-page';

it.each(['Rua A', undefined])(
  'changes the address of a saved place (%s), and nothing else',
  async (antes) => {
    const salvar = vi.fn(() => NEVER);
    const novo: Endereco = { logradouro: 'Rua B', cidade: 'Recife', estado: 'PE', place_id: null };
    const buscarDetalhesEnderecoPorPlaceId = async (
      _: string,
      responder: (e: Endereco) => void,
    ) => {
      await new Promise((chegar) => setTimeout(chegar, 20));
      responder(novo);
    };
    TestBed.configureTestingModule({
      providers: [
        { provide: GoogleMapsService, useValue: { buscarDetalhesEnderecoPorPlaceId } },
        { provide: LocalService, useValue: { salvar } },
        { provide: NavegacaoService, useValue: {} },
      ],
    });
    const store = TestBed.inject(SelecionarEnderecoGpsStoreService);
    const escolher = (entrada: object) => store.setEndereco('localEnderecoSalvar', entrada);
    const casa = { id: 7, tipo: TipoLocal.Outros, nome: 'Academia', description: antes };

    escolher(casa);
    const fixture = TestBed.createComponent(SalvarLocalPage);
    await fixture.whenStable();
    escolher({ place_id: 'b', description: 'Rua B - Recife' });

    // The map provider has not sent the details of the address yet.
    fixture.componentInstance.onSubmit();
    fixture.componentInstance.onSubmit();
    const description = 'Rua B, Recife - PE';
    await vi.waitFor(() =>
      expect(salvar).toHaveBeenCalledExactlyOnceWith({ ...casa, ...novo, description }),
    );
  },
);
