import { Service, inject } from '@angular/core';

import { RotaNoMapaService } from '#core/device/rota-no-mapa-service';
import { Endereco } from '#core/models/endereco';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { GuiaStore } from '../../lines/health/guia-store';
import type { PlanoCopart, PrestadorCopart } from './simulacao';

/** Opens a provider of a simulation in the medical guide or on a map. */
@Service()
export class PrestadorCopartService {
  private readonly guiaStore = inject(GuiaStore);
  private readonly modalService = inject(ModalService);
  private readonly navegacao = inject(NavegacaoService);
  private readonly rotaNoMapa = inject(RotaNoMapaService);

  abrirNoGuia(
    nomePrestador: string,
    { planoNome, planoCodigo = '', planoRede, numeroCarteirinha }: PlanoCopart,
    endereco: Endereco | null,
    distanciaMaxima: number,
  ): void {
    this.guiaStore.setState({
      tipoEstabelecimento: null,
      especialidadeProcedimento: null,
      qualificacao: null,
      plano: { planoNome, planoCodigo, planoRede, numeroCarteirinha },
      tipoBusca: 'prestador',
      parametrosBusca: {
        distanciaMaxima: endereco ? distanciaMaxima : 0,
        endereco,
        nomePrestador,
        emergencia: 'false',
        qualificacao: null,
        documentoPrestador: null,
      },
    });
    void this.navegacao.avancar('/guia-medico-seguros/resultado', {
      queryParams: { indLogado: 'S' },
      // The results of another search may still be open below. With another `buscaFeita` the app opens a new
      // page instead of going back to them.
      state: { buscaFeita: this.guiaStore.getSnapshot() },
    });
  }

  verNoMapa({ latitude, longitude, nomePrestador }: PrestadorCopart): void {
    const lembrar = {
      titulo: 'Lembrar sua escolha?',
      texto: 'Usar o mesmo aplicativo para abrir na próxima vez?',
    };
    this.rotaNoMapa
      .navegar([Number(latitude), Number(longitude)], { lugar: nomePrestador, lembrar })
      .catch(() =>
        this.modalService.showModalError('Não foi possível abrir um aplicativo de mapas.'),
      );
  }
}
