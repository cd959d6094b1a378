/*
 * Picks one card to show under the search results and opens what it advertises. In an emergency
 * the section's CMS setting is read, and if it turns the banner on, the urgent care card wins;
 * otherwise the searched specialties choose a programme. `model` and `abrir` both follow from
 * `programa`, so the button matches the card on screen.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { map } from 'rxjs';

import { CmsService } from '#core/cms/cms-service';
import { lerChaves } from '#core/cms/ler-chaves';
import { LinkExternoService } from '#core/cms/link-externo-service';
import { environment } from '#core/config/environment';
import { recurso } from '#core/http/consulta';
import { DezevizInfoCardComponent } from '#ui/display/cards/dezeviz-info-card/dezeviz-info-card-component';
import { SaudeSeguradoraAtendimentoRemotoService } from '../../../../teleconsultation/saude-seguradora-atendimento-remoto-service';
import { CARTAO_DO_PRONTO_ATENDIMENTO, programaDe } from './programa-destaque';

const FUNCIONALIDADE_DO_GUIA = 28;

/** Under the results: the care programme that fits the search or, in an emergency, a doctor by video. */
@Component({
  selector: 'destaque-do-guia',
  imports: [DezevizInfoCardComponent],
  template: `
    @if (!fechado() && model(); as model) {
      <dezeviz-info-card [model]="model" (clickExit)="fechado.set(true)" (clickButton)="abrir()" />
    }
  `,
  styles: `
    dezeviz-info-card {
      display: block;
      max-height: 40vh;
      padding: var(--space-2) var(--gutter) calc(var(--space-3) + var(--ion-safe-area-bottom, 0px));
      overflow-y: auto;
      background: var(--surface-page);
    }
  `,
})
export class DestaqueComponent {
  private readonly atendimentoRemoto = inject(SaudeSeguradoraAtendimentoRemotoService);
  private readonly cmsService = inject(CmsService);
  private readonly linkExternoService = inject(LinkExternoService);

  /** The specialties' codes, joined by ",". */
  readonly especialidades = input.required<string>();
  readonly urgencia = input.required<boolean>();

  private readonly configuracao = recurso({
    // `false` is turned into `undefined`, which tells the resource that there is nothing to load
    // outside an emergency.
    params: () => this.urgencia() || undefined,
    stream: () =>
      this.cmsService
        .getConfiguracaoSecao(environment.idTenant, FUNCIONALIDADE_DO_GUIA)
        .pipe(map(({ data }) => lerChaves<Record<string, unknown>>(data?.configuracao))),
  });
  /**
   * `hasValue()` has to come first, since reading the value of a failed resource throws. While the
   * setting loads, or if it fails, this is false and a fitting programme may show.
   */
  private readonly comProntoAtendimento = computed(
    () =>
      this.configuracao.hasValue() && !!this.configuracao.value()?.['exibirBannerAtendimento24Hrs'],
  );
  private readonly programa = computed(() =>
    this.comProntoAtendimento() ? undefined : programaDe(this.especialidades()),
  );
  protected readonly model = computed(() =>
    this.comProntoAtendimento() ? CARTAO_DO_PRONTO_ATENDIMENTO : this.programa()?.cartao,
  );
  /**
   * Nothing here sets it back to false, so a closed card stays closed for later specialties too,
   * while this component lives.
   */
  protected readonly fechado = signal(false);

  protected abrir(): void {
    // Having no programme stands for the urgent care card, because `programa` is undefined
    // whenever that card shows.
    const caminho = this.programa()?.caminho;
    if (!caminho) void this.atendimentoRemoto.acessoProntoAtendimento();
    else
      this.linkExternoService.abrirNavegadorInterno(`${environment.urlSiteSeguradora}/${caminho}`);
  }
}
