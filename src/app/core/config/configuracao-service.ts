import { Service, inject } from '@angular/core';
import { type Observable, defer, firstValueFrom, map, switchMap, tap } from 'rxjs';

import type { ApiResponse } from '../http/api-response';
import { ApiService } from '../http/api-service';
import { CacheService } from '../http/cache-service';
import { semAvisos } from '../http/cabecalhos';
import { caminhos } from '../http/caminhos';
import { exigirDados } from '../http/dados-da-resposta';
import type { AreaInternaApp } from '../models/area-interna-app';
import type { ConfiguracaoAgendamento } from '../models/configuracao-agendamento';
import type { ConfiguracaoUsuario } from '../models/configuracao-usuario';
import { NetworkAvaliableService } from '../http/network-avaliable-service';
import { aoEncerrarSessao } from '../session/fim-de-sessao';
import { digitosCpf } from '../text/cpf';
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
import { ehSeguradora, environment } from './environment';

const CINCO_MINUTOS = 300;
const UM_DIA = 86_400;

const rotas: Record<string, string> = {
  saude: '/produtos/saude-seguradora',
  odonto: '/produtos/odonto',
  vida: '/produtos/vida',
  ramoselementares: '/produtos/ramos-elementares',
  previdencia: '/produtos/previdencia',
  dadoscontato: '/orbel/dados-cadastrais',
};

type Resposta<T> = Observable<ApiResponse<T>>;

/** What the back end decides about the app as a whole, and what it keeps of the member's settings. */
@Service()
export class ConfiguracaoService {
  private readonly api = inject(ApiService);
  private readonly cache = inject(CacheService);
  private readonly networkAvaliableService = inject(NetworkAvaliableService);

  /** What follows a log-in has run for this session. */
  navegacaoIniciada = false;

  constructor() {
    aoEncerrarSessao(() => (this.navegacaoIniciada = false));
  }

  getConfiguracaoApp(): Resposta<ConfiguracaoApp | null> {
    const url = this.url('Configuracao/configuracao-app');
    const request = this.api.ler<ConfiguracaoApp | null>(url, { headers: this.avisosDoTenant() });
    return environment.production || environment.tenant === 'dezeviz'
      ? this.cache.loadFromObservable(url, request, undefined, CINCO_MINUTOS)
      : request;
  }

  /** All switches of the tenant, or the one of the key. */
  obterConfiguracaoApp(
    hideHeaders = true,
    filtro: FiltroConfiguracao = {},
  ): Resposta<ConfiguracaoChaveValor[] | null> {
    const url = this.urlConfiguracaoApp(filtro);
    const headers = semAvisos(hideHeaders || ehSeguradora(), hideHeaders || ehSeguradora());
    return this.api.lerDoCache(url, { headers, segundos: UM_DIA });
  }

  /** Whoever reads the switches next asks the back end, not the copy of up to a day ago. */
  renovarConfiguracaoApp(filtro: FiltroConfiguracao = {}): Promise<void> {
    return this.cache.renew(this.urlConfiguracaoApp(filtro));
  }

  /** The key of the maps. It is asked again whenever there is a connection. */
  getConfiguracaoMaps(): Resposta<string> {
    const url = this.url('Configuracao/configuracao-google-maps');
    const { basic, tenant } = environment;
    const headers = { Authorization: `Basic ${basic}`, tenant, ...this.avisosDoTenant() };
    return defer(async () => {
      if (this.networkAvaliableService.checarSeOnline()) await this.cache.renew(url);
    }).pipe(
      switchMap(() => this.api.lerDoCache<string>(url, { headers, segundos: CINCO_MINUTOS })),
    );
  }

  /** The page that shows a product line; the home, when the line has a tab of its own there. */
  async atualizarRota(ramo: string): Promise<string | undefined> {
    if (!ramo) return undefined;
    try {
      const { data } = await firstValueFrom(this.getVerificarAbas());
      const temAba = data?.[ramo as keyof LinhasDeProduto];
      if (temAba || (ramo === 'ramoselementares' && data?.residencial)) return '/orbel/home';
    } catch (error) {
      console.error('Erro ao verificar abas:', error);
      return '/orbel/home';
    }
    return rotas[ramo] ?? rotas['saude'];
  }

  getVerificarAbas(): Resposta<LinhasDeProduto | null> {
    return this.ler(caminhos.abas);
  }

  getVerificarAbasMultiplasSecoes(): Resposta<LinhasDeProduto | null> {
    return this.ler(caminhos.abasMultiplasSecoes);
  }

  obterSegmentosExibidosTelaProdutos(): Resposta<LinhasDeProduto | null> {
    return this.ler(caminhos.segmentosProdutos);
  }

  obterSegmentoBoasVindas(): Resposta<unknown> {
    return this.ler(caminhos.segmentoBoasVindas);
  }

  /** An answer without them is a failure: each page knows what holds then. */
  getConfiguracaoAutenticacaoApp(): Resposta<ConfiguracaoAutenticacao> {
    return this.ler<ConfiguracaoAutenticacao>(caminhos.configuracaoAutenticacao).pipe(
      tap((resposta) => void exigirDados(resposta)),
    );
  }

  getConfiguracaoAgendamento(): Resposta<ConfiguracaoAgendamento | null> {
    return this.ler(caminhos.configuracaoAgendamento);
  }

