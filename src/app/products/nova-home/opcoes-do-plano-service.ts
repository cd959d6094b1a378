import { Service, inject } from '@angular/core';

import { EventLoggerService } from '#core/device/event-logger-service';
import { dadosOuNada } from '#core/http/dados-da-resposta';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { aindaAqui } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { juntar } from '#core/text/juntar';
import { ListaDeOpcoesService } from '#ui/controls/opcoes/lista-de-opcoes-service';
import type { OpcaoDoContrato } from '#ui/display/home-de-linha/home-de-linha';
import { SaudeSeguradoraDadosCadastraisService } from '../../lines/health/saude-seguradora-dados-cadastrais-service';
import { EntradaDasPermissoesService } from '../entrada-das-permissoes-service';
import type { FamiliaComPermissoes } from '../permissoes-do-plano';
import { type ContratoHome, isDanger } from './contrato-home';
import type { SeguradoOpcao } from './segurados-do-titular';

/** The options in the header of a contract, and the pages that they open. */
@Service()
export class OpcoesDoPlanoService {
  private readonly dadosCadastraisService = inject(SaudeSeguradoraDadosCadastraisService);
  private readonly entradaDasPermissoesService = inject(EntradaDasPermissoesService);
  private readonly eventLoggerService = inject(EventLoggerService);
  private readonly listaDeOpcoesService = inject(ListaDeOpcoesService);
  private readonly navegacaoService = inject(NavegacaoService);

  opcoes(
    contrato: ContratoHome,
    segurados: SeguradoOpcao[],
    permissoes?: FamiliaComPermissoes,
  ): OpcaoDoContrato[] {
    return [
      {
        label: 'Dados do plano',
        description: 'Informações contratuais do seu plano ou seguro.',
        abrir: () => this.navegarDadosPlano(contrato),
      },
      contrato.option === 'saude' &&
        !isDanger(contrato) && {
          label: 'Dados cadastrais',
          description:
            'Edite os dados pessoais e endereço. Titulares também poderão editar o telefone e e-\u2060mail de dependentes e agregados.',
          abrir: () => this.navegarDadosCadastrais(contrato, segurados),
        },
      {
        label: 'Dados de contato',
        description: 'Atualize seu e-\u2060mail e telefone de contato e acesso.',
        abrir: () => this.navegarDadosContato(contrato, segurados),
      },
      permissoes && {
        label: 'Gerenciar permissões',
        description: 'Compartilhe permissões do plano com os demais beneficiários do seu plano.',
        abrir: () => {
          this.eventLoggerService.log('saude_opt_contr_gest_permis', {});
          return this.entradaDasPermissoesService.abrir(permissoes);
        },
      },
    ].filter((opcao) => !!opcao);
  }

  private navegarDadosPlano({ option, numero, responsavelFinanceiro }: ContratoHome) {
    if (option === 'saude') {
      return this.navegacaoService.avancar(['/produtos/saude-seguradora-detalhes', numero]);
    }
    return this.navegacaoService.avancar(['/produtos/odonto-detalhes', numero], {
      queryParams: {
        defaultHref: '/orbel/home',
        responsavelFinanceiro: String(!!responsavelFinanceiro),
      },
    });
  }

  private async navegarDadosCadastrais(contrato: ContratoHome, segurados: SeguradoOpcao[]) {
    const pessoa =
      segurados.length > 1
        ? await this.mostrarSelecaoBeneficiario(segurados)
        : { numero: contrato.numero, tipo: 'Titular' };
    if (pessoa) await this.abrirCadastro(contrato.option, pessoa.numero, pessoa.tipo !== 'Titular');
  }

  private async navegarDadosContato({ option }: ContratoHome, segurados: SeguradoOpcao[]) {
    if (option !== 'saude' && segurados.length > 1) {
      const pessoa = await this.mostrarSelecaoBeneficiario(segurados);
      if (!pessoa) return;
      if (pessoa.tipo !== 'Titular') return this.abrirCadastro(option, pessoa.numero, true);
    }
    await this.navegacaoService.avancar('/orbel/dados-cadastrais');
  }

  private async mostrarSelecaoBeneficiario(segurados: SeguradoOpcao[]) {
    const escolha = await this.listaDeOpcoesService.escolher<SeguradoOpcao>({
      title: 'Selecione o beneficiário',
      searchConfig: {
        enable: true,
        placeholder: 'Buscar',
        searchField: 'item.nome',
        nomes: true,
      },
      items: segurados.map((item) => ({
        item,
        option: item.nome,
        description: juntar(' · ', item.tipo || 'Dependente', item.plano, item.status),
      })),
    });
    return escolha?.item;
  }

  /** Opens the page for personal data. That page itself asks for the member's face. */
  readonly abrirCadastro = umaVez(
    async (linha: string, beneficiario: string, soContato: boolean) => {
      const queryParams = { beneficiario, exibirDadosContato: String(soContato) };
      if (linha !== 'saude') {
        await this.navegacaoService.avancar('/produtos/odonto-dados-cadastrais/visualizacao', {
          queryParams,
        });
        return;
      }
      const familia = await aindaAqui(
        dadosOuNada(this.dadosCadastraisService.getDependentesDadosCadastrais(beneficiario)),
      );
      await this.navegacaoService.avancar(
        '/produtos/seguradora-dados-cadastrais/saude/atualizacao',
        {
          // Only remind the member if their data are known to be out of date.
          queryParams: { ...queryParams, atualizado: String(familia?.atualizado !== false) },
        },
      );
    },
  );
}
