import { Service, inject } from '@angular/core';
import { type Observable, defer, firstValueFrom, map, switchMap, tap, timeout } from 'rxjs';

import { caminhos } from '#core/config/caminhos';
import { ehFaculdade, ehSeguradora, environment } from '#core/config/environment';
import type { ApiResponse } from '#core/http/api-response';
import { ApiService, type Resposta, chaveDe, segmentos } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';
import { CacheService } from '#core/http/cache-service';
import { dadosSeHouver, seTiver, soDados } from '#core/http/dados-da-resposta';
import { aceitarComAviso } from '#core/http/desfecho';
import { peloApp } from '#core/http/interceptor';
import { NetworkAvaliableService } from '#core/http/network-avaliable-service';
import type { AreaInternaApp } from '#core/models/area-interna-app';
import type { ConfiguracaoAgendamento } from '#core/models/configuracao-agendamento';
import type { ConfiguracaoUsuario } from '#core/models/configuracao-usuario';
import { aoEncerrarSessao } from '#core/storage/fim-de-sessao';
import { gravarLocal, lerLocal } from '#core/storage/local-json';
import { digitosCpf } from '#core/text/cpf';
import type {
  Avatar,
  ConfiguracaoApp,
  ConfiguracaoAutenticacao,
  ConfiguracaoChaveValor,
  ControleVersaoApp,
  DadosPerfil,
  EnderecoCobranca,
  FiltroConfiguracao,
  LinhasDeProduto,
  ProdutosDadosCadastrais,
  VersaoApp,
} from './configuracao';

/** The key of the log-in's settings, which stay on the phone when a member logs out. */
export const CONFIGURACAO_DO_LOGIN = 'configuracaoDoLogin';

const CINCO_MINUTOS = 300;
const UM_DIA = 86_400;
/** In ms. A member who goes back shouldn't have to wait for a slow network. */
const PRAZO_DA_VOLTA = 1500;

const rotas: Record<string, string> = {
  saude: '/produtos/saude-seguradora',
  odonto: '/produtos/odonto',
  vida: '/produtos/vida',
  ramoselementares: '/produtos/ramos-elementares',
  previdencia: '/produtos/previdencia',
  dadoscontato: '/orbel/dados-cadastrais',
};

/** The back end's settings for the app as a whole, and the member's own settings. */
@Service()
export class ConfiguracaoService {
  private readonly api = inject(ApiService);
  private readonly cache = inject(CacheService);
  private readonly networkAvaliableService = inject(NetworkAvaliableService);

  /** The steps that follow a log-in have run for this session. */
  navegacaoIniciada = false;

  constructor() {
    aoEncerrarSessao(() => (this.navegacaoIniciada = false));
  }

  /** The app reads this by itself at each log-in: so no loading sign and no error window covers the page. */
  getConfiguracaoApp(): Resposta<ConfiguracaoApp> {
    const caminho = 'Configuracao/configuracao-app';
    const { emSilencio } = this.api;
    return environment.production || environment.tenant === 'dezeviz'
      ? emSilencio.lerDoCache(caminho, { segundos: CINCO_MINUTOS })
      : emSilencio.ler(caminho);
  }

  /** All switches of the tenant, or only the one with the given key. */
  obterConfiguracaoApp(
    hideHeaders = true,
    filtro: FiltroConfiguracao = {},
  ): Resposta<ConfiguracaoChaveValor[]> {
    const headers = semAvisos(hideHeaders || ehSeguradora(), hideHeaders || ehSeguradora());
    return this.api.lerDoCache(caminhoDasChaves(filtro), { headers, segundos: UM_DIA });
  }

  /** Whether a switch is on. The answer may hold other switches too. */
  chaveLigada(chave: string, hideHeaders = true): Observable<boolean> {
    const { idTenant } = environment;
    return dadosSeHouver(this.obterConfiguracaoApp(hideHeaders, { idTenant, chave })).pipe(
      map((chaves) => chaves?.find((uma) => uma.chave === chave)?.valor === 'true'),
    );
  }

  /** Whether the phone has a valid copy of the switches. If so, the next read sends no request. */
  temCopiaDasChaves(filtro: FiltroConfiguracao = {}): Promise<boolean> {
    return this.cache.serves(chaveDe(caminhoDasChaves(filtro)));
  }

  /** The next read of the switches asks the back end, instead of using the stored copy of up to a day ago. */
  renovarConfiguracaoApp(filtro: FiltroConfiguracao = {}): Promise<void> {
    return this.cache.renew(chaveDe(caminhoDasChaves(filtro)));
  }

