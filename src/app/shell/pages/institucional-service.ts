import { HttpClient } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import { type Observable, defer, switchMap } from 'rxjs';

import { environment } from '../../core/config/environment';
import type { ApiResponse } from '../../core/http/api-response';
import { CacheService } from '../../core/http/cache-service';
import { semAvisos } from '../../core/http/cabecalhos';

/** Who runs the app, and how to reach them. The two texts are HTML. */
export interface Institucional {
  imagemCapa?: string | null;
  textoIntroducao?: string;
  textoCompleto?: string;
  /** JSON text. */
  contatosStr?: string | null;
  contatos?: InstitucionalContato[];
  whatsapp?: string | null;
  twitter?: string | null;
  facebook?: string | null;
  youtube?: string | null;
}

export interface InstitucionalContato {
  /** As the content management writes it: "fa fa-phone-o". */
  icone: string;
  titulo: string;
  texto: string;
  contatos: unknown[];
}

@Service()
export class InstitucionalService {
  private readonly cache = inject(CacheService);
  private readonly http = inject(HttpClient);

  /** `forcar` asks the back end again. */
  get(forcar = false): Observable<ApiResponse<Institucional | null>> {
    const url = `${environment.apiUrl}Cms/institucional`;
    const request = this.http.get<ApiResponse<Institucional | null>>(url, { headers: semAvisos() });
    return defer(async () => {
      if (forcar) await this.cache.renew(url);
    }).pipe(switchMap(() => this.cache.loadFromObservable(url, request)));
  }
}
