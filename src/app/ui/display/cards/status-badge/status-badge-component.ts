import { Component, computed, input } from '@angular/core';

import { corLegivel, normalizarCor } from '#ui/display/cor';
import { PopoverTooltipDirective } from '#ui/overlays/popover-tooltip/popover-tooltip-directive';

/** The colour of the letters where none is given. */
const CHUMBO = '#222a36';

/** Each state has a look of its own in the theme. */
const CLASSES = {
  success: 'is-success',
  warning: 'is-warning',
  danger: 'is-danger',
  atraso: 'is-danger',
  biometria: 'is-warning',
  'biometria-pendente': 'is-warning',
  telemedicina: 'is-remote',
  default: '',
  'a-caminho': 'a-caminho',
};

export interface StatusBadgeConfig {
  text?: string | null;
  icon?: string | null;
  size?: 'lg' | 'sm' | '' | null;
  /** A known state. It alone decides the colours. */
  dezevizType?: keyof typeof CLASSES | '' | null;
  textColor?: string | null;
  borderColor?: string | null;
  backgroundColor?: string | null;
  /** An explanation, as HTML, behind an information button. */
  tooltip?: string | null;
}

/** Keeps the place of a badge that is on its way. */
export const BADGE_A_CAMINHO: StatusBadgeConfig = { text: '\u00a0', dezevizType: 'a-caminho' };

@Component({
  selector: 'status-badge',
  imports: [PopoverTooltipDirective],
  template: `
    @if (visivel(); as badge) {
      <span class="ui-badge" [class]="classes()" [style]="cores()">
        @if (badge.icon) {
          <i aria-hidden="true" [class]="badge.icon"></i>
        }
        {{ badge.text }}
        @if (badge.tooltip) {
          <button
            type="button"
            [attr.aria-label]="'O que é ' + (badge.text || 'isto')"
            [popoverTooltip]="{ description: badge.tooltip }"
          >
            <i class="fal fa-info-circle" aria-hidden="true"></i>
          </button>
        }
      </span>
    }
  `,
  styleUrl: './status-badge-component.scss',
})
export class StatusBadgeComponent {
  readonly config = input<StatusBadgeConfig | null>();

  /** Without a word or an icon it would be an empty spot. */
  protected readonly visivel = computed(() => {
    const badge = this.config();
    return badge?.text || badge?.icon ? badge : null;
  });

  protected readonly classes = computed(() => {
    const { dezevizType, size } = this.config() ?? {};
    return `${dezevizType ? CLASSES[dezevizType] : 'is-neutral'} ${size ? `--${size}` : ''}`;
  });

  /** The back end's colours, as far as they can be read. */
  protected readonly cores = computed(() => {
    const { dezevizType, textColor, borderColor, backgroundColor } = this.config() ?? {};
    if (dezevizType) return {};
    const fundo = backgroundColor ? normalizarCor(backgroundColor) : undefined;
    const letra = textColor || (fundo && CHUMBO);
    return {
      color: letra ? corLegivel(normalizarCor(letra), fundo ?? '#dce2ec') : undefined,
      'background-color': fundo,
      'border-color': borderColor ? normalizarCor(borderColor) : undefined,
    };
  });
}
