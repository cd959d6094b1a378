import { Service, inject } from '@angular/core';
import { Router } from '@angular/router';

import { dadosDe } from '#core/http/dados-da-resposta';
import type { Plataforma } from '#core/models/plataforma';
import { TipoPlataforma } from '#core/models/tipo-plataforma';
import { lerRota } from '#core/navigation/ler-rota';
import { NavegacaoService, caminhoDe } from '#core/navigation/navegacao-service';
import { PaginaPedida } from '#core/navigation/pagina-pedida';
import { ConfigStore } from '#core/settings/config-store';
import type { ConfiguracaoApp } from '#core/settings/configuracao';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { FimDeSessao } from '#core/storage/fim-de-sessao';

/** The tabs for a back end that names none. */
export const plataformasBasicas: readonly Plataforma[] = [
  {
    tipo: TipoPlataforma.Servicos,
    nome: 'Serviços Vestra',
    rota: ['/orbel', 'home'],
    icone: 'far fa-home',
    ordem: 1,
    ativo: true,
  },
  {
    tipo: TipoPlataforma.BemEstar,
    nome: 'Zad-Iziro',
    rota: ['/zad-iziro', 'home'],
    icone: 'icone2020-ic_bemestar',
    ordem: 2,
    ativo: true,
    label: '',
    exibirLabel: true,
  },
];

const HOMES = ['/orbel/home', '/faculdadevestra/home'];

/** The app's platform tabs, as the back end sets them for the member. */
@Service()
export class PlataformasService {
  private readonly configStore = inject(ConfigStore);
  private readonly configuracaoService = inject(ConfiguracaoService);
  private readonly fimDeSessao = inject(FimDeSessao);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly paginaPedida = inject(PaginaPedida);
  private readonly router = inject(Router);

  /** Stores the tabs. Gives true if the first of them is the app's own home. */
  async tratarConfiguracoesApp(): Promise<boolean> {
    try {
      const plataformas = await this.obterPlataformas();
      const homePrimeiro = this.navegarParaPrimeiraPlataforma(plataformas);
      this.configStore.setPlataformas(plataformas);
      return homePrimeiro;
    } catch (error) {
      console.error(error);
      // Tabs from an earlier start are better than the basic ones.
      if (!this.configStore.getSnapshot().plataformas?.length) {
        this.configStore.setState({ plataformas: [...plataformasBasicas] });
      }
      return false;
    }
  }

  async obterPlataformas(): Promise<Plataforma[]> {
    const data = await dadosDe(this.configuracaoService.getConfiguracaoApp());
    const plataformas = data?.plataformas?.length ? data.plataformas : plataformasBasicas;
    return plataformas.map(comRota);
  }

  private navegarParaPrimeiraPlataforma(plataformas: Plataforma[]): boolean {
    const [primeira] = plataformas
      .filter(({ ativo, rota }) => ativo && rota.length)
      .sort((a, b) => a.ordem - b.ordem);
    const comHomePropria: TipoPlataforma[] = [
      TipoPlataforma.Servicos,
      TipoPlataforma.FaculdadeVestra,
    ];
    if (!primeira || comHomePropria.includes(primeira.tipo)) return true;
    void this.abrirEmVezDaHome(primeira.rota);
    return false;
  }

  /**
   * Opens the first tab's page in place of the home. If the member is on any other page by now, after a push
   * message or a tap, they stay there.
   */
  private async abrirEmVezDaHome(rota: string[]): Promise<void> {
    const mesmaSessao = this.fimDeSessao.marcar();
    await this.paginaPedida.aoChegar();
    // The member has logged out in the meantime: leave the next member's home alone.
    if (!mesmaSessao()) return;
    const naHome = HOMES.includes(caminhoDe(this.router.url)) && !this.router.currentNavigation();
    if (naHome) await this.navegacaoService.abrirComoRaiz(rota);
  }
}

/**
 * The back end may send the route as text. A tab without a route is never shown, but it still says that the
 * member has the product line.
 */
function comRota(plataforma: NonNullable<ConfiguracaoApp['plataformas']>[number]): Plataforma {
  const enviada = plataforma.rota ?? '';
  if (!String(enviada).trim()) return { ...plataforma, rota: [] };
  const { rota, queryParams } = lerRota(enviada);
  const partes = [rota].flat().map(String);
  const query = new URLSearchParams(queryParams).toString();
  if (query) partes.push(`${partes.pop() ?? ''}?${query}`);
  return { ...plataforma, rota: partes };
}
