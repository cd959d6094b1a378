import { Pipe, type PipeTransform, inject } from '@angular/core';
import { Observable } from 'rxjs';

import { ehDispositivo } from '#core/config/plataforma';
import { HttpNativoService } from './http-nativo-service';

const GIF = 'data:image/gif;base64,R0lGODlhAQABAAAAACH5BAEKAAEALAAAAAABAAEAAAICTAEAOw==';
const JPEG =
  'data:image/jpeg;base64,/9j/2wBDAG5ubm5ubm5ubm5ubm5ubm5ubm5ubm5ubm5ubm5ubm5ubm5ubm5ubm5ubm5ubm5ubm5ubm5ubm5ubm5ubm5ubm7/wAALCAABAAEBAREA/8QAFAABAAAAAAAAAAAAAAAAAAAABP/EABQQAQAAAAAAAAAAAAAAAAAAAAD/2gAIAQEAAD8AQ//Z';

/** Gives the `src` of a picture whose server asks for a token. Use it with the async pipe. */
@Pipe({ name: 'secureImage' })
export class SecureImagePipe implements PipeTransform {
  private readonly http = inject(HttpNativoService);

  transform(url: string, token = ''): Observable<string> {
    return new Observable((assinante) => {
      assinante.next(GIF);
      if (!ehDispositivo()) return;
      assinante.next(JPEG);
      const credencial = `Bearer ${token}`;
      this.http.baixar(url, { Authorization: credencial, refreshToken: credencial }).then(
        ({ base64, tipo }) => {
          assinante.next(`data:${tipo || 'image/jpeg'};base64,${base64}`);
          assinante.complete();
        },
        () => {
          console.warn('Erro ao realizar download da image!');
          assinante.next(GIF);
        },
      );
    });
  }
}
