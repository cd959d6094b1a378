import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { caminhos } from '#core/config/caminhos';
import type { ApiResponse } from '#core/http/api-response';
import { ApiService, type Resposta } from '#core/http/api-service';

export type TipoAlteracao = 'email' | 'telefone';

/** The back end may keep more fields in this record: always send all of it back. */
export interface DadoContatoDezeviz {
  type: keyof typeof TIPOS_DE_CONTATO;
  primary: boolean;
  email?: string;
  /** Without "+". */
  ddi?: string;
  ddd?: string;
  number?: string;
  whatsapp?: boolean;
  mobile?: boolean;
  channel?: string;
}

export const TIPOS_DE_CONTATO = {
  PERSONAL: 'Pessoal',
  WORK: 'Trabalho',
  BROKER: 'Corretor',
  OTHER: 'Outro',
};

/** The e-mails and phones by which the insurer reaches the member. */
@Service()
export class ContatosService {
  private readonly api = inject(ApiService);

  getDadosContatoDezevizEmail(): Resposta<DadoContatoDezeviz[]> {
    return this.api.ler(caminhos.contatosEmail);
  }

  getDadosContatoDezevizTelefone(): Resposta<DadoContatoDezeviz[]> {
    return this.api.ler(caminhos.contatosTelefone);
  }

  putDadosContatoDezevizEmail(contato: DadoContatoDezeviz): Observable<ApiResponse> {
    return this.api.mudar(caminhos.contatosEmail, contato);
  }

  putDadosContatoDezevizTelefone(contato: DadoContatoDezeviz): Observable<ApiResponse> {
    return this.api.mudar(caminhos.contatosTelefone, contato);
  }
}
