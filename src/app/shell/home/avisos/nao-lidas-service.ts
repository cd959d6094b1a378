import { Injectable, inject } from '@angular/core';

import { contarNaoLidas } from '../../notifications/contar-nao-lidas';
import { HomeService } from '../home-service';

/** Keeps the number of unread notifications on the home's bell up to date. */
@Injectable()
export class NaoLidasService {
  constructor() {
    contarNaoLidas(inject(HomeService).naoLidas);
  }
}
