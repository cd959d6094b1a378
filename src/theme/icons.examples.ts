import { Component } from '@angular/core';

/** Every icon that is drawn, by its class, and one from the icon font. */
@Component({
  selector: 'icons-examples',
  template: `
    @for (nome of nomes; track nome) {
      <span><i class="fal" aria-hidden="true" [class]="nome"></i> {{ nome.slice(3) }}</span>
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(auto-fill, minmax(min(9rem, 100%), 1fr));
      gap: var(--space-2);
    }

    i {
      font-size: 24px;
    }
  `,
})
export default class IconsExamples {
  protected readonly nomes = [...desenhados(), 'fa-anchor'];
}

function desenhados(): string[] {
  const regras = [...document.styleSheets].flatMap((folha) => [...folha.cssRules]);
  const icones = regras.filter((regra) => regra.cssText.includes('--icon:'));
  return icones.flatMap(({ cssText }) => cssText.split('{', 1)[0].match(/(?<=^\.)fa-[\w-]+/) ?? []);
}
