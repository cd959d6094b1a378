import { Component, inject } from '@angular/core';
import { Validators } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { firstValueFrom } from 'rxjs';

import { ehSeguradora, environment } from '#core/config/environment';
import type { ApiResponse } from '#core/http/api-response';
import { recusaComoResposta } from '#core/http/desfecho';
import { ModalService } from '#core/overlays/modal-service';
import { AuthService } from '#core/session/auth-service';
import { umaVez } from '#core/state/uma-vez';
import { FimDeSessao } from '#core/storage/fim-de-sessao';
import { emailValidator } from '#core/text/validators';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { BannerDaOfertaComponent } from '../banner-da-oferta/banner-da-oferta-component';
import type { BotaoDaDescricao } from '../descricao-da-oferta/descricao-da-oferta-component';
import { DescricaoDaOfertaComponent } from '../descricao-da-oferta/descricao-da-oferta-component';
import type { Oferta } from '../oferta';
import { PaginaDeOferta } from '../pagina-de-oferta';
import { SemOfertaComponent } from '../sem-oferta/sem-oferta-component';

const SEM_RESPOSTA = 'Podemos ter perdido seus dados devido à instabilidade na internet';

/** A programme that members sign up for with their e-mail address. */
@Component({
  selector: 'app-programas-single',
  imports: [
    BannerDaOfertaComponent,
    DescricaoDaOfertaComponent,
    GenericHeaderComponent,
    IonContent,
    SemOfertaComponent,
  ],
  templateUrl: '../programa.html',
})
export class ProgramasSinglePage extends PaginaDeOferta {
  private readonly authService = inject(AuthService);
  private readonly fimDeSessao = inject(FimDeSessao);
  private readonly modalService = inject(ModalService);

  protected readonly tipoConteudo = 'Ofertas_Programas_Programa';

  protected override enviando(): boolean {
    return this.enviar.emCurso();
  }

  protected override acionar(botao: BotaoDaDescricao): void {
    if (botao.tipo === 'email') void this.onSolicita();
    else super.acionar(botao);
  }

  protected readonly onSolicita = umaVez(async () => {
    const programa = this.oferta();
    if (!programa) return;
    const email = await this.pedirEmail(programa);
    if (email) await this.enviar(programa, email);
  });

  private async pedirEmail({ informacaoInscricao }: Oferta): Promise<string | undefined> {
    const modal = await this.modalService.presentModal({
      title: 'Solicitar participação',
      description: informacaoInscricao,
      inputs: [
        {
          label: 'E-mail',
          name: 'email',
          type: 'email',
          value: this.authService.currentUserValue?.usuario.email,
          validators: [Validators.required, emailValidator],
        },
      ],
      actions: [{ label: 'Enviar', type: 'submit' }],
    });
    const { data } = await modal.onDidDismiss<{ email?: string }>();
    return data?.email;
  }

  private readonly enviar = umaVez(async (programa: Oferta, email: string) => {
    try {
      const resposta = await this.fimDeSessao.nestaSessao(
        firstValueFrom(
          this.ofertaService
            .pushEnviarSolicitacaoCadastroPrograma(programa, email)
            .pipe(recusaComoResposta()),
        ),
      );
      await this.informar(resposta);
    } catch (error) {
      console.warn('Inscrição não enviada:', error);
      // The other builds have a general error window.
      if (ehSeguradora()) await this.modalService.showModalError(SEM_RESPOSTA);
    }
  });

  /**
   * Shows the text of the answer, which says whether the member is signed up. An answer without a text counts
   * as a failure. The text is in `data`, also that of a refusal.
   */
  private async informar(resposta: ApiResponse<string | null>): Promise<void> {
    const { data, mensagem, hasNotifications } = resposta;
    const texto = data || mensagem;
    if (texto && !hasNotifications) await this.showModalSucesso(texto);
    else if (ehSeguradora() || !mensagem) {
      await this.modalService.showModalError(texto || SEM_RESPOSTA);
    }
  }

  protected async showModalSucesso(text: string): Promise<void> {
    const cor = environment.theme === 'dezeviz' ? '-blue' : '';
    await this.modalService.presentModal({
      imagerUrl: `assets/img/ok-circle${cor}.svg`,
      title: 'Inscrição enviada com sucesso',
      description: text,
    });
  }
}
