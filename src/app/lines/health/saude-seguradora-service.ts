import { Service, inject } from '@angular/core';
import { type Observable, defer, map, of, switchMap, tap } from 'rxjs';

import type { ApiResponse } from '#core/http/api-response';
import { ApiService, type Resposta, chaveDe, segmentos } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';
import { CacheService } from '#core/http/cache-service';
import { soDados, somente } from '#core/http/dados-da-resposta';
import type { DadosSegurado } from './dados-segurado';
import { dependentesDe, exigirFamilias, pessoaDoCartao, titularesDe } from './familia';
import type { CarteiraSaudeSeguradora, FamiliaSaude } from './familia-saude';
import type { ListaPlano, Reajuste } from './plano-carteira';
import type {
  CartaoDaSaude,
  EnderecoDoCep,
  Estado,
  FrenteDoCartao,
  GuiaLeituraContratual,
  Pais,
  QRCodeDoCartao,
  VersoDoCartao,
} from './saude-seguradora';

const LINHA = 'Produto/dezeviz/saude/';
const UM_DIA = 86_400;

/** Leaves out records without a person: there is nothing to show. */
const soComPessoa = somente<DadosSegurado>(({ segurado }) => segurado?.pessoa);

/** A slide of the onboarding at the first start of an insurer's app. */
export interface OnboardingSlide {
  title: string;
  imgUrl: string;
  description: string;
}

/** The insurer's health line. */
@Service()
export class SaudeSeguradoraService {
  private readonly api = inject(ApiService);
  private readonly cache = inject(CacheService);

  getDadosSegurados(
    hideLoading = false,
    hideError = false,
    todos = false,
  ): Resposta<DadosSegurado[]> {
    return this.api
      .ler<DadosSegurado[] | null>(`${LINHA}dadossegurados`, {
        headers: semAvisos(hideLoading, hideError),
        params: { todos },
      })
      .pipe(map(soComPessoa));
  }

  /** All families, with the person on each card. */
  GetCarteirasFamilia(
    hideError = false,
    hideloading = false,
    todos = false,
  ): Resposta<FamiliaSaude[]> {
    return this.api.lerDoCache(`${LINHA}familias`, {
      headers: semAvisos(hideloading, hideError),
      params: { todos },
      segundos: UM_DIA,
    });
  }

  getFamilia(numero: string | number): Observable<FamiliaSaude | undefined> {
    return this.getFamiliaList(numero).pipe(map((familias) => familias.at(0)));
  }

  /** Fails if the member has no family on a health plan, like the other lookups. */
  getFamiliaList(numero: string | number): Observable<FamiliaSaude[]> {
    return this.GetCarteirasFamilia().pipe(
      map(exigirFamilias),
      map((familias) => familias.filter((familia) => pessoaDoCartao(familia, numero))),
    );
  }

  getTodosTitulares(hideError = false): Observable<CarteiraSaudeSeguradora[]> {
    return this.GetCarteirasFamilia(hideError).pipe(map(exigirFamilias), map(titularesDe));
  }

  getTodosDependentes(): Observable<CarteiraSaudeSeguradora[]> {
    return this.GetCarteirasFamilia().pipe(map(exigirFamilias), map(dependentesDe));
  }

  getNomeProduto(listaPlano?: ListaPlano | null): string | undefined {
    return listaPlano?.plano?.[0]?.nomeProduto;
  }

  GetCarteiras2(): Resposta<CartaoDaSaude[]> {
    return this.api.lerDoCache(`${LINHA}carteiras`);
  }

  getDadosSeguradosPorPlano(plano: string): Resposta<DadosSegurado[]> {
    return this.api
      .lerDoCache<DadosSegurado[] | null>(`${LINHA}dadossegurados/${segmentos(plano)}`)
      .pipe(map(soComPessoa));
  }

  getEstados(): Resposta<Estado[]> {
    return this.api.lerDoCache(`${LINHA}estados`);
  }

  getListaPaises(): Resposta<Pais[]> {
    return this.api.lerDoCache('Produto/dezeviz/lista-paises');
  }

  /** `data` is empty for an unknown postcode. No general error window: the forms show a failure themselves. */
  getEnderecoPorCep(cep: string, hideLoading = false): Resposta<EnderecoDoCep> {
    return this.api.ler(`${LINHA}enderecos/cep/${segmentos(cep)}`, {
      headers: semAvisos(hideLoading),
    });
  }

