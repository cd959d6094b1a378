import { Component, computed, input } from '@angular/core';

import { corLegivel, normalizarCor } from '#ui/display/cor';
import { PopoverTooltipDirective } from '#ui/overlays/popover-tooltip/popover-tooltip-directive';

/** The text colour for badges that have a background colour, but no text colour. */
const CHUMBO = '#222a36';

/** The theme's class for each known state. */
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
  /** A known state. If set, it decides the colours, and those below are ignored. */
  dezevizType?: keyof typeof CLASSES | '' | null;
  textColor?: string | null;
  borderColor?: string | null;
  backgroundColor?: string | null;
  /** Shows an information button that opens this explanation. HTML. */
  tooltip?: string | null;
}

/** A placeholder while the badge is loading. */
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

  /** A badge without text and icon would be an empty spot: don't draw it. */
  protected readonly visivel = computed(() => {
    const badge = this.config();
    return badge?.text || badge?.icon ? badge : null;
  });

  protected readonly classes = computed(() => {
    const { dezevizType, size } = this.config() ?? {};
    return `${dezevizType ? CLASSES[dezevizType] : 'is-neutral'} ${size ? `--${size}` : ''}`;
  });

  /** The back end's colours. The text colour is changed until it can be read on the background. */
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
