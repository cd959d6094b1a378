/*
 * Loads the people whose authorisations may be seen, then either moves on or asks for a choice.
 * Once they have loaded, an effect starts `seguir`, which first tries the order named by a push
 * notification and then the case of a single person. Only if neither applies does it clear
 * `seguindo`, which reveals the list. A tap and the automatic choice both end in
 * `selecionarPlanoSaude`, so the person is remembered in the same way.
 */
import {
  Component,
  DestroyRef,
  booleanAttribute,
  computed,
  effect,
  inject,
  input,
  signal,
  untracked,
} from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { FuncionalidadeCodigoErro } from '#core/http/codigo-erro';
import { recurso } from '#core/http/consulta';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type { PacienteAutorizacao } from '../../../lines/health/autorizacao-dezevi-zaude';
import { ListaDeBeneficiariosComponent } from '../../shared/lista-de-beneficiarios-component';
import { falhaComCodigo } from '../falha-com-codigo';
import { PacientesAutorizacaoService } from '../pacientes-autorizacao-service';

/**
 * Asks whose authorisations the member wants to see. Goes on by itself if there is only one person, or if a
 * push notification names an order.
 */
@Component({
  selector: 'app-autorizacao-selecao-beneficiario',
  imports: [EsperaComponent, GenericHeaderComponent, IonContent, ListaDeBeneficiariosComponent],
  template: `
    <generic-header
      type="actions"
      title="Autorizações"
      hasBack
      [defaultHref]="defaultHref() || '/produtos/saude-seguradora'"
      ><p>Seguro Saúde</p></generic-header
    >
    <ion-content>
      @if (pacientes.hasValue() && !seguindo()) {
        <app-lista-de-beneficiarios
          produto="saude"
          [pacientes]="pacientes.value()"
          (escolher)="selecionarPlanoSaude($event)"
        />
      } @else {
        <app-espera [recurso]="pacientes" [texto]="errorMessage()" />
      }
    </ion-content>
  `,
  host: { line: 'saude' },
})
export class AutorizacaoSelecaoBeneficiarioPage {
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly pacientesService = inject(PacientesAutorizacaoService);
  private readonly destroyRef = inject(DestroyRef);

  readonly defaultHref = input<string>();
  readonly numeroAutorizacao = input<string | number>();
  readonly push = input(false, { transform: booleanAttribute });

  protected readonly pacientes = recurso({ stream: () => this.pacientesService.carregar() });
  /** True until it is clear that the member has to choose: the page may go on by itself. */
  protected readonly seguindo = signal(true);
  protected readonly errorMessage = computed(() =>
    falhaComCodigo(this.pacientes.error(), FuncionalidadeCodigoErro.gestaoPermissao),
  );

  constructor() {
    // Runs when the people arrive, and again if they are loaded anew; while loading or after a
    // failure it does nothing.
    effect(() => {
      if (!this.pacientes.hasValue()) return;
      const pacientes = this.pacientes.value();
      // `seguir` reads the inputs before its first await. Without `untracked` the effect would
      // depend on them too, and a change in one could start a second navigation.
      untracked(() => void this.seguir(pacientes));
    });
  }

  protected selecionarPlanoSaude(paciente: PacienteAutorizacao): void {
    const pacientes = this.pacientes.value() ?? [];
    // With one person this page would go on by itself again when the member comes back to it. So
    // the list takes its place in the history and also inherits its `defaultHref`.
    const unico = pacientes.length === 1;
    // Saved before the navigation, so that the choice is already stored when the list opens.
    this.pacientesService.escolher(paciente);
    void this.navegacaoService.avancar('/produtos/saude-seguradora-autorizacoes/lista', {
      queryParams: {
        defaultHref: unico ? this.defaultHref() : undefined,
        numeroAutorizacao: this.numeroAutorizacao(),
      },
      replaceUrl: unico,
    });
  }

  private async seguir(pacientes: PacienteAutorizacao[]): Promise<void> {
    // False without a push, undefined if no waiting order was found. A failed search is turned
    // into undefined as well, so that the member still gets the normal choice instead of an
    // endless wait.
    const pendente =
      this.push() &&
      (await this.pacientesService
        .acharPendente(String(this.numeroAutorizacao()), pacientes)
        .catch(() => undefined));
    // The search may take a while. If the member has left the page by then, going on would pull
    // them away from where they are.
    if (this.destroyRef.destroyed) return;

    if (pendente) {
      // The found record travels as navigation state, with a `defaultHref` to the home page added.
      // Replacing this page keeps it from running the same search again on the way back.
      await this.navegacaoService.avancar(
        '/produtos/saude-seguradora-autorizacoes/detalhe-autorizacao',
        { state: { ...pendente, defaultHref: '/orbel/home' }, replaceUrl: true },
      );
    } else if (pacientes.length === 1) this.selecionarPlanoSaude(pacientes[0]);
    else this.seguindo.set(false);
  }
}
