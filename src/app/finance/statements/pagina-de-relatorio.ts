import { Directive, type Signal, computed, effect, inject, input, untracked } from '@angular/core';
import { FormControl, Validators } from '@angular/forms';
import { NavController } from '@ionic/angular/nav-controller';

import type { Resposta } from '#core/http/api-service';
import { ConsultaAoToque } from '#core/navigation/consulta-ao-toque';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { aindaAqui } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { DiaCorrente } from '#core/text/dia-corrente';
import { BaseFormPage } from '#ui/controls/base-form-page/base-form-page';
import { acompanhar } from '#ui/controls/campo/acompanhar';
import type { HeaderAction } from '#ui/display/headers/header-action';
import type { Relatorio } from '../../lines/payments/relatorio';
import { avisarAusencia } from '../shared/avisar-ausencia';
import { EntregaService } from '../shared/entrega-service';
import type { Ramo } from '../shared/ramos';

/** Statements are of years that have ended. */
export function ultimoAno(): string {
  return String(new Date().getFullYear() - 1);
}

/**
 * The years to choose from: from the last year that has ended, or from the present one, back to the first that
 * the insurer has records of. A page that stays open over the turn of the year offers one more.
 */
export function anosDesde2009(comOAtual = false): Signal<string[]> {
  const { ano } = inject(DiaCorrente);
  return computed(() => {
    const ultimo = comOAtual ? ano() : ano() - 1;
    return Array.from({ length: ultimo - 2008 }, (_, i) => String(ultimo - i));
  });
}

/** Base of the forms that ask the insurer for a report of one product line. */
@Directive()
export abstract class PaginaDeRelatorio extends BaseFormPage {
  private readonly configuracaoService = inject(ConfiguracaoService);
  private readonly entrega = inject(EntregaService);
  private readonly navController = inject(NavController);
  protected readonly modalService = inject(ModalService);
  protected readonly navegacao = inject(NavegacaoService);
  protected readonly consulta = new ConsultaAoToque();

  readonly defaultHref = input<string>();

  protected readonly ramoSelecionado = new FormControl<Ramo | null>(null, Validators.required);

  /**
   * Goes back to the page below. Without one it leads to `defaultHref`, or else to the home page of the chosen
   * line.
   */
  protected readonly voltar: HeaderAction = {
    fn: umaVez(async () => {
      if (await this.navController.pop()) return;
      const ramo = this.ramoSelecionado.value?.value ?? '';
      const rota =
        this.defaultHref() ?? (await aindaAqui(this.configuracaoService.atualizarRota(ramo)));
      await this.navegacao.voltarPara(rota ?? '/orbel/home');
    }),
  };

  constructor() {
    super();
    const escolha = computed(() => JSON.stringify(acompanhar(this.form).value));
    // Each change in the form cancels a running request, so that no statement shows under another plan or year.
    effect(() => {
      escolha();
      untracked(() => this.consulta.cancelar());
    });
  }

  protected oferecer(
    relatorio: Relatorio,
    title: string | undefined,
    porEmail: Resposta<string>,
  ): void {
    const enviar = umaVez(() => this.entrega.enviarPorEmail(porEmail));
    void this.entrega.oferecer(
      { title, description: relatorio.mensagem },
      { nome: 'relatorio', link: relatorio.downloadLink },
      {
        label: 'Enviar por e-mail',
        callback: () => void enviar(),
      },
    );
  }

  protected avisarAusencia(erro: unknown, title: string, description?: string): void {
    avisarAusencia(this.modalService, erro, title, description);
  }
}
