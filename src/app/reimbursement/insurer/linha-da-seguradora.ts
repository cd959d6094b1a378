import { Service, inject } from '@angular/core';

import { nomesDasSituacoes } from '#core/config/caminhos';
import { formatarDia } from '#core/text/dia';
import { formatarDinheiro } from '#core/text/dinheiro';
import { mesmoCodigo } from '#core/text/mesmo-codigo';
import { StringUtils } from '#core/text/string-utils';
import type { Descricao } from '../shared/detalhe/descricao-component';
import { destaqueDoReembolso, linhasDoPedido, semValorAinda } from '../shared/detalhe/linhas';
import { LinhaDeSaude } from '../shared/historico/linha-de-saude';
import { linhasDoPaciente } from '../shared/pacientes';
import type {
  PreviaReembolso,
  Reembolso,
  SituacaoReembolso,
  Solicitacao,
} from '../shared/reembolso';
import { comDigito } from '../shared/valores';
import { SaudeSeguradoraReembolsoService } from './saude-seguradora-reembolso-service';

/** How the insurer's health history speaks to its back end and describes a request. */
@Service()
export class LinhaDaSeguradora extends LinhaDeSaude {
  readonly servico = inject(SaudeSeguradoraReembolsoService);

  cancelamento() {
    return { dataSolicitacao: new Date().toISOString().slice(0, 19), sistemaOrigem: 'APP_VARELO' };
  }

  podeRepetir({ criarNovo }: Reembolso): boolean {
    return mesmoCodigo(criarNovo, 1);
  }

  semContato(): boolean {
    return false;
  }

  /**
   * No field says whether the insurer waits for the member: only the situation's name does. With an unknown
   * name the member may send documents, too, as there is no other way to do so.
   */
  temPendencia({ nome, aprovado, reanalise }: SituacaoReembolso): boolean {
    const { pendente, emCurso, encerrada } = nomesDasSituacoes;
    return (
      pendente.test(nome) || !(aprovado || reanalise || emCurso.test(nome) || encerrada.test(nome))
    );
  }

  descreverReembolso(reembolso: Reembolso, situacao: SituacaoReembolso): Descricao {
    const conta = reembolso.favorecido?.dadosPagamento?.contaBancaria;
    return {
      destaque: destaqueDoReembolso(reembolso, situacao),
      blocos: [
        {
          linhas: [
            ...linhasDoPedido(reembolso),
            ['Valor total do procedimento', formatarDinheiro(reembolso.valorTotalInformado)],
          ],
        },
        {
          titulo: 'Dados bancários',
          linhas: [
            ['Banco', StringUtils.toTitleCase(conta?.nomeBanco)],
            [
              'Agência',
              comDigito(conta?.agencia, conta?.digitoAgencia === '0' ? null : conta?.digitoAgencia),
            ],
            ['Conta', comDigito(conta?.conta, conta?.digitoConta)],
          ],
        },
        {
          titulo: 'Documentos necessários',
          linhas: [
            ['Número da Nota Fiscal/Receita Saúde', reembolso.numNotaFiscal || '-'],
            ['Data', formatarDia(reembolso.dtComprovante) || '-'],
            ['Código de Validação/Verificação', reembolso.codAutenticacao || '-'],
          ],
        },
      ],
      tituloDosAnexos: 'Arquivos enviados',
      anexos: anexosDe(reembolso),
    };
  }

  descreverPrevia(previa: PreviaReembolso, situacao: SituacaoReembolso, tipo: string): Descricao {
    const procedimento = previa.procedimentos?.procedimento?.[0];
    return {
      destaque: {
        rotulo: `Reembolso ${previa.nomeSituacao?.toLowerCase() ?? ''}`,
        valor: semValorAinda(procedimento?.valorCalculado, situacao)
          ? undefined
          : formatarDinheiro(procedimento?.valorCalculado),
      },
      blocos: [
        {
          linhas: [
            ['Protocolo', previa.protocolo?.ans],
            ['Solicitação', formatarDia(previa.dataCriacao)],
            ['Observação', previa.observacaoPrevia],
          ],
        },
        {
          linhas: [
            ...linhasDoPaciente(previa.segurado),
            ['Tipo de procedimento', tipo],
            ['Valor total do procedimento', formatarDinheiro(procedimento?.valorInformado)],
          ],
        },
      ],
      anexos: anexosDe(previa),
    };
  }
}

function anexosDe({ imagemReembolso }: Solicitacao) {
  return imagemReembolso?.anexo?.map(({ link, tipoAnexo }) => ({
    link,
    rotulo: `Visualizar ${tipoAnexo?.toLowerCase() || 'documento'}`,
  }));
}
