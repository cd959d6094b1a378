/*
 * Joins the engine's catalogue of data sources with the member's connections and answers whether a
 * source is connected. The single reads and writes return streams for the caller to run.
 * `atualizarListaDeServicosEConexoes` runs two of those reads itself and puts the joined lists
 * into `GadgetsStore`, where `temConexaoValida` later looks them up. The connection checks all end
 * in `conexaoConectadaEValida`, so the rule for what counts as connected stands in one place.
 */
import { Service, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { environment } from '#core/config/environment';
import { ApiService, type Resposta } from '#core/http/api-service';
import { BemEstarApiService } from '../../shared/gateway/bem-estar-api-service';
import { exigirLeitura } from '../../shared/gateway/exigir-leitura';
import { StatusConexao } from '../../shared/gateway/modelos';
import type { Escrita, Leitura } from '../../shared/gateway/recursos-bem-estar';
import { type ConexaoGadget, GadgetsStore, type ServicoGadget } from './gadgets-store';

const CONEXAO = 'zad-iziro/servicos/conexao';
const ULTIMA_ATUALIZACAO = 'Configuracao/ultima-atualizacao-apple-healthkit';

/**
 * The key is encoded so that it stays one path segment: "a b/c" becomes "a%20b%2Fc.png". No slash
 * is put after the host, so `hostImagensGadgets` has to end with one.
 */
export function logoDoServico(chave: string): string {
  return `${environment.hostImagensGadgets}img-app/bemestar/gadgets/${encodeURIComponent(chave)}.png`;
}

/** Reads and changes the member's connections to trackers, watches and health apps. */
@Service()
export class GadgetsService {
  private readonly bemEstarApi = inject(BemEstarApiService);
  private readonly gadgetsStore = inject(GadgetsStore);
  private readonly api = inject(ApiService);

  getServicos(hideloading = 'true'): Leitura<ServicoGadget[] | null> {
    return this.bemEstarApi.getRecurso('zad-iziro/catalogo/servicos', '', null, { hideloading });
  }

  getConexao(hideloading = 'true'): Leitura<ConexaoGadget[] | null> {
    return this.bemEstarApi.getRecurso(CONEXAO, '#connections', null, { hideloading });
  }

  postConexao(conexao: ConexaoGadget, rel = '#connections'): Escrita<ConexaoGadget> {
    return this.bemEstarApi.postRecurso(conexao, CONEXAO, rel);
  }

  deleteConexao(conexao: ConexaoGadget): Escrita<boolean> {
    return this.bemEstarApi.deleteRecurso(conexao);
  }

  /** Answers with the URL of the page on which the member allows the connection. */
  getReiniciarConexao({ links }: Pick<ConexaoGadget, 'links'>): Leitura<string | null> {
    // The first link whose `rel` contains "initiate" wins, so a longer `rel` with that word in it
    // matches too.
    const inicio = links?.find(({ rel }) => rel?.includes('initiate'))?.href ?? '';
    const { tenant, urlBaseDeeplink } = environment;
    const urlCallback = urlBaseDeeplink + (tenant === 'singular' ? 'brantis' : tenant);
    return this.bemEstarApi.getRecurso(`${CONEXAO}/reiniciar`, inicio, { urlCallback });
  }

  servicoEstaConectado(servico?: ServicoGadget | null): boolean {
    return this.conexaoConectadaEValida(servico?.conexao);
  }

  conexaoConectadaEValida(conexao?: ConexaoGadget | null): boolean {
    // Both conditions must hold. A missing connection or a missing `valido` gives false, not
    // undefined.
    return !!conexao?.valido && conexao.status === StatusConexao.Conectado;
  }

  /** Whether any data source is connected, the phone's own health data included. */
  temConexaoValida(): boolean {
    const { conexoesApp = [], servicoApple } = this.gadgetsStore.getSnapshot();
    // The phone's connection is added by hand because it lives in `servicoApple`, outside
    // `conexoesApp`. That list is undefined until the first load, hence the empty default.
    return [...conexoesApp, servicoApple.conexao].some((conexao) =>
      this.conexaoConectadaEValida(conexao),
    );
  }

  getDataUltimaAtualizacaoAppleHealthkit(hideloading = 'true'): Resposta<string> {
    return this.api.ler(ULTIMA_ATUALIZACAO, { headers: { hideloading } });
  }

  postDataUltimaAtualizacaoAppleHealthkit(data: string, hideloading = 'true'): Resposta<string> {
    return this.api.enviar(ULTIMA_ATUALIZACAO, { data }, { headers: { hideloading } });
  }

  /** Loads the data sources and connections into the store, and says whether that worked. Never throws. */
  async atualizarListaDeServicosEConexoes(): Promise<boolean> {
    try {
      // An answer without data counts as an empty list, not as a failure.
      const conexoes = (await firstValueFrom(exigirLeitura(this.getConexao()))) ?? [];
      const membro = this.bemEstarApi.idUsuario;
      const catalogo = (await firstValueFrom(exigirLeitura(this.getServicos()))) ?? [];
      if (!membro || membro !== this.bemEstarApi.idUsuario) return false;
      // A connection whose service isn't in the catalogue stays in the list, with `nomeServico`
      // undefined, and still counts in `temConexaoValida`.
      const conexoesApp = conexoes.map((conexao) => ({
        ...conexao,
        nomeServico: catalogo.find(({ chave }) => chave === conexao.servico)?.nome,
      }));
      // The key joins a service to its connection, so entries without one are dropped. If two
      // connections name the same service, the first is taken.
      const servicos = catalogo
        .filter(({ chave }) => chave)
        .map((servico) => ({
          ...servico,
          parametros: servico.parametros ?? [],
          conexao: conexoesApp.find((conexao) => conexao.servico === servico.chave),
        }));
      // Both lists are written in one call after both reads, so a failed read leaves the earlier
      // lists in place.
      this.gadgetsStore.setState({ conexoesApp, servicos });
      return true;
    } catch {
      return false;
    }
  }
}
