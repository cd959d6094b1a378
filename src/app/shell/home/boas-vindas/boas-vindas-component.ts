import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { catchError, map, of } from 'rxjs';

import { CmsService } from '#core/cms/cms-service';
import { AuthService } from '#core/session/auth-service';
import { nomeDeTratamento } from '#core/session/usuario-logado';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { SumirSeFalharDirective } from '#ui/display/media/sumir-se-falhar/sumir-se-falhar-directive';
import { carregarBloco } from '../carregar-bloco';

/** The insurer's welcome: the member's name on a picture that the back end chooses. */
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
  /** The greeting holds the picture's place; without one it goes. */
  readonly aberta = computed(() => this.url() !== '');

  /** Its line stands open until the answer is there. */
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
