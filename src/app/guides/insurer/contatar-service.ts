import { Service, inject } from '@angular/core';

import { ErroDispositivo } from '#core/config/erro-dispositivo';
import { AplicativosExternosService } from '#core/device/aplicativos-externos-service';
import { CompartilharService } from '#core/device/compartilhar-service';
import type { Ponto } from '#core/device/google-maps-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { digitos } from '#core/text/digitos';
import type { ContatoPrestador } from '../../lines/health/prestador-guia';
import { ContatoDoPrestadorService } from '../shared/contato-do-prestador-service';

const LEMBRAR = {
  titulo: 'Lembrar sua escolha?',
  texto: 'Usar o mesmo aplicativo para abrir na próxima vez?',
};

/** Opens the phone's other apps to reach a provider. Tells the member if none of them can do it. */
@Service()
export class ContatarService {
  private readonly aplicativos = inject(AplicativosExternosService);
  private readonly avisoService = inject(AvisoService);
  private readonly compartilharService = inject(CompartilharService);
  private readonly contatoService = inject(ContatoDoPrestadorService);

  falar({ value, whatsapp }: ContatoPrestador): void {
    if (whatsapp) {
      this.tentar(this.aplicativos.conversarNoWhatsApp(digitos(value)), 'abrir o WhatsApp');
    } else {
      this.ligar(value);
    }
  }

  ligar(telefone: string): void {
    this.contatoService.ligar(telefone);
  }

  /**
   * Opens the way to `ponto`. `lugar` is its name or street address, and the destination if there is no
   * `ponto`.
   */
  abrirRota(lugar: string, ponto?: Ponto): void {
    const destino = ponto ? ([ponto.lat, ponto.lng] as const) : lugar;
    void this.contatoService.comoChegar(destino, { lugar, lembrar: LEMBRAR });
  }

  compartilhar(texto: string): void {
    const assunto = 'Guia-Medico';
    this.tentar(this.compartilharService.compartilhar({ texto, assunto }), 'compartilhar');
  }

  private tentar(acao: Promise<void>, oQue: string): void {
    acao.catch((erro: unknown) => {
      if (erro instanceof ErroDispositivo && erro.motivo === 'cancelado') return;
      void this.avisoService.mostrar(`Não foi possível ${oQue} neste aparelho.`);
    });
  }
}