  /**
   * The key for the maps. While the phone is online, the back end is asked each time. The app also asks by
   * itself some seconds after each start, when the member may be typing: so without a loading sign.
   */
  getConfiguracaoMaps(): Observable<ApiResponse<string>> {
    const caminho = 'Configuracao/configuracao-google-maps';
    const { basic, tenant } = environment;
    const headers = { Authorization: `Basic ${basic}`, tenant };
    return defer(async () => {
      if (this.networkAvaliableService.checarSeOnline()) await this.cache.renew(chaveDe(caminho));
    }).pipe(
      switchMap(() =>
        this.api.emSilencio.lerDoCache<string>(caminho, { headers, segundos: CINCO_MINUTOS }),
      ),
    );
  }

  /** The page that shows a product line. It is the home if the line has a tab of its own there. */
  async atualizarRota(ramo: string): Promise<string | undefined> {
    if (!ramo) return undefined;
    // Cooperatives only have the page of the dental line, and the college has none.
    if (!ehSeguradora() && (ramo !== 'odonto' || ehFaculdade())) return '/orbel/home';
    try {
      const { data } = await firstValueFrom(this.getVerificarAbas().pipe(timeout(PRAZO_DA_VOLTA)));
      const temAba = data?.[ramo as keyof LinhasDeProduto];
      if (temAba || (ramo === 'ramoselementares' && data?.residencial)) return '/orbel/home';
    } catch (error) {
      console.error('Erro ao verificar abas:', error);
      return '/orbel/home';
    }
    return rotas[ramo] ?? rotas['saude'];
  }

  getVerificarAbas(): Resposta<LinhasDeProduto> {
    return this.api.emSilencio.ler(caminhos.abas);
  }

  getVerificarAbasMultiplasSecoes(): Resposta<LinhasDeProduto> {
    return this.api.emSilencio.ler(caminhos.abasMultiplasSecoes);
  }

  obterSegmentosExibidosTelaProdutos(): Resposta<LinhasDeProduto> {
    return this.api.emSilencio.ler(caminhos.segmentosProdutos);
  }

  obterSegmentoBoasVindas(): Resposta<unknown> {
    return this.api.emSilencio.ler(caminhos.segmentoBoasVindas);
  }

  /** An answer without settings is a failure: each page knows its own defaults. */
  getConfiguracaoAutenticacaoApp(): Observable<ApiResponse<ConfiguracaoAutenticacao>> {
    return this.api.emSilencio
      .ler<ConfiguracaoAutenticacao>(caminhos.configuracaoAutenticacao)
      .pipe(
        soDados,
        map((dados) => {
          // The app compares the kinds of log-in with numbers, and sends them as numbers.
          const formaLogins = (dados.formaLogins ?? []).map(({ tipo, descricao }) => ({
            tipo: Number(tipo),
            descricao,
          }));
          return { data: { ...dados, formaLogins } };
        }),
        tap(({ data }) => void gravarLocal(CONFIGURACAO_DO_LOGIN, data)),
      );
  }

  /**
   * The log-in's settings as they were the last time. With these, a page need not change when the new ones
   * arrive, while the member is using it.
   */
  lerUltimaConfiguracaoAutenticacao(): ConfiguracaoAutenticacao | null {
    return lerLocal(CONFIGURACAO_DO_LOGIN);
  }

  getConfiguracaoAgendamento(): Resposta<ConfiguracaoAgendamento> {
    return this.api.emSilencio.ler(caminhos.configuracaoAgendamento);
  }

  /** `timer` is how many seconds a log-in stays valid. */
  getTempoSessao(idTenant: number): Resposta<{ timer: number }> {
    return this.api.emSilencio.ler(`${caminhos.tempoSessao}?idTenant=${idTenant}`);
  }

  /** The server's time, in seconds since 1970. */
  getTimestamp(): Observable<number> {
    return this.api.emSilencio.ler<number>(caminhos.timestamp).pipe(map(({ data }) => data));
  }

  /** `timer` is how many minutes a card may be shown without network. */
  getTimerCacheCartaoOff(idTenant: number): Resposta<{ timer: number }> {
    return this.api.emSilencio.ler(`${caminhos.tempoCacheCartao}?idTenant=${idTenant}`);
  }

  obterControleVersaoApp(versaoAtual: number): Resposta<ControleVersaoApp> {
    const { idTenant, tenant } = environment;
    return this.obterVersaoApp({ idTenant, codigo: tenant, versaoAtual });
  }

  obterVersaoApp(versao: VersaoApp): Resposta<ControleVersaoApp> {
    const { idTenant, codigo, versaoAtual } = versao;
    return this.api.emSilencio.ler(
      `${caminhos.controleVersao}?idTenant=${idTenant}&codigo=${codigo}&versaoAtual=${versaoAtual}`,
    );
  }

  getConfiguracaoUsuario(): Resposta<ConfiguracaoUsuario> {
    return this.api.emSilencio.ler(caminhos.configuracaoUsuario);
  }

