import { Service, inject } from '@angular/core';

import { FotoService } from '#core/device/foto-service';

const LETRAS = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789';
const QUALIDADE = 75;

/** Takes photos of orders and reports. */
@Service()
export class FotoDePedidoService {
  private readonly fotoService = inject(FotoService);

  /** A JPEG with a new file name. Undefined if the member takes no photo. */
  async tirar(): Promise<{ nome: string; base64: string } | undefined> {
    const base64 = await this.fotoService.escolher('Opção de anexo', { qualidade: QUALIDADE });
    return base64 ? { nome: `IMG-${makeHash()}.jpeg`, base64 } : undefined;
  }
}

function makeHash(): string {
  return Array.from({ length: 7 }, () => LETRAS[Math.floor(Math.random() * LETRAS.length)]).join(
    '',
  );
}
