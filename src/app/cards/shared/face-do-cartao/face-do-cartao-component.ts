import { Component, input } from '@angular/core';

/** One side of a card. Elements with the attribute "topo" stand on the line's colour, all others on white. */
@Component({
  selector: 'app-face-do-cartao',
  template: `
    <div class="topo" [style.background-image]="fundo() && 'url(' + fundo() + ')'">
      @if (emblema() && !fundo()) {
        <span class="ui-member-emblem" aria-hidden="true">
          <i class="fas" [class]="emblema()"></i>
        </span>
      }
      <ng-content select="[topo]" />
    </div>
    <div class="dados"><ng-content /></div>
  `,
  styleUrl: './face-do-cartao-component.scss',
  host: { class: 'ui-member', '[class.com-fundo]': 'fundo()' },
})
export class FaceDoCartaoComponent {
  readonly emblema = input<string | null>();
  /** The URL of a dark picture that replaces the line's colour. */
  readonly fundo = input<string | null>();
}