  /**
   * Without the loading sign and the error window: the pages report the outcome themselves, and the member can
   * change the next setting at once.
   */
  putConfiguracaoUsuario(configuracao: ConfiguracaoUsuario): Resposta<ConfiguracaoUsuario> {
    return this.api.emSilencio
      .mudar<ConfiguracaoUsuario>(caminhos.configuracaoUsuario, configuracao)
      .pipe(aceitarComAviso((dados) => Object.keys(dados).length));
  }

  createConfiguracao(idUsuario: number | string): Resposta<ConfiguracaoUsuario> {
    return this.api.emSilencio.enviar(caminhos.configuracaoUsuario, { idUsuario });
  }

  putDadosPerfil(
    dados: DadosPerfil,
    hideError = false,
    hideLoading = false,
  ): Resposta<{ mensagem: string }> {
    const telefone = dados.telefone?.replace(/[.()\s-]/g, '');
    const body = {
      ...dados,
      cpf: digitosCpf(dados.cpf),
      ...(telefone !== undefined && { telefone }),
    };
    return this.api
      .enviar<{ mensagem: string } | null>('Configuracao/alterar-dados-cadastrais-perfil', body, {
        headers: semAvisos(hideLoading, hideError),
      })
      .pipe(
        // An answer without envelope whose only field is `mensagem` has been read as an envelope: put the
        // message back into `data`.
        map((resposta) => {
          const { data, hasNotifications, mensagem } = resposta;
          const sozinha = !data && hasNotifications === undefined && mensagem;
          return sozinha ? { data: { mensagem } } : resposta;
        }),
      );
  }

  /** The numbers of the health cards, the dental cards and the life proposals, each joined by ",". */
  getDadosCadastrais(
    saude: string | null,
    odonto: string | null,
    vida: string | null,
    residencial: boolean,
    hideError = false,
  ): Observable<ApiResponse<Record<keyof LinhasDeProduto, unknown>>> {
    return this.api.consultar(
      caminhos.dadosCadastrais,
      { saude, odonto, vida, residencial },
      { headers: semAvisos(false, hideError) },
    );
  }

  obterProdutosDadosCadastrais(
    areas: AreaInternaApp[],
    dataNascimento: string,
    todos: boolean,
  ): Resposta<ProdutosDadosCadastrais> {
    return this.api.consultar(caminhos.produtosDadosCadastrais, { areas, dataNascimento, todos });
  }

  getEnderecoCobranca(hideError?: 'true'): Resposta<EnderecoCobranca> {
    return this.api.ler(caminhos.enderecoCobranca, {
      headers: semAvisos(false, hideError === 'true'),
    });
  }

  /** The answer may bring a notice, the street address or nothing. */
  putDadosEndereco(endereco: EnderecoCobranca): Resposta<unknown> {
    return this.api.mudar(caminhos.enderecoCobranca, endereco);
  }

  /** The product that the member can renew at the digital broker. */
  getRenovacaoCorretora(): Resposta<{ produto: string }> {
    return this.api.emSilencio
      .ler<{ produto: string } | null>(caminhos.renovacaoCorretora)
      .pipe(map(seTiver('produto')));
  }

  /**
   * The URL of the broker's page for the renewal. "webview=true" tells that page that it is shown inside the
   * app.
   */
  getTokenCorretora(produto: string): Resposta<string> {
    return this.api.emSilencio
      .ler<string | null>(`${caminhos.renovacaoCorretora}/${segmentos(produto)}`)
      .pipe(
        map((resposta) => {
          const { data: url } = resposta;
          if (!url) return resposta;
          return { ...resposta, data: `${url}${url.includes('?') ? '&' : '?'}webview=true` };
        }),
      );
  }

  obterNotificacaoDacadoo(): Resposta<Record<string, string | undefined>> {
    return this.api.emSilencio.ler(caminhos.notificacaoBemEstar);
  }

  /** Reports that the member is opening the wellness area. */
  registrarUltimoAcesso(): Resposta<unknown> {
    return this.api.emSilencio.enviar(caminhos.acessoBemEstar, {}, { context: peloApp() });
  }

  /** The profile pictures of several people. `cpfs` are their CPFs, joined by "-". */
  getAvatares(cpfs: string): Observable<ApiResponse<Avatar[]>> {
    return this.api.emSilencio.ler(`${caminhos.avatares}?cpfs=${cpfs}`);
  }
}

function caminhoDasChaves({ idTenant, chave }: FiltroConfiguracao): string {
  const query = [idTenant && `idTenant=${idTenant}`, chave && `chave=${chave}`];
  return `Configuracao/configuracao-aplicativo-cms?${query.filter(Boolean).join('&')}`;
}
