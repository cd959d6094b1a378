import { Service, inject } from '@angular/core';
import { type Observable, forkJoin, map, switchMap, tap } from 'rxjs';

import { redesenharJpeg } from '#core/device/desenhar-jpeg';
import { CacheService } from '#core/http/cache-service';
import { copiaENovo } from '#core/http/copia-e-novo';
import { exigirDados, exigirLista, soDados } from '#core/http/dados-da-resposta';
import { diaOuTexto } from '#core/text/dia';
import { mesmoCodigo } from '#core/text/mesmo-codigo';
import type { Dado } from '#ui/display/lista-de-dados/lista-de-dados-component';
import { OdontoService } from '../../lines/dental/odonto-service';
import { GestaoPermissoesService } from '../../lines/family/gestao-permissoes-service';
import { pessoaDoCartao } from '../../lines/health/familia';
import type { ImagemDoCartao } from '../../lines/health/saude-seguradora';
import { SaudeSeguradoraService } from '../../lines/health/saude-seguradora-service';
import { VidaService } from '../../lines/life/vida-service';

const UM_DIA = 86_400;

export interface Face {
  /** The picture in Base64, or its URL. */
  imagem: string;
  dados?: Dado[];
}

export interface Faces {
  frente: Face;
  verso: Face;
}

/** The member has no permission to see this card. */
export class CartaoNegado extends Error {}

/**
 * The pictures of the insurer's cards, which the back end draws. They are cached, so that the card opens at
 * once the next time.
 */
@Service()
export class FacesDoCartaoService {
  private readonly cache = inject(CacheService);
  private readonly gestaoPermissoesService = inject(GestaoPermissoesService);
  private readonly odontoService = inject(OdontoService);
  private readonly saudeSeguradoraService = inject(SaudeSeguradoraService);
  private readonly vidaService = inject(VidaService);

  saude(numero: string): Observable<Faces> {
    const servico = this.saudeSeguradoraService;
    const familias = servico.GetCarteirasFamilia().pipe(map(exigirLista));
    const pedido = forkJoin([familias, this.exigirPermissao(numero)]).pipe(
      // If a relative shares the card with the member, it may belong to none of the member's own families.
      map(
        ([lista]) =>
          lista.map((familia) => pessoaDoCartao(familia, numero)).find(Boolean) ?? {
            numero,
            nome: '',
          },
      ),
      switchMap((pessoa) =>
        forkJoin([
          soDados(servico.gerarCartaoFrente(pessoa)).pipe(map(comoRegistro)),
          soDados(servico.gerarCartaoVersao(pessoa)).pipe(map(comoRegistro)),
        ]),
      ),
      map(([frente, verso]) => ({
        frente: face(frente.imagem ?? frente.frente ?? frente.front, [
          { rotulo: 'Nascimento', valor: diaOuTexto(frente.dataNascimento) },
          { rotulo: 'Vigência', valor: diaOuTexto(frente.vigencia) },
          { rotulo: 'Cob. Parcial Temp.', valor: frente.cobertura },
          { rotulo: 'Via', valor: frente.via },
          { rotulo: 'Contratante', valor: frente.nmContrato },
        ]),
        verso: face(
          verso.imagem ?? verso.verso ?? verso.back,
          [
            { rotulo: 'Operadora contratada', valor: verso.contratante },
            { rotulo: 'N° de registro ANS', valor: verso.registroAns },
          ].filter(({ valor }) => valor),
        ),
      })),
    );
    return this.guardadas(`saude/${numero}`, pedido);
  }

  /**
   * Returns the name of the card's holder. Fails for cards that are not in the member's list: the number comes
   * from the URL, which can name any card.
   */
  exigirPermissao(numero: string): Observable<string> {
    return this.gestaoPermissoesService.getDadosSeguradosGestaoPermissao().pipe(
      // Without a list, it isn't known which cards the member may see: this is a failure, not a refusal.
      map(exigirDados),
      map((segurados) => {
        const cartao = segurados.find(({ segurado }) => mesmoCodigo(segurado.codigo, numero));
        if (!cartao) throw new CartaoNegado();
        return cartao.segurado.pessoa.nome;
      }),
    );
  }

  odonto(numero: string): Observable<Faces> {
    const pedido = this.odontoService.getFamilia(numero, false, true).pipe(
      switchMap((familia) => {
        const pessoa = familia && pessoaDoCartao(familia, numero);
        if (!pessoa) throw new Error('Nenhuma família tem este cartão');
        const nomeEmpresa = pessoa.nomeEmpresa || familia.titular?.nomeEmpresa;
        return soDados(this.odontoService.obterCarteiraOdontoBase64({ ...pessoa, nomeEmpresa }));
      }),
      map(({ frente, verso }) => ({ frente: face(frente), verso: face(verso) })),
    );
    return this.guardadas(`odonto/${numero}`, pedido);
  }

  vida(certificate: string, contract: string, lifePolicy: string): Observable<Faces> {
    const pedido = soDados(
      this.vidaService.getCarteiraVidaBase64({ certificate, contract, lifePolicy }),
    ).pipe(map(({ front, back }) => ({ frente: face(front), verso: face(back) })));
    return this.guardadas(`vida/${certificate}/${contract}/${lifePolicy}`, pedido);
  }

  private guardadas(cartao: string, pedido: Observable<Faces>): Observable<Faces> {
    const chave = `faces-do-cartao/${cartao}`;
    return copiaENovo(
      { ler: () => this.cache.get<Faces>(chave), apagar: () => this.cache.remove(chave) },
      pedido.pipe(tap((faces) => void this.cache.set(chave, faces, UM_DIA))),
    );
  }
}

/** The back end sends either the picture alone, or a record with the picture and the data on that side. */
function comoRegistro<T extends ImagemDoCartao>(dados: string | T): ImagemDoCartao & Partial<T> {
  return (typeof dados === 'string' ? { imagem: dados } : dados) as ImagemDoCartao & Partial<T>;
}

function face(imagem: string | undefined, dados: Dado[] = []): Face {
  if (!imagem) throw new Error('A resposta não traz a imagem do cartão');
  // Some answers have the picture as a data URL: keep only the Base64 part.
  return {
    imagem: imagem.replace(/^data:[^,]*,/, ''),
    dados: dados.some(({ valor }) => valor) ? dados : [],
  };
}

/** The picture is a photo or an SVG drawing. No field says which, but an SVG begins with "<svg". */
function ehDesenho({ imagem }: Face): boolean {
  return imagem.startsWith(btoa('<svg x'));
}

export function enderecoDaFace(face: Face): string {
  if (temEndereco(face)) return face.imagem;
  return `data:image/${ehDesenho(face) ? 'svg+xml' : 'jpeg'};base64,${face.imagem}`;
}

/** Gives the picture as a JPEG, because other apps take neither an SVG nor a URL. */
export function fotoDe(face: Face): Promise<string> | string {
  return temEndereco(face) || ehDesenho(face)
    ? redesenharJpeg(enderecoDaFace(face), 95)
    : face.imagem;
}

function temEndereco({ imagem }: Face): boolean {
  return /^https?:/.test(imagem);
}
