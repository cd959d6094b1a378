/*
 * Lets the member pick the contact that gets the recovery code and carries the choice to the next
 * page. The CPF of the current account feeds a resource that loads the registered contacts, and
 * `exigirContatos` is applied to each answer before the page reads it through `dados`. `proximo`
 * then turns the chosen type into one of two navigations, handing over account data as navigation
 * state.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonItem } from '@ionic/angular/ion-item';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { map } from 'rxjs';

import { recurso, valorDe } from '#core/http/consulta';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AuthService } from '#core/session/auth-service';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { PaginaDeContaComponent } from '../../shared/pagina-de-conta/pagina-de-conta-component';
import { exigirContatos } from '../exigir-contatos';

type TipoContato = 'sms' | 'email' | 'semAcesso';

/** The member chooses the registered contact that gets the code, or says that they can reach none. */
@Component({
  selector: 'app-tentar-outra-forma-selecao',
  imports: [EsperaComponent, IonItem, IonRadio, IonRadioGroup, PaginaDeContaComponent],
  templateUrl: './tentar-outra-forma-selecao-page.html',
  // Keep a phone number in one line.
  styles: 'strong { display: inline-block; max-width: 100% }',
})
export class TentarOutraFormaSelecaoPage {
  private readonly authService = inject(AuthService);
  private readonly navegacaoService = inject(NavegacaoService);

  readonly isPrimeiroAcesso = input<unknown>();

  private readonly conta = toSignal(this.authService.currentUser);
  protected readonly contatos = recurso({
    // A missing account and an empty CPF both end up as undefined, so there is a single value for
    // "nobody to ask about yet". Reading `conta` here makes the lookup follow the account when it
    // changes.
    params: () => this.conta()?.usuario.cpf || undefined,
    stream: ({ params }) =>
      this.authService.getDataRecoverPassword(params).pipe(map(exigirContatos)),
  });
  protected readonly dados = computed(() => valorDe(this.contatos));
  /**
   * The input may arrive as a boolean or as text, so it is compared as text: true and 'true' both
   * give false here, while an absent input becomes 'undefined' and gives true.
   */
  protected readonly podeEstarSemAcesso = computed(
    () => String(this.isPrimeiroAcesso()) !== 'true',
  );
  protected readonly tipoContato = signal<TipoContato | null>(null);

  protected proximo(): void {
    const tipoContato = this.tipoContato();
    // Null means that nothing has been chosen yet, and the tap then does nothing.
    if (!tipoContato) return;
    const usuario = this.conta()?.usuario;
    if (tipoContato === 'semAcesso') {
      const state = { valueCPF: usuario?.cpf };
      void this.navegacaoService.avancar('/tentar-outra-forma', { state });
    } else {
      // Only 'sms' and 'email' get this far, and the type becomes the last part of the path, as in
      // /insere-senhatemp-dezeviz/sms.
      void this.navegacaoService.avancar(['/insere-senhatemp-dezeviz', tipoContato], {
        queryParams: { primeiroAcesso: false },
        state: { usuario, titulo: 'Esqueci a senha' },
        replaceUrl: true,
      });
    }
  }
}
