import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { recurso } from '#core/http/consulta';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { perguntar } from '#core/overlays/perguntar';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { ModuloMedicoFamilia, ehAzul } from '../constantes';
import { GuiaMedicoDezevizStorage } from '../guia-medico-dezeviz-storage';
import { GmsProfissionalCardComponent } from '../profissional-card/gms-profissional-card-component';
import { MedicoFamiliaService } from '../services/medico-familia-service';
import { ObterUsuarioGuiaService } from '../services/obter-usuario-guia-service';

/** The member's family doctor, or the way to choose one. */
@Component({
  selector: 'app-medico-familia',
  imports: [
    EsperaComponent,
    GenericHeaderComponent,
    GmsProfissionalCardComponent,
    IonContent,
    VazioComponent,
  ],
  templateUrl: './medico-familia-page.html',
  host: { line: 'saude' },
})
export class MedicoFamiliaPage {
  private readonly medicoFamiliaService = inject(MedicoFamiliaService);
  private readonly modalService = inject(ModalService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly usuarioService = inject(ObterUsuarioGuiaService);

  protected readonly imagem = `assets/img/guia-medico-dezeviz/medico-familia${ehAzul() ? '' : '-green'}.svg`;
  protected readonly medicoFamilia = recurso({
    stream: () => this.usuarioService.comCliente((id) => this.medicoFamiliaService.get(id)),
  });

  constructor() {
    GuiaMedicoDezevizStorage.setModuloMedicoFamilia(ModuloMedicoFamilia.Consulta);
    aoVoltar(() => {
      GuiaMedicoDezevizStorage.setModuloMedicoFamilia(ModuloMedicoFamilia.Consulta);
      this.medicoFamilia.reload();
    });
  }

  protected iniciarBuscaMedicoFamilia(): void {
    GuiaMedicoDezevizStorage.setModuloMedicoFamilia(ModuloMedicoFamilia.Definicao);
    void this.navegacaoService.avancar('/guia-medico-seguros-old/guia-parametros');
  }

  protected async apresentarModalExplicacaoMedicoFamilia(): Promise<void> {
    const quer = await perguntar(this.modalService, {
      title: 'O que é um médico de família?',
      description:
        'É o médico especialista em atenção primária. Para tal, é necessária ampla capacitação em diversas áreas da Medicina. Trabalha habitualmente nos Cuidados de Saúde Primários.',
      nao: 'Fechar',
      sim: { label: 'Adicionar Médico', color: 'primary' },
    });
    if (quer) this.iniciarBuscaMedicoFamilia();
  }
}
