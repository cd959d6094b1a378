import { Service, inject } from '@angular/core';

import { environment } from '../../core/config/environment';
import { ApiService, type Resposta } from '../../core/http/api-service';
import { semAvisos } from '../../core/http/cabecalhos';
import { CacheService } from '../../core/http/cache-service';
import { aoEncerrarSessao } from '../../core/session/fim-de-sessao';
import type {
  ClubeVantagemItem,
  ConfiguracaoVantagemImagem,
  ConfiguracaoVantagemMenu,
  DescontoMedicamentoItem,
  Oferta,
  UsuarioRedeParcerias,
} from './oferta';
import type { TipoOferta } from './tipo-oferta';

/** Programmes, partners, the store and the club, and the offer that a list opens. */
@Service()
export class OfertaService {
  private readonly api = inject(ApiService);
  private readonly cache = inject(CacheService);
  private dataView?: Oferta;

  constructor() {
    aoEncerrarSessao(() => (this.dataView = undefined));
  }

  getOfertasLoja(): Resposta<Oferta[]> {
    return this.lerGuardado('lojas');
  }

  getOfertasParceiro(): Resposta<Oferta[]> {
    return this.lerGuardado('parceiros');
  }

  /** Those for everybody and those for doctors, together. */
  getOfertasPrograma(): Resposta<Oferta[]> {
    return this.lerGuardado('programas');
  }

  getOfertasClubeVantagem(plataforma: string | number): Resposta<unknown> {
    return this.lerGuardado(`clubeVantagens?plataforma=${encodeURIComponent(plataforma)}`);
  }

  getLinksOfertasClubeVantagem(): Resposta<unknown> {
    return this.lerGuardado('clubeVantagens/links');
  }

  getOfertasDescontosMedicamentos(): Resposta<DescontoMedicamentoItem[]> {
    return this.lerGuardado('descontoMedicamentos');
  }

  /** The record keeps the address. */
  pushEnviarSolicitacaoCadastroPrograma(programa: Oferta, email: string): Resposta<string> {
    programa.emailSolicitante = email;
    return this.api.enviar(this.url('solicitar-cadastro-programa'), programa);
  }

  getClubeVantagens(): Resposta<ClubeVantagemItem[]> {
    return this.ler('clube-vantagens');
  }

  /** Without a word when it fails: the page has a picture and texts of its own, as it has for the menu. */
  obterConfiguracaoVantagemImagem(): Resposta<ConfiguracaoVantagemImagem> {
    return this.ler('configuracao-vantagem/imagem', semAvisos(false));
  }

  /** Of all kinds, unless one is named. */
  obterConfiguracaoVantagemMenu(tipoOferta?: TipoOferta | 0): Resposta<ConfiguracaoVantagemMenu[]> {
    const query = tipoOferta ? `?tipoOferta=${tipoOferta}` : '';
    return this.ler(`configuracao-vantagem/menu${query}`, semAvisos(false));
  }

  /** Nothing for a member whom the partner network doesn't know. */
  getUsuarioPorCpf(): Resposta<UsuarioRedeParcerias> {
    return this.ler('rede-parcerias/consulta-usuario-cpf');
  }

  /** The token that lets the member into the partner network. */
  getOpenRedeParcerias(id: UsuarioRedeParcerias['id']): Resposta<string> {
    return this.ler(`rede-parcerias/open-rede-parceiras/${id}`);
  }

  /** For the page that shows it, which is opened without parameters. */
  setDataView(registro: Oferta): void {
    this.dataView = registro;
  }

  getDataView(): Oferta | undefined {
    return this.dataView;
  }

  private ler<T>(caminho: string, headers = {}): Resposta<T> {
    return this.api.ler(this.url(caminho), { headers });
  }

  private lerGuardado<T>(caminho: string): Resposta<T> {
    return this.cache.loadFromObservable(this.url(caminho), this.ler<T>(caminho));
  }

  private url(caminho: string): string {
    return `${environment.apiUrl}Oferta/${caminho}`;
  }
}
