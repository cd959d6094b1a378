import { Service, inject } from '@angular/core';
import { forkJoin } from 'rxjs';

import { ApiService, type Resposta, segmentos } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';
import { dadosSeHouver } from '#core/http/dados-da-resposta';
import { aceitarComAviso } from '#core/http/desfecho';

const ENDERECOS = 'Configuracao/enderecos/v2';

export interface EnderecoDto {
  /** Empty for a new address. */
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
  /** The names of the kinds in `tiposCorrespondencia`. */
  correspondencia?: string[];
}

/** The name of each kind, by its number. */
export type TabelaDeTipos = Record<string, string>;

/** The member's street addresses, and what is sent to each. */
@Service()
export class EnderecoService {
  private readonly api = inject(ApiService);

  /** Not cached: the answer depends on the selected person. */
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

  /** In silence: the form asks while the member is typing, and reports a failure itself. */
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
