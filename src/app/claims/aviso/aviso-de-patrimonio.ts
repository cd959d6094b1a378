import { Directive, inject } from '@angular/core';
import { type Observable, map } from 'rxjs';

import { exigirLista, soDados } from '#core/http/dados-da-resposta';
import type { ApoliceResumo } from '../../lines/property/apolice';
import { RamosElementaresService } from '../../lines/property/ramos-elementares-service';
import {
  AvisoDeSinistro,
  type Cobertura,
  type OpcaoDeApolice,
  opcaoDeApolice,
} from './aviso-de-sinistro';
import {
  type Campo,
  type Etapa,
  apoliceECoberturas,
  campoComRotulo,
  email,
  endereco,
  etapa,
  permissaoDeSms,
  telefones,
} from './etapas';

type OpcaoDePatrimonio = OpcaoDeApolice &
  Pick<ApoliceResumo, 'status' | 'inicioVigencia' | 'finalVigencia' | 'codigoProduto'>;

/** Base of the two notices about a property policy. */
@Directive()
export abstract class AvisoDePatrimonio extends AvisoDeSinistro<OpcaoDePatrimonio> {
  private readonly ramosElementaresService = inject(RamosElementaresService);

  protected readonly saida = '/produtos/ramos-elementares';

  protected lerApolices(): Observable<OpcaoDePatrimonio[]> {
    return this.ramosElementaresService.GetApolices().pipe(
      map((resposta) =>
        exigirLista(resposta).map(({ produto, numero, ...outros }) => ({
          ...outros,
          ...opcaoDeApolice(produto, numero),
        })),
      ),
    );
  }

  protected lerCoberturas({ numero }: OpcaoDePatrimonio): Observable<Cobertura[]> {
    return soDados(this.ramosElementaresService.GetApolice(numero)).pipe(
      map(({ listaObjetoSegurado }) => listaObjetoSegurado?.objetoSegurado?.[0]?.coberturas ?? []),
    );
  }
}

/** The steps that both notices have. Their last step is different. */
export function etapasDePatrimonio(
  ocorrencia: readonly Campo[],
  listas?: Parameters<typeof endereco>[1],
): Etapa[] {
  return [
    etapa(
      'dadosCadastrais',
      'Dados cadastrais',
      [
        campoComRotulo('cpfCnpjSegurado', 'CPF ou CNPJ do segurado', 'person'),
        campoComRotulo('nomeSegurado', 'Nome do segurado'),
        email(),
        ...telefones(),
      ],
      { primeiro: true, outros: permissaoDeSms() },
    ),
    etapa('dadosApolice', 'Dados da Apólice', [], { outros: apoliceECoberturas() }),
    endereco([campoComRotulo('tipoEndereco', 'Tipo de endereço')], listas),
    etapa('dadosOcorrencia', 'Dados da ocorrência', ocorrencia, { ultimo: true }),
  ];
}
