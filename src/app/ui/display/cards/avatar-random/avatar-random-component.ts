import { Component, computed, input, linkedSignal } from '@angular/core';

import { StringUtils } from '#core/text/string-utils';
import { corLegivel } from '#ui/display/cor';

const CORES = ['#ff7904', '#ed1551', '#b1d34b', '#61149e'];

/**
 * A person's photo, or the first letter of the name on a coloured circle. The same name always has the same
 * colour.
 */
@Component({
  selector: 'avatar-random',
  template: `
    @if (foto(); as endereco) {
      <img class="ui-avatar" [alt]="nome() ?? ''" [src]="endereco" (error)="falhou.set(true)" />
    } @else {
      <span class="ui-avatar" [style.background]="fundo()" [style.color]="letra()">
        {{ inicial() }}
      </span>
    }
  `,
  styles: `
    img {
      object-fit: cover;
    }
  `,
})
export class AvatarRandomComponent {
  readonly src = input<string | null>();
  readonly nome = input<string | null>();

  protected readonly falhou = linkedSignal({ source: this.src, computation: () => false });
  protected readonly foto = computed(() => {
    if ((this.src() ?? '').length > 2 && !this.falhou()) return this.src();
    return (this.nome() ?? '').length > 2 ? null : 'assets/icon/user.svg';
  });
  protected readonly inicial = computed(() => StringUtils.inicial(this.nome()));
  private readonly cor = computed(() => CORES[numeroDoNome(this.nome() ?? '')]);
  protected readonly fundo = computed(() => `color-mix(in srgb, ${this.cor()} 10%, white)`);
  protected readonly letra = computed(() => corLegivel(this.cor(), '#f5f5f5'));
}

/** Turns all letters of a name into a number from 0 to 3, for its colour. */
export function numeroDoNome(nome: string): number {
  let soma = 0;
  for (let i = 0; i < nome.length; i++) soma = (soma * 31 + nome.charCodeAt(i)) | 0;
  return Math.abs(soma % CORES.length);
}
