/*
 * Shows the insurer's consent questions in a modal and saves the answers as a newly signed record.
 * The opener passes in the record, so nothing is loaded here. On opening, the privacy tick box and
 * one control for each purpose join the form inherited from the base class. Submitting goes
 * through the base's `criar`, and a successful write leads to a confirmation and then to closing.
 */
import { Component, type OnInit, inject, input } from '@angular/core';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import { LinkExternoService } from '#core/cms/link-externo-service';
import type { TermoSeguradora } from '#core/models/termo-consentimento';
import { AvisoService } from '#core/overlays/aviso-service';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { MarcaComponent } from '#ui/display/marca/marca-component';
import { FolhaComponent } from '#ui/overlays/folha/folha-component';
import { FormularioDaSeguradora } from '../formulario-da-seguradora';
import { LiEstouCienteComponent } from '../li-estou-ciente/li-estou-ciente-component';
import { ListaDeFinalidadesComponent } from '../lista-de-finalidades/lista-de-finalidades-component';
import { paginaDaPolitica } from '../pagina-da-politica';
import { perguntarFinalidades } from '../respostas-do-termo';

/** Asks the insurer's members for their consent, over the page that they have opened. */
@Component({
  selector: 'consentimento-lgpd-modal',
  imports: [
    AvisoDeFalhaComponent,
    FolhaComponent,
    LiEstouCienteComponent,
    ListaDeFinalidadesComponent,
    MarcaComponent,
    ReactiveFormsModule,
  ],
  templateUrl: './consentimento-lgpd-modal-component.html',
})
export class ConsentimentoLgpdModalComponent extends FormularioDaSeguradora implements OnInit {
  private readonly avisoService = inject(AvisoService);
  private readonly janela = inject(IonModalToken);
  private readonly linkExternoService = inject(LinkExternoService);

  readonly termoConsentimento = input.required<TermoSeguradora>();

  /**
   * `requiredTrue` accepts only `true`: both `false` and `null` keep the form invalid, so nothing
   * is sent until the box is ticked.
   */
  protected readonly liEstouCiente = new FormControl<boolean | null>(
    false,
    Validators.requiredTrue,
  );

  /**
   * The required input has no value yet in the constructor, and reading it there would throw. The
   * controls that depend on it are therefore created here.
   */
  ngOnInit(): void {
    this.form.setControl('liEstouCiente', this.liEstouCiente);
    perguntarFinalidades(this.form, this.termoConsentimento());
  }

  /**
   * `criar` posts the record without its `id`. The callback awaits the confirmation before it
   * closes the modal, so the order of these two lines decides what the member sees first.
   */
  override submit(): void {
    void this.criar(this.termoConsentimento(), async () => {
      await this.avisoService.confirmar('Informações atualizadas com sucesso!', 2500);
      this.fechar();
    });
  }

  protected abrirPolitica(): void {
    this.linkExternoService.abrirNavegadorInterno(paginaDaPolitica());
  }

  protected fechar(): void {
    void this.janela.dismiss();
  }
}
