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
  /** While loading: how wide the line will be. */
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
        /** In person. */
        presencial?: boolean | null;
      })[]
    | null;
  action?: Largura | null;
  actionTemplate?: TemplateRef<unknown> | null;
  actionFeedbackTemplate?: TemplateRef<unknown> | null;
  skeletonActionFeedbackTemplate?: TemplateRef<unknown> | null;
}

/** A record of a list (a consultation, an authorisation, a claim) that opens at a tap. */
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

  /** The lines that will come, the title's as the widest. */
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
