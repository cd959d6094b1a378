import { Service } from '@angular/core';
import type { CanDeactivate } from '@angular/router';

/** A page that decides whether the member may leave it, at once; it may ask something meanwhile. */
export interface PaginaQueRetem {
  canDeactivate(): unknown;
}

/** Asks every page that has a say. */
@Service()
export class CanDeactivateGuard implements CanDeactivate<Partial<PaginaQueRetem> | null> {
  canDeactivate(pagina: Partial<PaginaQueRetem> | null): boolean {
    return !pagina?.canDeactivate || Boolean(pagina.canDeactivate());
  }
}
