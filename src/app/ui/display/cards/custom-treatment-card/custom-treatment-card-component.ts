import { NgTemplateOutlet, UpperCasePipe } from '@angular/common';
import {
  Component,
  type TemplateRef,
  booleanAttribute,
  computed,
  input,
  output,
} from '@angular/core';

interface Largura {
  /** Width of the line's placeholder while the card is loading. */
  skeletonWidth?: string;
}

export interface CustomTreatmentCardData {
  id?: string | number | null;
  headers?: (Largura & { label?: string | null; value?: string | number | null })[] | null;
  title?: string | (Largura & { label?: string | null }) | null;
  items?:
    | (Largura & {
        label?: string | null;
        value?: string | number | null;
        /** Shows that the appointment is in person. */
        presencial?: boolean | null;
      })[]
    | null;
  action?: Largura | null;
  actionTemplate?: TemplateRef<unknown> | null;
  actionFeedbackTemplate?: TemplateRef<unknown> | null;
  skeletonActionFeedbackTemplate?: TemplateRef<unknown> | null;
}

/**
 * The card of a record in a list, such as a consultation, an authorisation or a claim. A tap opens the record.
 */
@Component({
  selector: 'custom-treatment-card',
  imports: [NgTemplateOutlet, UpperCasePipe],
  templateUrl: './custom-treatment-card-component.html',
  styleUrl: './custom-treatment-card-component.scss',
})
export class CustomTreatmentCardComponent {
  readonly data = input<CustomTreatmentCardData | null>();
  readonly skeleton = input(false, { transform: booleanAttribute });
  readonly showFooter = input(true, { transform: booleanAttribute });

  readonly action = output();

  protected readonly titulo = computed(() => {
    const title = this.data()?.title;
    return typeof title === 'string' ? title : title?.label;
  });

  /** Widths of the placeholders, one for each line to come. The title's is the widest. */
  protected readonly espera = computed(() => {
    const { headers, id, title, items } = this.data() ?? {};
    const larguras = (linhas: Largura[] | null | undefined, padrao: string) =>
      (linhas ?? []).map(({ skeletonWidth }) => skeletonWidth ?? padrao);
    return [
      ...(id ? ['30%'] : []),
      ...(title ? larguras([typeof title === 'string' ? {} : title], '70%') : []),
      ...larguras(headers, '40%'),
      ...larguras(items, '55%'),
    ];
  });
}
