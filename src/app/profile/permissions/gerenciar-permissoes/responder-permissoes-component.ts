/*
 * Loads the permissions that one relative offers or has already shared, and merges them with the
 * member's answers. The answers live in `escolhas`, apart from the loaded data; `itens` joins the
 * two, and the checks for change and completeness are derived from it. `salvar` consults those
 * checks and then emits the full set through `enviar`, which leaves the request to the parent.
 */
import { Component, ElementRef, computed, inject, input, output, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { recurso, valorDe } from '#core/http/consulta';
import { ToastDezevizService } from '#core/overlays/toast-dezeviz-service';
import { TitleCasePipe } from '#core/text/title-case-pipe';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GestaoPermissoesService } from '../../../lines/family/gestao-permissoes-service';
import {
  type AlteracaoDePermissoes,
  CARTAO_SAUDE,
  type PermissaoRecebida,
  type PlanoDasPermissoes,
} from '../../../lines/family/permissoes';
import { PessoaComponent } from '../../shared/pessoa-component';
import { SEM_ALTERACOES, avisoDePendencia } from '../avisos';
import { EsperaDePermissoesComponent } from '../espera-de-permissoes-component';
import { descreverConcedente } from '../familia';
import { permissoesDoConcedente } from './do-concedente';
import { PermissaoComponent } from './permissao-component';
import { RegrasETermosComponent } from './regras-e-termos-component';

/** The member accepts or refuses each permission that a relative offers, or changes what they have accepted. */
@Component({
  selector: 'responder-permissoes',
  imports: [
    EsperaDePermissoesComponent,
    IonContent,
    IonFooter,
    PermissaoComponent,
    PessoaComponent,
    RegrasETermosComponent,
    TitleCasePipe,
    VazioComponent,
  ],
  templateUrl: './responder-permissoes-component.html',
  styleUrl: './etapa.scss',
  styles: `
    [role='radiogroup'] {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-2) var(--space-8);
    }
    label {
      display: flex;
      align-items: center;
      gap: var(--space-2);
      min-height: var(--touch);
      font: var(--type-label);
    }
    [aria-invalid='true'] .ui-mark {
      border-color: var(--danger);
    }
  `,
})
export class ResponderPermissoesComponent {
  private readonly elemento = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly service = inject(GestaoPermissoesService);
  private readonly toast = inject(ToastDezevizService);

  readonly plano = input.required<PlanoDasPermissoes>();
  readonly concedente = input.required<string>();
  readonly aceitando = input.required<boolean>();
  readonly titular = input(false);
  readonly regras = output();
  readonly enviar = output<AlteracaoDePermissoes>();
  readonly cancelar = output();

  protected readonly descrever = descreverConcedente;
  /**
   * Loads again when the relative or the mode changes. Accepting asks for the `PENDING`
   * permissions, changing asks for the `ACCEPTED` ones.
   */
  protected readonly recebidas = recurso({
    params: () => ({ cpf: this.concedente(), aceitando: this.aceitando() }),
    stream: ({ params }) =>
      permissoesDoConcedente(
        this.service,
        this.plano(),
        params.cpf,
        params.aceitando ? 'PENDING' : 'ACCEPTED',
      ),
  });
  /**
   * Answers by `permissionName`. A missing key means that the member hasn't touched that
   * permission, which is not the same as `false`.
   */
  private readonly escolhas = signal<Partial<Record<string, boolean>>>({});
  protected readonly itens = computed(() =>
    (valorDe(this.recebidas)?.permissoes ?? []).map((permissao) => {
      // A holder always sees the family's cards.
      const fixa = this.titular() && permissao.permissionName === CARTAO_SAUDE;
      // `null` means not answered yet. A pending permission starts there, so accepting and
      // refusing both count as a change. An accepted one starts at `true`: switching it to `false`
      // sets `mudou`, and switching back clears it.
      const inicial = fixa || !this.aceitando() ? true : null;
      // Needs `??`, since `||` would throw away a refusal and fall back to the initial value.
      const valor = this.escolhas()[permissao.permissionName] ?? inicial;
      return { permissao, fixa, valor, mudou: valor !== inicial };
    }),
  );
  /**
   * Fixed rows start at `true`, so a list made only of them has no change to detect. The second
   * condition lets the member confirm such a list while accepting.
   */
  private readonly alterado = computed(
    () => this.dirty || (this.aceitando() && this.itens().every(({ fixa }) => fixa)),
  );
  private readonly respondido = computed(() => this.itens().every(({ valor }) => valor !== null));
  protected readonly pronto = computed(() => this.alterado() && this.respondido());
  protected readonly formSubmited = signal(false);

  /** The member has changed an answer and not sent it. */
  get dirty(): boolean {
    return this.itens().some(({ mudou }) => mudou);
  }

  protected escolher({ permissionName }: PermissaoRecebida, valor: boolean): void {
    // Builds a new object because a signal compares by reference: changing the old one in place
    // would not update `itens`.
    this.escolhas.update((escolhas) => ({ ...escolhas, [permissionName]: valor }));
  }

  protected salvar(): void {
    // Set before the checks, so that the page can mark what is unanswered even when nothing is
    // sent.
    this.formSubmited.set(true);
    // Unanswered permissions are marked on the page: the toast is only for answers without a change.
    if (!this.alterado() && this.respondido())
      this.toast.showToastRef(avisoDePendencia(SEM_ALTERACOES));
    if (!this.pronto()) {
      // Finds the first group without a checked radio and focuses its first input. If every group
      // is answered nothing matches, and the focus stays where it is.
      this.elemento
        .querySelector<HTMLElement>('[role=radiogroup]:not(:has(:checked)) input')
        ?.focus();
      return;
    }
    // Sends every row, not just the changed ones. The card permission is left out when it has no
    // `id`. No `valor` is `null` at this point, because `pronto` requires an answer for each row.
    this.enviar.emit({
      segment: 'SAUDE',
      contract: this.plano().contrato,
      familyCode: this.plano().codigoFamilia,
      document: this.concedente(),
      permissions: this.itens()
        .filter(
          ({ permissao }) => permissao.permissionName !== CARTAO_SAUDE || permissao.id != null,
        )
        .map(({ permissao, valor }) => ({
          type: permissao.permissionName,
          agents: [{ document: permissao.document, value: valor }],
        })),
    });
  }
}
