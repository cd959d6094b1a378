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

/** Knows where a notification leads. */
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

  /** What a tap does; nothing for what only says something. */
  obter({ identificador, additionalData, function: propria }: Notificacao): Acao | undefined {
    const { perfil, rota, linkExterno, idNovidade } = additionalData;
    const numero = Number(identificador);
    if (numero === CONVITE_BEM_ESTAR) return this.avancar('/zad-iziro/home');

    // The number of an authorisation that waits for the member; without one the route is like others.
    const pedido =
      rota?.includes('/produtos/saude-seguradora-autorizacoes') && /=([^&]+)/.exec(rota)?.[1];
    if (pedido) return () => this.liberarAutorizacaoService.abrir(pedido);

    // Messages of the coach have numbers of their own.
    if (perfil === 'bemEstar') return this.avancar(['/zad-iziro', 'coach', 'chat']);
    const convite = this.porNumero[numero];
    if (convite) return convite;
    if (linkExterno) return () => this.linkExternoService.abrirNavegadorExterno(linkExterno);
    if (idNovidade && String(idNovidade) !== '0') {
      const area = ehFaculdade() ? '/faculdadevestra' : '/orbel';
      return this.avancar([area, 'news-detail', idNovidade]);
    }
    // Whoever writes it is a stranger, as with a message on the phone's screen.
    return temDestino(rota) ? () => this.navegacaoService.avancar(rota, { deFora: true }) : propria;
  }

  private avancar(rota: RotaDeDestino): Acao {
    return () => this.navegacaoService.avancar(rota);
  }
}
