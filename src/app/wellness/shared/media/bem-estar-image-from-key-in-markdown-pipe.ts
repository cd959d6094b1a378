/*
 * Turns the key in a text into an image source. `transform` takes the key out of the text,
 * `baixar` looks up the asset and downloads the bytes of its picture, and `comoDataUrl` makes them
 * a data URL. A step that finds nothing passes an empty value on, so that `transform` decides
 * alone what to show instead.
 */
import { Pipe, type PipeTransform, inject } from '@angular/core';
import { type Observable, catchError, filter, map, of, startWith, switchMap } from 'rxjs';

import { ApiService, segmentos } from '#core/http/api-service';
import { extractBracketId } from '#core/text/extract-bracket-id';
import { BemEstarApiService } from '../gateway/bem-estar-api-service';
import { GIF_TRANSPARENTE } from './imagens';

/**
 * Gives the source of the picture that a coach's text refers to, or `reserva` if there is none. Use it with the
 * async pipe.
 */
@Pipe({ name: 'bemEstarImageFromKeyInMarkdown' })
export class BemEstarImageFromKeyInMarkdownPipe implements PipeTransform {
  private readonly bemEstarApi = inject(BemEstarApiService);
  private readonly api = inject(ApiService);

  /**
   * Emits the transparent GIF at once, then the picture or `reserva`. With neither,
   * `filter(Boolean)` drops the empty text and the GIF stays.
   */
  transform(texto: string | null | undefined, reserva?: string): Observable<string> {
    const chave = extractBracketId(texto);
    return (chave ? this.baixar(chave) : of('')).pipe(
      catchError(() => of('')),
      map((imagem) => imagem || reserva || ''),
      filter(Boolean),
      startWith(GIF_TRANSPARENTE),
    );
  }

  private baixar(chave: string): Observable<string> {
    return this.bemEstarApi.getAsset(chave).pipe(
      switchMap((resposta) => {
        // Only the asset's first picture counts. Without an id, `null` goes on and ends as an
        // empty text.
        const id = resposta?.data?.midias?.[0]?.id;
        if (!id) return of(null);
        return this.api.emSilencio.lerArquivo(`zad-iziro/midias/${segmentos(id)}/binario`);
      }),
      switchMap((arquivo) => (arquivo?.size ? comoDataUrl(arquivo) : of(''))),
    );
  }
}

function comoDataUrl(arquivo: Blob): Promise<string> {
  return new Promise((resolve, reject) => {
    // `readAsDataURL` makes `result` a string.
    const leitor = new FileReader();
    leitor.onload = () => resolve(leitor.result as string);
    leitor.onerror = () => reject(leitor.error);
    leitor.readAsDataURL(arquivo);
  });
}
