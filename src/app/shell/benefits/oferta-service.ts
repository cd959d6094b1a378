import { Service, inject } from '@angular/core';

import { ApiService, type Resposta, segmentos } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';
import { aoEncerrarSessao } from '#core/storage/fim-de-sessao';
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
  private dataView?: Oferta;

  constructor() {
    aoEncerrarSessao(() => (this.dataView = undefined));
  }

  getOfertasLoja(): Resposta<Oferta[]> {
    return this.api.lerDoCache('Oferta/lojas');
  }

  getOfertasParceiro(): Resposta<Oferta[]> {
    return this.api.lerDoCache('Oferta/parceiros');
  }

  /** The programmes for everybody and those for doctors, together. */
  getOfertasPrograma(): Resposta<Oferta[]> {
    return this.api.lerDoCache('Oferta/programas');
  }

  getOfertasClubeVantagem(plataforma: string | number): Resposta<unknown> {
    return this.api.lerDoCache(
      `Oferta/clubeVantagens?plataforma=${encodeURIComponent(plataforma)}`,
    );
  }

  getLinksOfertasClubeVantagem(): Resposta<unknown> {
    return this.api.lerDoCache('Oferta/clubeVantagens/links');
  }

  getOfertasDescontosMedicamentos(): Resposta<DescontoMedicamentoItem[]> {
    return this.api.lerDoCache('Oferta/descontoMedicamentos');
  }

  /** Also keeps the e-mail address in `programa`. */
  pushEnviarSolicitacaoCadastroPrograma(programa: Oferta, email: string): Resposta<string> {
    programa.emailSolicitante = email;
    return this.api.enviar('Oferta/solicitar-cadastro-programa', programa);
  }

  getClubeVantagens(): Resposta<ClubeVantagemItem[]> {
    return this.api.ler('Oferta/clube-vantagens');
  }

  /**
   * A failure opens no error window: the page has a default picture and default texts. The same holds for the
   * menu.
   */
  obterConfiguracaoVantagemImagem(): Resposta<ConfiguracaoVantagemImagem> {
    return this.api.ler('Oferta/configuracao-vantagem/imagem', { headers: semAvisos(false) });
  }

  /** The menu of one kind of offer, or of all. */
  obterConfiguracaoVantagemMenu(tipoOferta?: TipoOferta | 0): Resposta<ConfiguracaoVantagemMenu[]> {
    return this.api.ler('Oferta/configuracao-vantagem/menu', {
      params: { ...(tipoOferta && { tipoOferta }) },
      headers: semAvisos(false),
    });
  }

  /** `data` is empty if the partner network doesn't know the member. */
  getUsuarioPorCpf(): Resposta<UsuarioRedeParcerias> {
    return this.api.ler('Oferta/rede-parcerias/consulta-usuario-cpf');
  }

  /** The token that lets the member into the partner network. */
  getOpenRedeParcerias(id: UsuarioRedeParcerias['id']): Resposta<string> {
    return this.api.ler(`Oferta/rede-parcerias/open-rede-parceiras/${segmentos(id)}`);
  }

  /** Keeps the offer for the page that shows it, which is opened without parameters. */
  setDataView(registro: Oferta): void {
    this.dataView = registro;
  }

  getDataView(): Oferta | undefined {
    return this.dataView;
  }
}
