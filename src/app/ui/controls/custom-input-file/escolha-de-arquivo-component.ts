import {
  Component,
  type ElementRef,
  booleanAttribute,
  computed,
  inject,
  input,
  model,
  output,
  viewChild,
} from '@angular/core';

import { ErroDispositivo } from '#core/config/erro-dispositivo';
import { CameraService } from '#core/device/camera-service';
import { SafePipe } from '#core/text/safe-pipe';
import { FolhaDaPaginaComponent } from '#ui/overlays/folha-da-pagina/folha-da-pagina-component';
import { type Conteudo, lerArquivo } from './ler-arquivo';

/** A file before it is read. */
export interface ArquivoEscolhido {
  nome: string;
  tamanho: number;
  ler: () => Promise<Conteudo>;
}

/** The sheet that asks where an attachment comes from: the camera or the phone's files. */
@Component({
  selector: 'escolha-de-arquivo',
  imports: [FolhaDaPaginaComponent, SafePipe],
  templateUrl: './escolha-de-arquivo-component.html',
  // Takes no room: the sheet opens over the page.
  styles: ':host { display: none }',
})
export class EscolhaDeArquivoComponent {
  private readonly cameraService = inject(CameraService);

  readonly show = model(false);
  readonly idDoCampo = input('');
  readonly description = input<string | null>();
  readonly descriptionHtml = input<string | null>();
  readonly multi = input(false, { transform: booleanAttribute });
  readonly acceptTypes = input<readonly string[] | null>();

  readonly escolher = output<ArquivoEscolhido[]>();
  readonly semCamera = output();

  private readonly campo = viewChild.required<ElementRef<HTMLInputElement>>('campo');
  protected readonly accept = computed(() =>
    (this.acceptTypes() ?? [])
      .flatMap((extensao) => (/^jpe?g$/i.test(extensao) ? ['.jpg', '.jpeg'] : `.${extensao}`))
      .join(),
  );

  protected selectInputType(tipo: 'camera' | 'file'): void {
    // Browsers open the file chooser only while they handle the tap.
    if (tipo === 'file') this.campo().nativeElement.click();
    else void this.tirarFoto();
    this.show.set(false);
  }

  protected selectFile(): void {
    const campo = this.campo().nativeElement;
    const arquivos = [...(campo.files ?? [])];
    // Emptied, so that the same file can be chosen again.
    campo.value = '';
    this.escolher.emit(
      arquivos.map((arquivo) => ({
        nome: arquivo.name,
        tamanho: arquivo.size,
        ler: () => lerArquivo(arquivo),
      })),
    );
  }

  private async tirarFoto(): Promise<void> {
    try {
      const foto = await this.cameraService.obterFoto({ origem: 'camera', qualidade: 85 });
      const base64 = `data:image/jpeg;base64,${foto}`;
      const extensao = this.acceptTypes()?.find((tipo) => /^jpe?g$/i.test(tipo)) ?? 'jpg';
      const hora = new Date().toLocaleTimeString('pt-BR').replaceAll(':', '-');
      this.escolher.emit([
        {
          nome: `Foto ${hora}.${extensao.toLowerCase()}`,
          tamanho: Math.floor(foto.length * 0.75),
          ler: () => Promise.resolve({ base64, blob: new Blob([base64]) }),
        },
      ]);
    } catch (erro) {
      if (ErroDispositivo.de(erro).motivo !== 'cancelado') this.semCamera.emit();
    }
  }
}
