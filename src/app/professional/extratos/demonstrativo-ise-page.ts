import { Component, computed, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { ArchiveService } from '#core/cms/archive-service';
import { lerChaves } from '#core/cms/ler-chaves';
import { consulta } from '#core/http/consulta';
import { dadosOuNada, exigirLista } from '#core/http/dados-da-resposta';
import { aindaAqui } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { imagemDoTema } from '#core/text/imagem-do-tema';
import { SelectInputComponent } from '#ui/controls/select-input/select-input-component';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { TextoRicoComponent } from '#ui/display/texto-rico/texto-rico-component';
import { ExtratosService } from './extratos-service';

@Component({
  selector: 'app-demonstrativo-ise',
  imports: [
    AvisoDeFalhaComponent,
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    SelectInputComponent,
    TextoRicoComponent,
    VazioComponent,
  ],
  templateUrl: './demonstrativo-ise-page.html',
})
export class DemonstrativoIsePage {
  private readonly archiveService = inject(ArchiveService);
  private readonly extratosService = inject(ExtratosService);

  readonly configuracao = input<string | null>();
  readonly titulo = input<string>();

  protected readonly imagem = imagemDoTema('produtos/exclamacao-documento');
  protected readonly textos = computed(() =>
    lerChaves<{ descricaoIse: string; textoBotaoConfirmacaoIse: string }>(this.configuracao()),
  );
  protected readonly competencias = consulta(
    () => this.extratosService.obterCompetencias(),
    exigirLista,
  );
  protected readonly dataSelecionada = signal('');
  protected readonly falhou = signal(false);

  protected readonly gerarDemonstrativo = umaVez(async () => {
    const arquivo = await aindaAqui(
      dadosOuNada(this.extratosService.obterDemonstrativoPDF(this.dataSelecionada())),
    );
    this.falhou.set(!arquivo);
    if (arquivo)
      await this.archiveService.downloadBase64PDFOpenFile(arquivo.arquivoBase64, arquivo.nome);
  });
}
