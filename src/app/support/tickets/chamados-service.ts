import { Service, inject } from '@angular/core';

import { caminhosChamados } from '#core/config/caminhos';
import { ApiService, type Resposta } from '#core/http/api-service';
import { type Chamado, type NovoChamado, StatusChamado } from './chamado';

/** The support tickets of dental members. */
@Service()
export class ChamadosService {
  private readonly api = inject(ApiService);
  private readonly url = caminhosChamados.chamados;

  /** Pages of ten, the newest tickets first. */
  listar(pagina: number, busca: string, status?: StatusChamado): Resposta<Chamado[]> {
    return this.api.ler(this.url, {
      params: { pagina, ...(busca && { busca }), ...(status && { status }) },
    });
  }

  obter(id: number): Resposta<Chamado> {
    return this.api.ler(`${this.url}/${id}`);
  }

  abrir(chamado: NovoChamado): Resposta<Chamado> {
    return this.api.enviar(this.url, chamado);
  }

  /** `data` is the ticket with the new message. */
  comentar(id: number, texto: string): Resposta<Chamado> {
    return this.api.enviar(`${this.url}/${id}/mensagens`, { texto });
  }
}
