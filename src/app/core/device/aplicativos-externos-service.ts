import { Service, inject } from '@angular/core';

import { ErroDispositivo } from '#core/config/erro-dispositivo';
import { ehAndroid, ehDispositivo, ehIos } from '#core/config/plataforma';
import { executar } from '#core/config/plugin';
import { digitosTelefone, ehDeOutroPais, numeroParaLigar } from '#core/text/telefone';
import { CompartilharService } from './compartilhar-service';
import { enderecoInteiro, exigirEnderecoSeguro, seguirLink } from './no-navegador';
import { NovaAbaService } from './nova-aba-service';

export interface Email {
  para?: string[];
  copia?: string[];
  assunto?: string;
  texto?: string;
  /** Paths of files that the app has written (`ArquivosService`). */
  anexos?: string[];
}

const plugin = () => import('@capacitor/app-launcher');

/** Opens the phone's other apps: for calls, e-mail, messages and the app store. */
@Service()
export class AplicativosExternosService {
  private readonly compartilharService = inject(CompartilharService);
  private readonly novaAba = inject(NovaAbaService);

  /** Opens the URL in the app that handles it: the browser, the dialler, a map. */
  abrir(endereco: string): Promise<void> {
    return executar(async () => {
      exigirEnderecoSeguro(endereco);
      const url = enderecoInteiro(endereco);
      if (ehDispositivo()) {
        const { completed } = await (await plugin()).AppLauncher.openUrl({ url });
        if (!completed) throw new ErroDispositivo('indisponivel', 'Nenhum aplicativo abriu');
      } else if (/^https?:/.test(url)) {
        await this.novaAba.abrir(url);
      } else {
        seguirLink(url);
      }
    });
  }

  /**
   * Whether an app for this URL is installed. On Android, pass the app's package name. A browser can't tell,
   * and always says yes.
   */
  async podeAbrir(url: string): Promise<boolean> {
    if (!ehDispositivo()) return true;
    const { AppLauncher } = await plugin();
    return (await executar(() => AppLauncher.canOpenUrl({ url }))).value;
  }

  ligar(telefone: string): Promise<void> {
    return this.abrir(`tel:${numeroParaLigar(telefone)}`);
  }

  /** Adds the country code "55" to a Brazilian number with its area code. */
  conversarNoWhatsApp(telefone: string, texto = ''): Promise<void> {
    const digitos = digitosTelefone(telefone);
    const completo = digitos.length > 11 || ehDeOutroPais(telefone);
    const numero = completo ? digitos : `55${digitos}`;
    return this.abrir(`https://wa.me/${numero}${texto && `?text=${encodeURIComponent(texto)}`}`);
  }

  temEmail(): Promise<boolean> {
    return this.podeAbrir('mailto:');
  }

  /**
   * Opens a new e-mail. If it has attachments, it goes through the share sheet, because a `mailto:` link can't
   * carry files. Where the browser can't share files, they are downloaded for the member to attach.
   */
  async escreverEmail({
    para = [],
    copia = [],
    assunto,
    texto,
    anexos = [],
  }: Email): Promise<void> {
    if (anexos.length) {
      const aceita = this.compartilharService.aceita(anexos);
      const mensagem = aceita && { assunto, texto };
      await this.compartilharService.compartilhar({
        ...mensagem,
        arquivos: anexos,
        porEmail: true,
      });
      if (aceita) return;
    }
    const campos = Object.entries({ cc: copia.join(','), subject: assunto, body: texto }).flatMap(
      ([campo, valor]) => (valor ? `${campo}=${encodeURIComponent(valor)}` : []),
    );
    return this.abrir(`mailto:${para.join(',')}${campos.length ? `?${campos.join('&')}` : ''}`);
  }

  /** Opens an app's page in the phone's store. */
  abrirLoja(idAplicativo: string): Promise<void> {
    const id = encodeURIComponent(idAplicativo);
    if (ehIos()) return this.abrir(`itms-apps://apps.apple.com/app/id${id}`);
    if (ehAndroid()) return this.abrir(`market://details?id=${id}`);
    return this.abrir(`https://play.google.com/store/apps/details?id=${id}`);
  }
}
