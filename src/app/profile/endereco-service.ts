import { Service, inject } from '@angular/core';
import { forkJoin } from 'rxjs';

import { ApiService, type Resposta, segmentos } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';
import { dadosSeHouver } from '#core/http/dados-da-resposta';
import { aceitarComAviso } from '#core/http/desfecho';

const ENDERECOS = 'Configuracao/enderecos/v2';

export interface EnderecoDto {
  /** Empty for a new one. */
  id: string | number;
  cep: string;
  logradouro: string;
  numero: string;
  complemento?: string;
  bairro: string;
  cidade: string;
  estado: string;
  tiposEndereco: number[];
  tiposCorrespondencia: number[];
}

export interface EnderecoCadastral extends EnderecoDto {
  titulo: string;
  /** The names of `tiposCorrespondencia`. */
  correspondencia?: string[];
}

/** Names by their numbers. */
export type TabelaDeTipos = Record<string, string>;

/** The member's addresses, and what is sent to each. */
@Service()
export class EnderecoService {
  private readonly api = inject(ApiService);

  /** Asked anew each time: whose they are depends on who is selected. */
  obterEnderecos(): Resposta<EnderecoCadastral[]> {
    return this.api.ler(ENDERECOS);
  }

  /** Shows no error window: the form says what became of the request. */
  ajustarEndereco(endereco: EnderecoDto): Resposta<{ numeroProtocolo?: string }> {
    return this.api
      .enviar<{ numeroProtocolo?: string }>(ENDERECOS, endereco, {
        headers: semAvisos(false),
      })
      .pipe(aceitarComAviso(({ numeroProtocolo }) => numeroProtocolo));
  }

  obterTiposEndereco(): Resposta<TabelaDeTipos> {
    return this.api.lerDoCache(`${ENDERECOS}/tipos-endereco`);
  }

  obterTiposCorrespondencia(): Resposta<TabelaDeTipos> {
    return this.api.lerDoCache(`${ENDERECOS}/tipos-correspondencia`);
  }

  /** A form asks for it while the member goes on typing, and says itself when it fails. */
  buscarCEP(cep: string): Resposta<Partial<EnderecoDto>> {
    return this.api.emSilencio.lerDoCache(`${ENDERECOS}/busca/${segmentos(cep)}`);
  }

  obterEnderecoCompleto() {
    return forkJoin({
      enderecos: dadosSeHouver(this.obterEnderecos()),
      tiposEndereco: dadosSeHouver(this.obterTiposEndereco()),
      tiposCorrespondencia: dadosSeHouver(this.obterTiposCorrespondencia()),
    });
  }
}
