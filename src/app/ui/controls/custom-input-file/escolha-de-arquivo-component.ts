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
import { ehAndroid } from '#core/config/plataforma';
import { base64DeBlob } from '#core/device/base64';
import { CameraService, FOTO_ILEGIVEL } from '#core/device/camera-service';
import { redesenharJpeg, tamanhoDeBase64 } from '#core/device/desenhar-jpeg';
import { formatoDeArquivo, nomeComExtensao } from '#core/device/formato-de-arquivo';
import { PaginaDeixadaService } from '#core/device/pagina-deixada-service';
import { SafePipe } from '#core/text/safe-pipe';
import { FolhaDaPaginaComponent } from '#ui/overlays/folha-da-pagina/folha-da-pagina-component';
import { type Conteudo, lerArquivo } from './ler-arquivo';
import { bytesDe, ehAceito } from './regras-de-arquivo';

const QUALIDADE = 85;
const SEM_CAMERA =
  'A câmera não abriu. Permita o uso dela nos ajustes do telefone ou selecione um arquivo.';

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
  private readonly paginaDeixada = inject(PaginaDeixadaService);

  readonly show = model(false);
  readonly idDoCampo = input('');
  readonly description = input<string | null>();
  readonly descriptionHtml = input<string | null>();
  readonly multi = input(false, { transform: booleanAttribute });
  readonly limitSize = input<number | string | null>();
  readonly acceptTypes = input<readonly string[] | null>();

  readonly escolher = output<ArquivoEscolhido[]>();
  /** Why there is no photo. */
  readonly semFoto = output<string>();

  private readonly campo = viewChild.required<ElementRef<HTMLInputElement>>('campo');
  protected readonly accept = computed(() =>
    (this.acceptTypes() ?? [])
      .flatMap((extensao) => (/^jpe?g$/i.test(extensao) ? ['.jpg', '.jpeg'] : `.${extensao}`))
      .join(),
  );

  protected selectInputType(tipo: 'camera' | 'file'): void {
    // Browsers open a file chooser only while they handle the tap, that for a photo too.
    if (tipo === 'file') {
      this.campo().nativeElement.click();
      // iPhones show theirs within the app, and don't tell when nothing was chosen.
      if (ehAndroid()) void this.paginaDeixada.guardar('arquivos');
    } else void this.tirarFoto();
    this.show.set(false);
  }

  protected async selectFile(): Promise<void> {
    this.paginaDeixada.esquecer();
    const campo = this.campo().nativeElement;
    const arquivos = [...(campo.files ?? [])];
    // Emptied, so that the same file can be chosen again.
    campo.value = '';
    const escolhidos: ArquivoEscolhido[] = [];
    // One after another: large photos take much memory.
    for (const arquivo of arquivos)
      escolhidos.push(await this.comoCabe(await this.comExtensao(arquivo)));
    this.escolher.emit(escolhidos);
  }

  /** Android offers documents by their kind, also those whose names don't tell it. */
  private async comExtensao(arquivo: File): Promise<File> {
    const tipos = this.acceptTypes();
    if (ehAceito(arquivo.name, tipos)) return arquivo;
    const inicio = await base64DeBlob(arquivo.slice(0, 60)).catch(() => '');
    const formato = formatoDeArquivo(inicio);
    const extensao = tipos?.find((tipo) => formato?.extensoes.includes(tipo.toLowerCase()));
    if (!formato || !extensao) return arquivo;
    return new File([arquivo], nomeComExtensao(arquivo.name, formato, extensao), {
      type: formato.tipo,
    });
  }

  /** A photo that is too large is made smaller; every other file stays as it is. */
  private async comoCabe(arquivo: File): Promise<ArquivoEscolhido> {
    const { name: nome, size: tamanho } = arquivo;
    const maximo = bytesDe(this.limitSize());
    if (arquivo.type.startsWith('image/') && tamanho > maximo && this.extensaoJpeg()) {
      const menor = await redesenharJpeg(arquivo, QUALIDADE, { maximo }).catch(() => undefined);
      if (menor) return this.foto(nome.replace(/\.\w+$/, ''), menor);
    }
    return { nome, tamanho, ler: () => lerArquivo(arquivo) };
  }

  private async tirarFoto(): Promise<void> {
    try {
      const maximo = bytesDe(this.limitSize());
      const opcoes = { origem: 'camera', qualidade: QUALIDADE, maximo } as const;
      const foto = await this.cameraService.obterFoto(opcoes);
      const hora = new Date().toLocaleTimeString('pt-BR').replaceAll(':', '-');
      this.escolher.emit([this.foto(`Foto ${hora}`, foto)]);
    } catch (erro) {
      const { motivo } = ErroDispositivo.de(erro);
      if (motivo !== 'cancelado')
        this.semFoto.emit(motivo === 'ilegivel' ? FOTO_ILEGIVEL : SEM_CAMERA);
    }
  }

  private foto(nome: string, jpeg: string): ArquivoEscolhido {
    const base64 = `data:image/jpeg;base64,${jpeg}`;
    return {
      nome: `${nome}.${this.extensaoJpeg() ?? 'jpg'}`,
      tamanho: tamanhoDeBase64(jpeg),
      ler: () => Promise.resolve({ base64, blob: new Blob([base64]) }),
    };
  }

  /** As the field names it; nothing when it takes none. */
  private extensaoJpeg(): string | undefined {
    const tipos = this.acceptTypes();
    return tipos?.length ? tipos.find((tipo) => /^jpe?g$/i.test(tipo))?.toLowerCase() : 'jpg';
  }
}
