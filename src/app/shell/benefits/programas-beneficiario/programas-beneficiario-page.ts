import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';

import { SelecaoBeneficiarioStoreService } from '#core/member/selecao-beneficiario-store-service';
import { NumeroCartaoPipe } from '#core/text/numero-cartao-pipe';
import { TitleCasePipe } from '#core/text/title-case-pipe';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { BannerDaOfertaComponent } from '../banner-da-oferta/banner-da-oferta-component';
import { ProgramasComponent } from '../programas/programas-component';

/**
 * The programmes, for a relative whom the member has chosen. Every request names this person to the back end,
 * also the sign-up.
 */
@Component({
  selector: 'app-programas-beneficiario',
  imports: [
    BannerDaOfertaComponent,
    GenericHeaderComponent,
    IonContent,
    NumeroCartaoPipe,
    ProgramasComponent,
    TitleCasePipe,
  ],
  templateUrl: './programas-beneficiario-page.html',
})
export class ProgramasBeneficiarioPage {
  private readonly store = inject(SelecaoBeneficiarioStoreService);
  private readonly selecao = toSignal(this.store.getState());

  protected readonly beneficiario = computed(() => {
    const { beneficiarioSelecionado: pessoa, planoSelecionado } = this.selecao() ?? {};
    if (!pessoa) return null;
    const titular = pessoa.ehTitular ?? pessoa.titular === 'S';
    return {
      tipo: pessoa.tipo || (titular ? 'Titular' : 'Dependente'),
      pessoa,
      nomePlano: pessoa.nomePlano || planoSelecionado?.nome,
      codigo: pessoa.codigo || pessoa.numeroCarteira,
    };
  });

  protected trocar(): void {
    void this.store.abrirSelecao();
  }
}
