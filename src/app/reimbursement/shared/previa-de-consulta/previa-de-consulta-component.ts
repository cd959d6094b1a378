/*
 * Runs the request for a consultation's preview, from the form to the result. The form starts with
 * the day alone, and `ngOnInit` adds the controls that the parent supplies. On submit, the day
 * goes to the parent's `calcular`, and the answer ends in one of three places: `previa` for a
 * result, a dialog for a refusal with a message, or `falha` for an error.
 */
import { Component, type OnInit, computed, inject, input, signal } from '@angular/core';
import { type AbstractControl, FormRecord, ReactiveFormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import type { Resposta } from '#core/http/api-service';
import type { Recarregavel } from '#core/http/consulta';
import { motivoDaFalha } from '#core/http/desfecho';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { aindaAqui, deixarPassar } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { type Dayjs, dayjs } from '#core/text/dayjs';
import { DiaCorrente } from '#core/text/dia-corrente';
import { valorOuZero } from '#core/text/dinheiro';
import { BaseFormPage } from '#ui/controls/base-form-page/base-form-page';
import { DatetimeInputComponent } from '#ui/controls/datetime-input/datetime-input-component';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type { HeaderAction } from '#ui/display/headers/header-action';
import { avisar } from '../avisar';
import { aPreencher, diaDe } from '../campos';
import { IMPREVISTO, aceito } from '../envio';
import {
  EsperaDosDadosComponent,
  estaoProntos,
} from '../espera-dos-dados/espera-dos-dados-component';
import { raizDaSaude } from '../raiz';
import type { CalculoPreviaReembolso } from '../reembolso';
import { ResultadoPreviaReembolsoComponent } from './resultado-previa-reembolso-component';

/** Whether the answer has a result. A refusal may come with a record of zeros. */
function temResultado({ valorCalculado, msgErro }: CalculoPreviaReembolso): boolean {
  // A message counts as a result too, so that `submit` can show it in its dialog. With a
  // `valorCalculado` of 0 and an empty `msgErro`, both sides are false and the answer has no
  // result.
  return !!msgErro || !!valorOuZero(valorCalculado);
}

/**
 * The frame of a consultation's preview: it asks for the day, lets the back end calculate the amount and shows
 * the result. The page puts its other fields inside.
 */
@Component({
  selector: 'app-previa-de-consulta',
  imports: [
    AvisoDeFalhaComponent,
    DatetimeInputComponent,
    EsperaDosDadosComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    ReactiveFormsModule,
    ResultadoPreviaReembolsoComponent,
    VazioComponent,
  ],
  templateUrl: './previa-de-consulta-component.html',
  styles: `
    :host {
      display: contents;
    }
    aviso-de-falha {
      margin-bottom: var(--space-3);
    }
  `,
})
export class PreviaDeConsultaComponent extends BaseFormPage implements OnInit {
  private readonly diaCorrente = inject(DiaCorrente);
  private readonly modalService = inject(ModalService);
  private readonly navegacaoService = inject(NavegacaoService);

  /** Asks the back end for the preview of a day, "YYYY-MM-DD". */
  readonly calcular = input.required<(dia: string) => Resposta<CalculoPreviaReembolso>>();
  /** The fields that the page adds to the form. */
  readonly campos = input<Record<string, AbstractControl>>({});
  /**
   * The sources that `pronto` checks.
   */
  readonly dados = input<readonly Recarregavel[]>([]);
  readonly semPaciente = input(false);
  readonly paginaOrigem = input<string>();

  protected readonly dataPedido = aPreencher<Dayjs>();
  /**
   * A FormRecord, since the names of the other controls are known only at run time.
   */
  readonly form = new FormRecord<AbstractControl>({ dataPedido: this.dataPedido });

  protected readonly hoje = computed(() => dayjs(this.diaCorrente.hoje()));
  protected readonly falha = signal('');
  /**
   * Stays undefined until a calculation succeeds. A refusal with a message doesn't change it.
   */
  protected readonly previa = signal<CalculoPreviaReembolso | undefined>(undefined);
  protected readonly pronto = computed(() => estaoProntos(this.dados()));
  /**
   * Logs the click, then chooses the way back. The content of `paginaOrigem` doesn't matter, only
   * whether it is set: with any non-empty text the route is the preview history, otherwise the
   * root.
   */
  protected readonly voltar: HeaderAction = {
    fn: () => {
      this.eventLogger.log('click_fechar_previa_consulta_reembolso_saude_SV');
      return this.paginaOrigem()
        ? this.navegacaoService.voltarPara(`${raizDaSaude()}/historico/previa`)
        : this.navegacaoService.voltar(raizDaSaude());
    },
  };

  ngOnInit(): void {
    this.registrerScreenView('solicitar_previa_reembolso_consulta_saude_SV');
    // Inputs have no values yet in the constructor, so the controls are added here. This happens
    // once: a later change of `campos` doesn't reach the form. `addControl` keeps a control that
    // already has the name, so a field called `dataPedido` wouldn't replace the day.
    for (const [nome, controle] of Object.entries(this.campos()))
      this.form.addControl(nome, controle);
  }

  readonly submit = umaVez(async () => {
    // Clears the message of the previous attempt before the new one starts.
    this.falha.set('');
    try {
      // `calcular` takes a string, so a day that `diaDe` can't give becomes an empty one.
      const dia = diaDe(this.dataPedido.value) ?? '';
      const previa = await aindaAqui(aceito(this.calcular()(dia), temResultado));
      // A refusal with a message is an answer, not a failure: it opens a dialog and leaves `falha`
      // empty.
      if (previa.msgErro)
        await avisar(this.modalService, { title: 'Atenção', description: previa.msgErro });
      else this.previa.set(previa);
    } catch (erro) {
      // Must come before `falha` is set: if it throws the error on, no message appears on the
      // page.
      deixarPassar(erro);
      // With `||`, an empty reason also falls back to the general text, so a failure that gets
      // here always sets a message if IMPREVISTO has one.
      this.falha.set(motivoDaFalha(erro) || IMPREVISTO);
    }
  });

  /**
   * Leaves for the root whatever `paginaOrigem` says, unlike `voltar`.
   */
  protected concluir(): void {
    void this.navegacaoService.voltarPara(raizDaSaude());
  }
}
