import { Service, inject } from '@angular/core';
import { EMPTY, type Observable, catchError, defer, map, merge, of, switchMap } from 'rxjs';

import type { ApiResponse } from '#core/http/api-response';
import { SEM_AVISOS } from '#core/http/cabecalhos';
import { dadosSeHouver } from '#core/http/dados-da-resposta';
import { exigirEscritaAceita } from '#core/http/desfecho';
import { AreaInternaApp } from '#core/models/area-interna-app';
import type { ProdutoContratado } from '#core/settings/configuracao';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { digitos } from '#core/text/digitos';
import { StringUtils } from '#core/text/string-utils';
import { OdontoService } from '../../../lines/dental/odonto-service';
import type { DadosCadastraisDezeviZaude } from '../../../lines/health/dados-cadastrais-saude';
import { SaudeSeguradoraDadosCadastraisService } from '../../../lines/health/saude-seguradora-dados-cadastrais-service';
import { VidaService } from '../../../lines/life/vida-service';
import type { SeguradoVida } from '../../../lines/pension/dados-cadastrais';
import { RamosElementaresService } from '../../../lines/property/ramos-elementares-service';
import { corpoDoRegistro, enderecoDoRegistro } from '../../health-line/corpo-da-atualizacao';
import { type ContatoOdonto, movimentacaoOdonto } from '../../other-lines/odonto/contatos-odonto';
import { telefoneDoRegistro } from '../../other-lines/ramos-elementares/telefone-do-registro';
import type { DadosBeneficiarioRamosElementares } from '../../other-lines/registros';
import { separarDdd } from '../../shared/textos';

export interface Contrato extends ProdutoContratado {
  linha: 'saude' | 'odonto' | 'residencial' | 'vida';
  nome: string;
}

/** An e-mail or a phone. `numero` has only digits, with the area code. */
export interface NovoContato {
  email?: string;
  telefone?: { ddi: string; numero: string };
}

interface Cadastros {
  saude?: DadosCadastraisDezeviZaude[] | null;
  odonto?: { numero: string }[] | null;
  vida?: (SeguradoVida & { proposta: string })[] | null;
  residencial?: DadosBeneficiarioRamosElementares | null;
}

/** Saves a new e-mail or phone in the member's contracts, with a request of its own for each. */
@Service()
export class ContatoNosContratosService {
  private readonly configuracaoService = inject(ConfiguracaoService);
  private readonly odontoService = inject(OdontoService);
  private readonly ramosElementaresService = inject(RamosElementaresService);
  private readonly saudeService = inject(SaudeSeguradoraDadosCadastraisService);
  private readonly vidaService = inject(VidaService);

  listar(areas: number[], dataNascimento = ''): Observable<Contrato[]> {
    return dadosSeHouver(
      this.configuracaoService.obterProdutosDadosCadastrais(
        areas as AreaInternaApp[],
        dataNascimento,
        false,
      ),
    ).pipe(
      map((produtos) => {
        const da = (
          linha: Contrato['linha'],
          nomear: (um: ProdutoContratado) => string | undefined,
        ) =>
          (produtos?.[linha] ?? [])
            .filter(({ status }) => status?.toLowerCase() !== 'excluído')
            .map((um) => ({ ...um, linha, nome: StringUtils.toTitleCase(nomear(um)) }));
        return [
          ...da('saude', ({ produto }) => produto),
          ...da('odonto', ({ nomeProduto }) => nomeProduto),
          // The property line has one record for all of its policies: show only the first.
          ...da('residencial', ({ numero }) => `Residencial ${numero}`).slice(0, 1),
          ...da('vida', ({ nomeProduto }) => nomeProduto ?? 'Vida'),
        ];
      }),
    );
  }

  /** Emits the result of each contract as its answer arrives. It never fails. */
  aplicar(
    contratos: readonly Contrato[],
    cpf: string,
    novo: NovoContato,
  ): Observable<{ contrato: Contrato; atualizado: boolean }> {
    const chaves = (linha: Contrato['linha'], chave: 'numero' | 'proposta') =>
      contratos
        .filter((um) => um.linha === linha)
        .map((um) => um[chave])
        .join() || null;
    const residencial = contratos.some(({ linha }) => linha === 'residencial');
    return dadosSeHouver(
      this.configuracaoService.getDadosCadastrais(
        chaves('saude', 'numero'),
        chaves('odonto', 'numero'),
        chaves('vida', 'proposta'),
        residencial,
        true,
      ),
    ).pipe(
      catchError(() => of(null)),
      switchMap((cadastros) =>
        merge(
          ...contratos.map((contrato) =>
            defer(
              () => this.pedido(contrato, (cadastros ?? {}) as Cadastros, cpf, novo) ?? EMPTY,
            ).pipe(
              exigirEscritaAceita(),
              map(() => true),
              catchError(() => of(false)),
              map((atualizado) => ({ contrato, atualizado })),
            ),
          ),
        ),
      ),
    );
  }

  /** No request for a contract without a record. */
  private pedido(
    contrato: Contrato,
    cadastros: Cadastros,
    cpf: string,
    { email, telefone }: NovoContato,
  ): Observable<ApiResponse> | null | undefined {
    switch (contrato.linha) {
      case 'saude': {
        const registro = cadastros.saude?.find(({ associado }) => associado === contrato.associado);
        return (
          registro &&
          this.saudeService.putDadosCadastrais(
            {
              ...corpoDoRegistro(registro),
              numeroCartao: contrato.numero,
              produtoCartao: contrato.produto,
              statusCartao: contrato.status,
              ...(telefone && {
                ddiCelular: digitos(telefone.ddi),
                numeroCelular: telefone.numero,
              }),
              ...(email && { codigoEmail: null, email }),
              ...(registro.tipo.toLowerCase() === 't' && enderecoDoRegistro(registro)),
            },
            ...SEM_AVISOS,
          )
        );
      }
      case 'odonto': {
        const registro = cadastros.odonto?.find(({ numero }) => numero === contrato.numero);
        const contato: ContatoOdonto = {
          sequencial: 0,
          tipo: telefone ? 'C' : 'E',
          valor: telefone?.numero ?? email ?? '',
        };
        return (
          registro &&
          this.odontoService.PutDadosCadastrais(
            movimentacaoOdonto(registro.numero, cpf, [contato]),
            ...SEM_AVISOS,
          )
        );
      }
      case 'vida': {
        const registro = cadastros.vida?.find(({ proposta }) => proposta === contrato.proposta);
        const atual = registro?.telefones?.at(0);
        const [ddd, numero] = telefone
          ? separarDdd(telefone.numero)
          : [atual?.numeroDDD, atual?.numeroTelefone];
        return (
          registro &&
          this.vidaService.putDadosCadastraisVida(
            {
              nr_cnpj_cpf: registro.numeroDocCliente,
              cd_proposta: contrato.proposta,
              ddd_telefone: ddd,
              telefone: numero,
              nm_email: email ?? registro.emailCliente,
            },
            ...SEM_AVISOS,
          )
        );
      }
      case 'residencial': {
        const registro = cadastros.residencial;
        return (
          registro &&
          this.ramosElementaresService.PutDadosCadastrais(
            {
              numeroCelular: telefone?.numero ?? telefoneDoRegistro(registro, 'celular'),
              numeroResidencial: telefoneDoRegistro(registro, 'residencial'),
              email: email ?? registro.emailCliente,
              cpf,
            },
            ...SEM_AVISOS,
          )
        );
      }
    }
  }
}
