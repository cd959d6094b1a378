import { Service, inject } from '@angular/core';
import { defer, switchMap } from 'rxjs';

import { ApiService, type Resposta, chaveDe } from '#core/http/api-service';
import { CacheService } from '#core/http/cache-service';

/** Who runs the app, and how to reach them. The two texts are HTML. */
export interface Institucional {
  imagemCapa?: string | null;
  textoIntroducao?: string;
  textoCompleto?: string;
  /** The contacts, as JSON text. */
  contatosStr?: string | null;
  contatos?: InstitucionalContato[];
  whatsapp?: string | null;
  twitter?: string | null;
  facebook?: string | null;
  youtube?: string | null;
}

export interface InstitucionalContato {
  /** The name of the icon, as the CMS writes it: "fa fa-phone-o". */
  icone: string;
  titulo: string;
  texto: string;
  contatos: unknown[];
}

const CAMINHO = 'Cms/institucional';

@Service()
export class InstitucionalService {
  private readonly cache = inject(CacheService);
  private readonly api = inject(ApiService);

  /** `forcar` asks the back end again. */
  get(forcar = false): Resposta<Institucional> {
    return defer(async () => {
      if (forcar) await this.cache.renew(chaveDe(CAMINHO));
    }).pipe(switchMap(() => this.api.emSilencio.lerDoCache<Institucional | null>(CAMINHO)));
  }
}
