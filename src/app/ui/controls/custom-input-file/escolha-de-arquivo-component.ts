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
/** In bytes. On a poor line each megabyte takes half a minute. */
const FOTO_GRANDE = 1_000_000;
const SEM_CAMERA =
  'A câmera não abriu. Permita o uso dela nos ajustes do telefone ou selecione um arquivo.';

/** The file as it will be sent; without a `blob` where the field doesn't accept it. */
export type ArquivoLido = ArquivoAnexado & { blob?: Blob };

/** A file before it is read. */
export interface ArquivoEscolhido {
  nome: string;
  /** Unknown for a large photo, which is made smaller when it is read. */
  tamanho?: number;
  ler: () => Promise<ArquivoLido>;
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
    const comExtensao = await Promise.all(arquivos.map((arquivo) => this.comExtensao(arquivo)));
    this.escolher.emit(comExtensao.map((arquivo) => this.comoCabe(arquivo)));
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

  /** A large photo is made smaller; every other file stays as it is. */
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
        // Such as HEIC, which few browsers can draw.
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

  /** As the field names it; nothing when it takes none. */
  private extensaoJpeg(): string | undefined {
    const tipos = this.acceptTypes();
    return tipos?.length ? tipos.find((tipo) => /^jpe?g$/i.test(tipo))?.toLowerCase() : 'jpg';
  }
}