  /** The URL of the page where members look up a postcode. */
  getLinkCorreiosBuscaLocalidadeLogradouro(hideLoading = false): Resposta<string> {
    return this.api.ler(`${LINHA}links/correios-busca-localidade-logradouro`, {
      headers: semAvisos(hideLoading, false),
    });
  }

  getCepSegurado(): Resposta<EnderecoDoCep> {
    return this.api.ler(`${LINHA}busca-cep`);
  }

  getCartaoVirtual(numero: string): Resposta<CarteiraSaudeSeguradora> {
    return this.api.lerDoCache(`${LINHA}carteiras/${segmentos(numero)}/virtual`);
  }

  /** A QR code is kept as long as it is valid. `segundosValidade` is then the time that is left. */
  getQRCode(numero: string, hideLoading = false): Resposta<QRCodeDoCartao> {
    const caminho = `${LINHA}carteiras/${segmentos(numero)}/qrcode`;
    const chave = chaveDe(caminho);
    type Guardado = ApiResponse<QRCodeDoCartao> & { fim: number };
    return defer(() => this.cache.get<Guardado>(chave).catch(() => null)).pipe(
      switchMap((guardado) => {
        const segundosValidade = Math.floor(((guardado?.fim ?? 0) - Date.now()) / 1000);
        if (guardado && segundosValidade > 0) {
          return of({ data: { ...guardado.data, segundosValidade } });
        }
        const headers = semAvisos(hideLoading, false);
        return this.api.ler<QRCodeDoCartao | null>(caminho, { headers }).pipe(
          tap((resposta) => {
            const segundos = resposta.data?.segundosValidade ?? 0;
            void this.cache.set(
              chave,
              { ...resposta, fim: Date.now() + segundos * 1000 },
              segundos,
            );
          }),
        );
      }),
    );
  }

  /** The image alone, or a record with the texts on the card's front. */
  gerarCartaoFrente(corpo: CarteiraSaudeSeguradora): Resposta<string | FrenteDoCartao> {
    return this.api.consultar(`${LINHA}carteiras/imagem/frente`, corpo);
  }

  gerarCartaoVersao(corpo: CarteiraSaudeSeguradora): Resposta<string | VersoDoCartao> {
    return this.api.consultar(`${LINHA}carteiras/imagem/verso`, corpo);
  }

  /** Whether cards come with a token. */
  getExibirToken(): Resposta<boolean> {
    return this.api.ler(`${LINHA}carteiras/exibirToken`);
  }

  getGuiaLeituraContratual(): Resposta<GuiaLeituraContratual> {
    return this.api.ler('produto/dezeviz/saude/guia-leitura-contratual');
  }

  /** `data` is a text that tells the member where it was sent. */
  enviarGLCDezevizPorEmail(downloadLink: string): Resposta<string> {
    return this.api.enviar('produto/dezeviz/saude/guia-leitura-contratual/enviar-email', {
      downloadLink,
      mensagem: '',
    });
  }

  /** The person on this card, as the co-payment service knows them. */
  obterBeneficiario<T = unknown>(numero: string): Resposta<T> {
    return this.api.ler(`produto/dezeviz/saude/coparticipacao/beneficiario/${segmentos(numero)}`);
  }

  getPercentualReajuste(numero: string): Resposta<{ content?: Reajuste[] }> {
    return this.api.ler(`${LINHA}percentual-reajuste/${segmentos(numero)}`);
  }

  /** `resultado` is the URL of the pharmacy discounts. Empty if the card has none. */
  getAcessoOmin(numero: string): Observable<{ resultado?: string | null }> {
    const caminho = `${LINHA}omni-medicamentos/obter-link/${segmentos(numero)}`;
    return soDados(this.api.emSilencio.ler(caminho));
  }

  getSlideOnboardingNew(ramo: string): Resposta<OnboardingSlide[]> {
    return this.api.emSilencio.ler(`Configuracao/onboarding-ramo/${segmentos(ramo)}`);
  }

  getSlideOnboarding(): Resposta<OnboardingSlide[]> {
    return this.api.ler('Configuracao/onboarding-seguros', { headers: semAvisos(false, true) });
  }
}
