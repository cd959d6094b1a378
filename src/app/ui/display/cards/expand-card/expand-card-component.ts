import { Component, booleanAttribute, input, linkedSignal, output } from '@angular/core';

/**
 * A card that opens and closes at a tap on its title. Content with the class "title-start" stands before the
 * title, all other content in the body.
 */
@Component({
  selector: 'expand-card',
  templateUrl: './expand-card-component.html',
  styleUrls: ['../recolher.scss', './expand-card-component.scss'],
  // Remove the attribute: browsers would show the title a second time, as a tooltip.
  host: { '[attr.title]': 'null' },
})
export class ExpandCardComponent {
  readonly title = input<string | null>();
  readonly expanded = input(false, { transform: booleanAttribute });
  readonly largeTitle = input(false, { transform: booleanAttribute });
  readonly primaryText = input(false, { transform: booleanAttribute });
  readonly leftTitle = input(false, { transform: booleanAttribute });
  readonly divisor = input(false, { transform: booleanAttribute });
  readonly dezeviz = input(false, { transform: booleanAttribute });
  readonly styleTitle = input<Record<string, string> | null>();

  readonly toggleClick = output<boolean>();

  protected readonly aberto = linkedSignal(() => this.expanded());

  protected alternar(): void {
    this.aberto.update((aberto) => !aberto);
    this.toggleClick.emit(this.aberto());
  }
}
