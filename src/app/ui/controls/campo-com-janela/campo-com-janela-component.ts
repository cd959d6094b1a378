import { Component, booleanAttribute, input, output } from '@angular/core';

import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import type { Mascara } from '#ui/controls/mascara/mascara';
import type { CampoComJanela } from './campo-com-janela';

/**
 * Draws the fields that extend `CampoComJanela`: a tap opens their modal. With a `mascara` the value can also
 * be typed on a keyboard.
 */
@Component({
  selector: 'campo-com-janela',
  imports: [CustomInputComponent],
  template: `
    @let c = campo();
    <custom-input
      [estilo]="horizontal() ? 'is-horizontal' : ''"
      [id]="c.idCampo()"
      [label]="c.label()"
      [placeholder]="c.placeholder() || exemplo()"
      [suffix]="c.suffix()"
      [orientation]="c.orientation()"
      [classCss]="c.classCss()"
      [disabled]="c.desativado()"
      [erro]="c.mensagem()"
      [selectable]="!mascara()"
      [selectableIClass]="c.iClass() || icone()"
      [mask]="mascara()"
      [iClass]="mascara() && (c.iClass() || icone())"
      inputmode="none"
      [value]="c.texto()"
      (valueChange)="digitar.emit($event ?? '')"
      (blur)="sair.emit()"
      (openModal)="c.abrir()"
      (onTapIcon)="c.abrir()"
    />
  `,
  // Typed text doesn't wrap. Shrink it on narrow screens, so that a date with its time fits at any text size.
  styles: ':host { --field-size: min(1.0625rem, 7vw) }',
})
export class CampoComJanelaComponent {
  readonly campo =
    input.required<
      Pick<
        CampoComJanela<unknown>,
        | 'idCampo'
        | 'label'
        | 'placeholder'
        | 'suffix'
        | 'orientation'
        | 'classCss'
        | 'iClass'
        | 'desativado'
        | 'mensagem'
        | 'texto'
        | 'abrir'
      >
    >();
  readonly icone = input('far fa-angle-down');
  /** Placeholder of the empty field, unless the page gives its own. */
  readonly exemplo = input('');
  readonly mascara = input<Mascara | null>(null);
  /** Puts the label beside the field instead of above it. */
  readonly horizontal = input(false, { transform: booleanAttribute });

  readonly digitar = output<string>();
  readonly sair = output();
}
