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
import { CameraService } from '#core/device/camera-service';
import { redesenharJpeg, tamanhoDeBase64 } from '#core/device/desenhar-jpeg';
import { formatoDeArquivo, nomeComExtensao } from '#core/device/formato-de-arquivo';
import { PaginaDeixadaService } from '#core/device/pagina-deixada-service';
import type { ArquivoAnexado } from '#core/models/arquivo-anexado';
import { SafePipe } from '#core/text/safe-pipe';
import { FolhaDaPaginaComponent } from '#ui/overlays/folha-da-pagina/folha-da-pagina-component';
import { lerArquivo } from './ler-arquivo';
import { bytesDe, conferirArquivo, ehAceito } from './regras-de-arquivo';

const QUALIDADE = 85;
/**
 * Photos above this size, in bytes, are made smaller. On a slow connection each megabyte takes half a minute.
 */
const FOTO_GRANDE = 1_000_000;
const SEM_CAMERA =
  'A câmera não abriu. Permita o uso dela nos ajustes do telefone ou selecione um arquivo.';

/** The file as it will be sent. Without a `blob` it isn't sent: the field doesn't accept it. */
export type ArquivoLido = ArquivoAnexado & { blob?: Blob };

/** A file that the member has chosen, and that hasn't been read yet. */
export interface ArquivoEscolhido {
  nome: string;
  /** Undefined for a large photo: it is made smaller when it is read. */
  tamanho?: number;
  ler: () => Promise<ArquivoLido>;
}

/** The sheet that asks where an attachment comes from: the camera or the phone's files. */
@Component({
  selector: 'escolha-de-arquivo',
  imports: [FolhaDaPaginaComponent, SafePipe],
  templateUrl: './escolha-de-arquivo-component.html',
  // The host takes no room in the page: the sheet opens over it.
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
  /** Emits why the camera gave no photo. */
  readonly semFoto = output<string>();

  private readonly campo = viewChild.required<ElementRef<HTMLInputElement>>('campo');
  protected readonly accept = computed(() =>
    (this.acceptTypes() ?? [])
      .flatMap((extensao) => (/^jpe?g$/i.test(extensao) ? ['.jpg', '.jpeg'] : `.${extensao}`))
      .join(),
  );

  protected selectInputType(tipo: 'camera' | 'file'): void {
    // Open the file picker right here: browsers allow that only while they handle the tap.
    if (tipo === 'file') {
      this.campo().nativeElement.click();
      // On Android the file picker is another app, and the phone may close ours meanwhile: remember the page
      // for the next start. On iPhones the picker opens within this app, and doesn't tell when it closes
      // without a file.
      if (ehAndroid()) void this.paginaDeixada.guardar('arquivos');
    } else void this.tirarFoto();
    this.show.set(false);
  }

  protected async selectFile(): Promise<void> {
    this.paginaDeixada.esquecer();
    const campo = this.campo().nativeElement;
    const arquivos = [...(campo.files ?? [])];
    // Empty the field: otherwise choosing the same file again would fire no event.
    campo.value = '';
    const comExtensao = await Promise.all(arquivos.map((arquivo) => this.comExtensao(arquivo)));
    this.escolher.emit(comExtensao.map((arquivo) => this.comoCabe(arquivo)));
  }

  /** Adds the missing extension. Android also offers documents whose names have none. */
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

  /** Makes a large photo smaller. Every other file stays as it is. */
  private comoCabe(arquivo: File): ArquivoEscolhido {
    const { name: nome, size: tamanho } = arquivo;
    const original = { nome, tamanho };
    const ler = async () => ({ ...original, ...(await lerArquivo(arquivo)) });
    const maximo = bytesDe(this.limitSize());
    const grande = tamanho > Math.min(maximo, FOTO_GRANDE);
    if (!grande || !arquivo.type.startsWith('image/') || !this.extensaoJpeg())
      return { ...original, ler };
    const semExtensao = nome.replace(/\.\w+$/, '');
    return {
      nome: this.nomeDaFoto(semExtensao),
      ler: async () => {
        const menor = await redesenharJpeg(arquivo, QUALIDADE, { maximo }).catch(() => undefined);
        if (menor) return this.foto(semExtensao, menor);
        // Few browsers can decode HEIC photos, for example: send the original if the limits allow it.
        const limites = { limitSize: this.limitSize(), acceptTypes: this.acceptTypes() };
        return conferirArquivo(original, limites) ? ler() : original;
      },
    };
  }

  private async tirarFoto(): Promise<void> {
    try {
      const maximo = bytesDe(this.limitSize());
      const opcoes = { origem: 'camera', qualidade: QUALIDADE, maximo } as const;
      const foto = await this.cameraService.obterFoto(opcoes);
      const hora = new Date().toLocaleTimeString('pt-BR').replaceAll(':', '-');
      const lida = this.foto(`Foto ${hora}`, foto);
      const { nome, tamanho } = lida;
      this.escolher.emit([{ nome, tamanho, ler: () => Promise.resolve(lida) }]);
    } catch (erro) {
      const { motivo, message } = ErroDispositivo.de(erro);
      if (motivo !== 'cancelado') this.semFoto.emit(motivo === 'ilegivel' ? message : SEM_CAMERA);
    }
  }

  private foto(nome: string, jpeg: string): ArquivoLido {
    const base64 = `data:image/jpeg;base64,${jpeg}`;
    return {
      nome: this.nomeDaFoto(nome),
      tamanho: tamanhoDeBase64(jpeg),
      base64,
      blob: new Blob([base64]),
    };
  }

  private nomeDaFoto(nome: string): string {
    return `${nome}.${this.extensaoJpeg() ?? 'jpg'}`;
  }

  /** The extension for JPEG as `acceptTypes` spells it, or undefined if the field doesn't accept JPEG. */
  private extensaoJpeg(): string | undefined {
    const tipos = this.acceptTypes();
    return tipos?.length ? tipos.find((tipo) => /^jpe?g$/i.test(tipo))?.toLowerCase() : 'jpg';
  }
}
