import { Pipe, type PipeTransform, inject } from '@angular/core';
import { EMPTY, type Observable, of, startWith, switchMap } from 'rxjs';

import { ehDispositivo } from '#core/config/plataforma';
import { SecureImagePipe } from '#core/device/secure-image-pipe';
import { BemEstarApiService } from '../gateway/bem-estar-api-service';
import { GIF_TRANSPARENTE } from './imagens';

/**
 * Gives the source of a picture of the wellness engine, loaded with its bearer token. Use it with the async
 * pipe.
 */
@Pipe({ name: 'bemEstarSecureImage' })
export class BemEstarSecureImagePipe implements PipeTransform {
  private readonly bemEstarApi = inject(BemEstarApiService);
  private readonly secureImage = new SecureImagePipe();

  transform(endereco: string): Observable<string> {
    // A browser can't send the bearer token with a picture: it shows only pictures that need none.
    if (!ehDispositivo()) return of(endereco);
    return this.bemEstarApi.tokenHasValid().pipe(
      switchMap(() => {
        if (!this.bemEstarApi.guarda(endereco)) return of(endereco);
        const bearer = this.bemEstarApi.dadosToken?.token;
        return bearer ? this.secureImage.transform(endereco, bearer) : EMPTY;
      }),
      startWith(GIF_TRANSPARENTE),
    );
  }
}
