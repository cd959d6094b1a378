import { Service, inject } from '@angular/core';

import { LinkExternoService } from '#core/cms/link-externo-service';
import { ehFaculdade } from '#core/config/environment';
import { CONVITE_BEM_ESTAR } from '#core/member/notificacao-store';
import type { Notificacao } from '#core/models/notificacao';
import { type RotaDeDestino, temDestino } from '#core/navigation/ler-rota';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ConvitesService } from './convites-service';
import { LiberarAutorizacaoService } from './liberar-autorizacao-service';

type Acao = () => unknown;

/** Decides what a tap on a notification does. */
@Service()
export class DestinoDaNotificacaoService {
  private readonly convitesService = inject(ConvitesService);
  private readonly liberarAutorizacaoService = inject(LiberarAutorizacaoService);
  private readonly linkExternoService = inject(LinkExternoService);
  private readonly navegacaoService = inject(NavegacaoService);

  /** Invitations of the back end that are known by their number. */
  private readonly porNumero: Partial<Record<number, Acao>> = {
    3: () => this.convitesService.acessarAvaliacaoSaude(),
    4: this.avancar('/biometria-facial-seguros/onboarding'),
    5: this.avancar('/zad-iziro/onboarding'),
    8: () => this.convitesService.subAvaliacaoApp(),
  };

  /** The action for a tap; undefined if the notification only informs. */
  obter({ identificador, additionalData, function: propria }: Notificacao): Acao | undefined {
    const { perfil, rota, linkExterno, idNovidade } = additionalData;
    const numero = Number(identificador);
    if (numero === CONVITE_BEM_ESTAR) return this.avancar('/zad-iziro/home');

    // The route contains the number of an authorisation that waits for the member. Without a number it is
    // opened like other routes.
    const pedido =
      rota?.includes('/produtos/saude-seguradora-autorizacoes') && /=([^&]+)/.exec(rota)?.[1];
    if (pedido) return () => this.liberarAutorizacaoService.abrir(pedido);

    // Check this before the invitations: the numbers of the coach's messages have another meaning.
    if (perfil === 'bemEstar') return this.avancar(['/zad-iziro', 'coach', 'chat']);
    const convite = this.porNumero[numero];
    if (convite) return convite;
    if (linkExterno) return () => this.linkExternoService.abrirNavegadorExterno(linkExterno);
    if (idNovidade && String(idNovidade) !== '0') {
      const area = ehFaculdade() ? '/faculdadevestra' : '/orbel';
      return this.avancar([area, 'news-detail', idNovidade]);
    }
    // The route comes from outside the app, like that of a push message: pages that only the app itself may
    // open stay closed.
    return temDestino(rota) ? () => this.navegacaoService.avancar(rota, { deFora: true }) : propria;
  }

  private avancar(rota: RotaDeDestino): Acao {
    return () => this.navegacaoService.avancar(rota);
  }
}
