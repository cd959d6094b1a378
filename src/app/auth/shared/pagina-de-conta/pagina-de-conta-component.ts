import {
  Component,
  ElementRef,
  Injector,
  afterNextRender,
  booleanAttribute,
  computed,
  inject,
  input,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { AbstractControl } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import type { EnvioUnico } from '#core/navigation/envio-unico';
import type { RotaDeDestino } from '#core/navigation/ler-rota';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AuthService } from '#core/session/auth-service';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type { HeaderAction } from '#ui/display/headers/header-action';

/**
 * The frame of the pages for log-in, sign-up and password: a plain header, a large title, the fields, and the
 * buttons at the bottom. All of it is one form, so that Enter sends from every field:
 *
 *     <pagina-de-conta titulo="Agora só falta uma senha" [formGroup]="form" (ngSubmit)="onSubmit()">
 *       <svg figura …></svg>
 *       <password-input …></password-input>
 *       <button rodape type="submit" class="ui-button">Começar</button>
 *     </pagina-de-conta>
 */
@Component({
  selector: 'pagina-de-conta',
  imports: [AvisoDeFalhaComponent, GenericHeaderComponent, IonContent, IonFooter],
  templateUrl: './pagina-de-conta-component.html',
  styleUrl: './pagina-de-conta-component.scss',
})
export class PaginaDeContaComponent {
  private readonly injector = inject(Injector);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly usuario = toSignal(inject(AuthService).currentUser);

  readonly titulo = input<string | null>();
  /** The title in the header's bar, above the large title. */
  readonly cabecalho = input<string | null>();
  readonly semVoltar = input(false, { transform: booleanAttribute });
  /** The route that the back button opens when there is no page below. */
  readonly voltarPara = input<RotaDeDestino>('/login');
  /** What the back button does instead of leading back. */
  readonly aoVoltar = input<HeaderAction>();
  /** On pages with several steps, from the second one on: goes one step back, by each back button. */
  readonly passoAnterior = input<(() => unknown) | null>();
  readonly acoes = input<HeaderAction[]>();
  /** The page's form: once something is typed into it, leaving the page asks first. */
  readonly formulario = input<Pick<AbstractControl, 'dirty'> | null>();
  /** Its `avisoAoSair` is shown to members who leave while the page sends. */
  readonly envio = input<Pick<EnvioUnico, 'avisoAoSair'>>();
  /** The error message of the whole form. */
  readonly falha = input<string | null>();
  /**
   * For the later steps of a flow: the route of its first step. What the member has typed there is kept only in
   * memory, so after a reload the page can only lead back to it.
   */
  readonly recomeco = input<RotaDeDestino>();

  private readonly conteudo = viewChild(IonContent);
  private readonly tituloGrande = viewChild<ElementRef<HTMLElement>>('tituloGrande');
  protected readonly perdeuDados = computed(
    () => !!this.recomeco() && !this.usuario()?.usuario?.cpf,
  );

  /** Scrolls to the last field of a page with a picture, which the on-screen keyboard would cover. */
  rolarAoFim(): void {
    void this.conteudo()?.scrollToBottom(300);
  }

  /**
   * For pages with several steps: scrolls to the title and focuses it, so that screen readers begin there too.
   */
  irAoTitulo(): void {
    afterNextRender(
      () => {
        void this.conteudo()?.scrollToTop(0);
        this.tituloGrande()?.nativeElement.focus({ preventScroll: true });
      },
      { injector: this.injector },
    );
  }

  protected recomecar(): void {
    void this.navegacaoService.abrirComoRaiz(this.recomeco() ?? '/login');
  }
}