  /** `timer` is how many seconds a log-in stays valid. */
  getTempoSessao(idTenant: number): Resposta<{ timer: number } | null> {
    return this.ler(`${caminhos.tempoSessao}?idTenant=${idTenant}`);
  }

  /** The server's time, in seconds since 1970. */
  getTimestamp(): Observable<number> {
    return this.ler<number>(caminhos.timestamp).pipe(map(({ data }) => data));
  }

  /** `timer` is how many minutes a card may be shown without network. */
  getTimerCacheCartaoOff(idTenant: number): Resposta<{ timer: number } | null> {
    return this.ler(`${caminhos.tempoCacheCartao}?idTenant=${idTenant}`);
  }

  obterControleVersaoApp(versaoAtual: number): Resposta<ControleVersaoApp | null> {
    const { idTenant, tenant } = environment;
    return this.obterVersaoApp({ idTenant, codigo: tenant, versaoAtual });
  }

  obterVersaoApp(versao: VersaoApp): Resposta<ControleVersaoApp | null> {
    const { idTenant, codigo, versaoAtual } = versao;
    return this.ler(
      `${caminhos.controleVersao}?idTenant=${idTenant}&codigo=${codigo}&versaoAtual=${versaoAtual}`,
    );
  }

  getConfiguracaoUsuario(): Resposta<ConfiguracaoUsuario | null> {
    return this.ler(caminhos.configuracaoUsuario);
  }

  /** Its pages say themselves what became of a change. */
  putConfiguracaoUsuario(configuracao: ConfiguracaoUsuario): Resposta<ConfiguracaoUsuario | null> {
    return this.api.mudar(this.url(caminhos.configuracaoUsuario), configuracao, {
      headers: semAvisos(false),
    });
  }

  createConfiguracao(idUsuario: number | string): Resposta<ConfiguracaoUsuario | null> {
    return this.api.enviar(
      this.url(caminhos.configuracaoUsuario),
      { idUsuario },
      { headers: semAvisos() },
    );
  }

  putDadosPerfil(
    dados: DadosPerfil,
    hideError = false,
    hideLoading = false,
  ): Resposta<{ mensagem: string } | null> {
    const telefone = dados.telefone?.replace(/[.()\s-]/g, '');
    const body = {
      ...dados,
      cpf: digitosCpf(dados.cpf),
      ...(telefone !== undefined && { telefone }),
    };
    return this.api.enviar(this.url('Configuracao/alterar-dados-cadastrais-perfil'), body, {
      headers: semAvisos(hideLoading, hideError),
    });
  }

  /** Health cards, dental cards and life proposals, each joined by ",". */
  getDadosCadastrais(
    saude: string | null,
    odonto: string | null,
    vida: string | null,
    residencial: boolean,
    hideError = false,
  ): Resposta<Record<keyof LinhasDeProduto, unknown>> {
    return this.api.enviar(
      this.url(caminhos.dadosCadastrais),
      { saude, odonto, vida, residencial },
      { headers: semAvisos(false, hideError) },
    );
  }

  obterProdutosDadosCadastrais(
    areas: AreaInternaApp[],
    dataNascimento: string,
    todos: boolean,
  ): Resposta<ProdutosDadosCadastrais> {
    return this.api.enviar(this.url(caminhos.produtosDadosCadastrais), {
      areas,
      dataNascimento,
      todos,
    });
  }

  getEnderecoCobranca(hideError?: 'true'): Resposta<EnderecoCobranca | null> {
    return this.ler(caminhos.enderecoCobranca, semAvisos(false, hideError === 'true'));
  }

  putDadosEndereco(endereco: EnderecoCobranca): Resposta<string | null> {
    return this.api.mudar(this.url(caminhos.enderecoCobranca), endereco);
  }

  /** What waits to be renewed at the digital broker. */
  getRenovacaoCorretora(): Resposta<{ produto: string } | null> {
    return this.ler(caminhos.renovacaoCorretora);
  }

  /** The address of the broker's page for the renewal. */
  getTokenCorretora(produto: string): Resposta<string> {
    return this.ler(`${caminhos.renovacaoCorretora}/${encodeURIComponent(produto)}`);
  }

  obterNotificacaoDacadoo(): Resposta<Record<string, string | undefined> | null> {
    return this.ler(caminhos.notificacaoBemEstar);
  }

  /** The member enters the wellness area now. */
  registrarUltimoAcesso(): Resposta<unknown> {
    return this.api.enviar(this.url(caminhos.acessoBemEstar), {}, { headers: semAvisos() });
  }

  /** Of the CPFs joined by "-". */
  getAvatares(cpfs: string): Resposta<Avatar[]> {
    return this.ler(`${caminhos.avatares}?cpfs=${cpfs}`);
  }

  private urlConfiguracaoApp({ idTenant, chave }: FiltroConfiguracao): string {
    const query = [idTenant && `idTenant=${idTenant}`, chave && `chave=${chave}`];
    return `${this.url('Configuracao/configuracao-aplicativo-cms')}?${query.filter(Boolean).join('&')}`;
  }

  private ler<T>(caminho: string, headers = semAvisos()): Resposta<T> {
    return this.api.ler(this.url(caminho), { headers });
  }

  private url(caminho: string): string {
    return environment.apiUrl + caminho;
  }

  /** The pipeline takes any value of `hideError` for silence; the loading sign shows with "false". */
  private avisosDoTenant(): Record<string, string> {
    const semAviso = String(ehSeguradora());
    return { hideloading: semAviso, hideError: semAviso };
  }
}
