/*
 * Talks to the insurer's health services about families, cards, addresses, contract guides and
 * onboarding. Questions about holders, dependants and single families are all answered from one
 * cached list of families, so they share one answer and one way of failing. Other reads are either
 * fetched each time or kept under their own address, which serves as the cache key. The QR code is
 * the exception: its life is set by the server, so this class tracks when it ends.
 */
import { Service, inject } from '@angular/core';
import { type Observable, defer, map, of, switchMap, tap } from 'rxjs';

import { environment } from '../core/config/environment';
import type { ApiResponse } from '../core/http/api-response';
import { ApiService, type Resposta } from '../core/http/api-service';
import { CacheService } from '../core/http/cache-service';
import { semAvisos } from '../core/http/cabecalhos';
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

/**
 * A day in seconds, the unit that `segundos` expects.
 */
const UM_DIA = 86_400;

/** One slide of the onboarding with which an insurer's app begins. */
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
    return this.api.ler(this.url('dadossegurados'), {
      headers: semAvisos(hideLoading, hideError),
      params: { todos },
    });
  }

  /** Who is on which card, family by family. */
  GetCarteirasFamilia(
    hideError = false,
    hideloading = false,
    todos = false,
  ): Resposta<FamiliaSaude[]> {
    const url = `${this.url('familias')}?todos=${todos}`;
    return this.api.lerDoCache(url, {
      headers: semAvisos(hideloading, hideError),
      segundos: UM_DIA,
    });
  }

  getFamilia(numero: string | number): Observable<FamiliaSaude | undefined> {
    // A number that is on no card gives undefined, whereas a member without any family gives an
    // error. Callers have to deal with both.
    return this.getFamiliaList(numero).pipe(map((familias) => familias.at(0)));
  }

  /** Like the other lookups it fails for a member without any family. */
  getFamiliaList(numero: string | number): Observable<FamiliaSaude[]> {
    // exigirFamilias has to come before the filter: it unwraps the answer and fails if there is no
    // family. After it, an empty list only means that this number is on none of the cards.
    return this.GetCarteirasFamilia().pipe(
      map(exigirFamilias),
      map((familias) => familias.filter((familia) => pessoaDoCartao(familia, numero))),
    );
  }

  getTodosTitulares(hideError = false): Observable<CarteiraSaudeSeguradora[]> {
    // Rests on the same cached list as getFamiliaList, so asking for holders and then for
    // dependants needn't load the families twice.
    return this.GetCarteirasFamilia(hideError).pipe(map(exigirFamilias), map(titularesDe));
  }

  getTodosDependentes(): Observable<CarteiraSaudeSeguradora[]> {
    return this.GetCarteirasFamilia().pipe(map(exigirFamilias), map(dependentesDe));
  }

  getNomeProduto(listaPlano?: ListaPlano | null): string | undefined {
    // Takes the first plan only; undefined if the list, its plans or the first entry is missing.
    return listaPlano?.plano?.[0]?.nomeProduto;
  }

  GetCarteiras2(): Resposta<CartaoDaSaude[]> {
    return this.guardado(this.url('carteiras'));
  }

  getDadosSeguradosPorPlano(plano: string): Resposta<DadosSegurado[]> {
    return this.guardado(this.url(`dadossegurados/${encodeURIComponent(plano)}`));
  }

  getEstados(): Resposta<Estado[]> {
    return this.guardado(this.url('estados'));
  }

  getListaPaises(): Resposta<Pais[]> {
    return this.guardado(`${environment.apiUrl}Produto/dezeviz/lista-paises`);
  }

  /** No `data` for a postcode that nobody knows. */
  getEnderecoPorCep(cep: string, hideLoading = false): Resposta<EnderecoDoCep> {
    return this.ler(this.url(`enderecos/cep/${encodeURIComponent(cep)}`), hideLoading);
  }

  /** Where members look up a postcode that they don't know. */
  getLinkCorreiosBuscaLocalidadeLogradouro(hideLoading = false): Resposta<string> {
    return this.ler(this.url('links/correios-busca-localidade-logradouro'), hideLoading);
  }

  getCepSegurado(): Resposta<EnderecoDoCep> {
    return this.ler(this.url('busca-cep'));
  }

  getCartaoVirtual(numero: string): Resposta<CarteiraSaudeSeguradora> {
    return this.guardado(this.url(`carteiras/${encodeURIComponent(numero)}/virtual`));
  }

  /** Kept for as long as it is valid; a kept one tells the seconds that it has left. */
  getQRCode(numero: string, hideLoading = false): Resposta<QRCodeDoCartao> {
    // One address serves both as the request and as the key of the kept code, so each card has its
    // own.
    const url = this.url(`carteiras/${encodeURIComponent(numero)}/qrcode`);
    type Guardado = ApiResponse<QRCodeDoCartao> & { fim: number };
    // defer reads the cache at each subscription, not when the method is called, so a repeated
    // subscription sees the current state. A failing cache counts as an empty one and the code is
    // simply fetched.
    return defer(() => this.cache.get<Guardado>(url).catch(() => null)).pipe(
      switchMap((guardado) => {
        // `fim` is a moment in milliseconds. A code valid for 120 seconds and read again after 30
        // has 90 left. Rounding down means that less than a whole second counts as expired, and a
        // missing entry gives a negative number.
        const segundosValidade = Math.floor(((guardado?.fim ?? 0) - Date.now()) / 1000);
        if (guardado && segundosValidade > 0) {
          // The kept number of seconds dates from when the code was fetched, so it is replaced by
          // what is left now. Otherwise a countdown would start again from the full time.
          return of({ data: { ...guardado.data, segundosValidade } });
        }
        return this.ler<QRCodeDoCartao>(url, hideLoading).pipe(
          tap((resposta) => {
            // An answer without data gets zero seconds, so its end is already reached and the next
            // call asks the server again.
            const segundos = resposta.data?.segundosValidade ?? 0;
            // Not awaited: the code reaches the caller without waiting for the cache to be
            // written.
            void this.cache.set(url, { ...resposta, fim: Date.now() + segundos * 1000 }, segundos);
          }),
        );
      }),
    );
  }

  /** The image alone, or with what stands on that face. */
  gerarCartaoFrente(corpo: CarteiraSaudeSeguradora): Resposta<string | FrenteDoCartao> {
    return this.enviar(this.url('carteiras/imagem/frente'), corpo);
  }

  gerarCartaoVersao(corpo: CarteiraSaudeSeguradora): Resposta<string | VersoDoCartao> {
    return this.enviar(this.url('carteiras/imagem/verso'), corpo);
  }

  /** Whether cards come with a token. */
  getExibirToken(): Resposta<boolean> {
    return this.ler(this.url('carteiras/exibirToken'));
  }

  getGuiaLeituraContratual(): Resposta<GuiaLeituraContratual> {
    return this.ler(this.url('guia-leitura-contratual', 'produto'));
  }

  /** `data` tells the member where it went. */
  enviarGLCDezevizPorEmail(downloadLink: string): Resposta<string> {
    // The guide lives under 'produto' in lower case, unlike the default root. Paths can be
    // case-sensitive, so keep both spellings.
    const url = this.url('guia-leitura-contratual/enviar-email', 'produto');
    return this.enviar(url, { downloadLink, mensagem: '' });
  }

  /** What co-payment knows of somebody. */
  obterBeneficiario<T = unknown>(numero: string): Resposta<T> {
    const caminho = `coparticipacao/beneficiario/${encodeURIComponent(numero)}`;
    return this.ler(this.url(caminho, 'produto'));
  }

  getPercentualReajuste(numero: string): Resposta<{ content?: Reajuste[] }> {
    return this.ler(this.url(`percentual-reajuste/${encodeURIComponent(numero)}`));
  }

  /** `resultado` is the link of the pharmacy benefit, empty for a card without it. */
  getAcessoOmin(numero: string): Observable<{ resultado?: string | null }> {
    // This service answers without the usual envelope, so `resultado` stands at the top and not
    // under `data`.
    return this.api.semEnvelope.ler(
      this.url(`omni-medicamentos/obter-link/${encodeURIComponent(numero)}`),
      { headers: semAvisos() },
    );
  }

  getSlideOnboardingNew(ramo: string): Resposta<OnboardingSlide[]> {
    // A relative address, left to ApiService to complete, unlike those built by `url`.
    return this.api.ler(`Configuracao/onboarding-ramo/${ramo}`, { headers: semAvisos() });
  }

  getSlideOnboarding(): Resposta<OnboardingSlide[]> {
    return this.api.ler('Configuracao/onboarding-seguros', { headers: semAvisos(false, true) });
  }

  private ler<T>(url: string, hideLoading = false): Resposta<T> {
    return this.api.ler(url, { headers: semAvisos(hideLoading, false) });
  }

  private guardado<T>(url: string): Resposta<T> {
    // The request is handed over as an observable, so the cache can leave it unsubscribed when it
    // already has an answer. No lifetime is given here, unlike for the families.
    return this.cache.loadFromObservable(url, this.ler<T>(url));
  }

  private enviar<T>(url: string, corpo: unknown): Resposta<T> {
    return this.api.enviar(url, corpo);
  }

  /**
   * The path is inserted as it is, so that it may contain slashes. Callers therefore encode every
   * variable part themselves.
   */
  private url(caminho: string, raiz = 'Produto'): string {
    return `${environment.apiUrl}${raiz}/dezeviz/saude/${caminho}`;
  }
}
