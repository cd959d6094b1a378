/*
 * Edits the surgery team that the parent passes in through the two-way `membros` model. The small
 * form `novo` holds one person until `adicionar` moves the role's code and the amount into the
 * list. Each change replaces the array instead of altering it, which is what makes the parent, the
 * total and the rows follow. `podeSeguir` first takes in a person who is still in the form, then
 * lets the step pass only if the total equals the procedure's amount.
 */
import { Component, computed, inject, input, model } from '@angular/core';
import { FormGroup, ReactiveFormsModule } from '@angular/forms';

import { consulta, listaDe } from '#core/http/consulta';
import { ModalService } from '#core/overlays/modal-service';
import { perguntar } from '#core/overlays/perguntar';
import { formatarDinheiro, somar, valorOuZero } from '#core/text/dinheiro';
import { mesmoCodigo } from '#core/text/mesmo-codigo';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { CustomSelectInputComponent } from '#ui/controls/custom-select-input/custom-select-input-component';
import { aPreencher, valorValidator } from '../../shared/campos';
import { FalhaDasListasComponent } from '../../shared/falha-das-listas/falha-das-listas-component';
import type { MembroDaEquipe } from '../../shared/reembolso';
import { MensagemComponent } from '../mensagem/mensagem-component';
import { type FuncaoNaEquipe, ReembolsoService } from '../reembolso-service';

function totalDaEquipe(membros: readonly MembroDaEquipe[]): number {
  return somar(membros.map(({ valor }) => valorOuZero(valor)));
}

/** Who took part in a surgery, and what each was paid. The sum must be the procedure's amount. */
@Component({
  selector: 'app-equipe-medica',
  imports: [
    CustomInputComponent,
    CustomSelectInputComponent,
    FalhaDasListasComponent,
    MensagemComponent,
    ReactiveFormsModule,
  ],
  templateUrl: './equipe-medica-component.html',
  host: { class: 'ui-stack' },
})
export class EquipeMedicaComponent {
  private readonly modalService = inject(ModalService);
  private readonly service = inject(ReembolsoService);

  readonly membros = model.required<MembroDaEquipe[]>();
  readonly valorDoProcedimento = input.required<string | null>();

  protected readonly novo = new FormGroup({
    funcao: aPreencher<FuncaoNaEquipe>(),
    valor: aPreencher(valorValidator()),
  });
  protected readonly funcoes = consulta(() => this.service.buscarMembrosEquipe());
  protected readonly total = computed(() => totalDaEquipe(this.membros()));
  /**
   * An exact comparison of two numbers. In plain floating point 0.1 + 0.2 is not 0.3, so this
   * depends on `somar` leaving no such remainder.
   */
  protected readonly confere = computed(
    () => this.total() === valorOuZero(this.valorDoProcedimento()),
  );
  protected readonly listaDe = listaDe;
  protected readonly formatarDinheiro = formatarDinheiro;

  readonly linhas = computed(() =>
    this.membros().map(({ codigo, valor }) => {
      // A member carries no role name, so it is looked up by code. As long as no role in the list
      // has that code, the row reads "Membro da equipe".
      const funcao = listaDe(this.funcoes).find((outra) => mesmoCodigo(outra.codigo, codigo));
      return [funcao?.descricao ?? 'Membro da equipe', formatarDinheiro(valor)] as const;
    }),
  );

  /**
   * With an empty team `adicionar` runs even if the fields are incomplete: it then adds nobody,
   * but marks the fields as touched so that their errors can show.
   */
  podeSeguir(): boolean {
    // Add the person whose fields are filled in, even if the member hasn't tapped the button that adds them.
    if (this.novo.valid || !this.membros().length) this.adicionar();
    return this.confere();
  }

  protected adicionar(): void {
    const { funcao, valor } = this.novo.value;
    this.novo.markAllAsTouched();
    if (this.novo.invalid || !funcao || !valor) return;
    this.membros.update((membros) => [...membros, { codigo: funcao.codigo, valor }]);
    // Empties the fields, so that a following `podeSeguir` doesn't add the same person twice, and
    // clears the touched state.
    this.novo.reset();
  }

  protected async remover(indice: number): Promise<void> {
    // Keeps the object, not the index, because the list may change while the question is open.
    // Comparing by identity also means that of two people with the same role and amount only the
    // chosen one goes.
    const membro = this.membros()[indice];
    const pergunta = {
      title: 'Remover membro',
      description: 'Deseja realmente remover este membro da equipe médica?',
      nao: 'Manter',
      sim: 'Remover',
    };
    if (await perguntar(this.modalService, pergunta)) {
      this.membros.update((membros) => membros.filter((outro) => outro !== membro));
    }
  }
}
