import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { catchError, map, of } from 'rxjs';

import { CmsService } from '#core/cms/cms-service';
import { AuthService } from '#core/session/auth-service';
import { nomeDeTratamento } from '#core/session/usuario-logado';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { SumirSeFalharDirective } from '#ui/display/media/sumir-se-falhar/sumir-se-falhar-directive';
import { carregarBloco } from '../carregar-bloco';

/** The insurer's welcome: the member's name beside a picture that the back end chooses. */
@Component({
  selector: 'app-boas-vindas',
  imports: [SumirSeFalharDirective],
  templateUrl: './boas-vindas-component.html',
  styleUrl: './boas-vindas-component.scss',
})
export class BoasVindasComponent {
  private readonly cmsService = inject(CmsService);

  private readonly banner = carregarBloco(() =>
    this.cmsService.getUrlBannerBoasVindas().pipe(
      map(({ data }) => data ?? ''),
      catchError(() => of('')),
    ),
  );
  protected readonly url = this.banner.valor;
  /**
   * While the picture loads, the greeting keeps its place. If there is no picture, the whole block disappears.
   */
  readonly aberta = computed(() => this.url() !== '');

  /** The text below the name. Its line is kept free until the answer arrives. */
  protected readonly segmento = toSignal(
    inject(ConfiguracaoService)
      .obterSegmentoBoasVindas()
      .pipe(
        map(({ data }) => (data as { nome?: string } | null)?.nome ?? ''),
        catchError(() => of('')),
      ),
  );
  private readonly usuario = toSignal(inject(AuthService).currentUser);
  protected readonly nome = computed(() => nomeDeTratamento(this.usuario()?.usuario));
}
