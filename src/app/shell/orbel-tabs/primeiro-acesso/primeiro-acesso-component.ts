import { DOCUMENT, Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';

import { ConfigStore } from '#core/settings/config-store';
import { gravarLocal, lerLocal } from '#core/storage/local-json';

const CHAVE = 'alreadyLoggedIn';
const ENTRE_DICA_E_CARTAO = 15;

/**
 * Shows a hint beside the element that a page has put into `tourTooltip` of the `ConfigStore`. After a tap the
 * hint never comes back.
 */
@Component({
  selector: 'app-primeiro-acesso',
  templateUrl: './primeiro-acesso-component.html',
  styleUrl: './primeiro-acesso-component.scss',
})
export class PrimeiroAcessoComponent {
  private readonly janela = inject(DOCUMENT).defaultView;
  private readonly ancora = toSignal(inject(ConfigStore).select('tourTooltip'));
  private readonly vista = signal(lerLocal(CHAVE) !== null);

  protected readonly lugar = computed(() => {
    const ancora = this.ancora();
    if (!ancora || this.vista()) return null;
    const { top, left, width, height, right } = ancora.getBoundingClientRect();
    return {
      top,
      left,
      width,
      height,
      raio: this.janela?.getComputedStyle(ancora).borderRadius ?? '0',
      fimDaDica: top - ENTRE_DICA_E_CARTAO,
      seta: right - width / 2,
    };
  });

  protected fechar(): void {
    gravarLocal(CHAVE, true);
    this.vista.set(true);
  }
}
