import { Injectable, inject } from '@angular/core';

import { formatarDia } from '#core/text/dia';
import { formatarDinheiro } from '#core/text/dinheiro';
import { StringUtils } from '#core/text/string-utils';
import { numeroOculto } from '#ui/controls/form-dados-bancarios/dados-bancarios';
import type { Descricao } from '../../shared/detalhe/descricao-component';
import { destaqueDoReembolso, linhasDoPedido, semValorAinda } from '../../shared/detalhe/linhas';
import { LinhaDeSaude } from '../../shared/historico/linha-de-saude';
import { linhasDoPaciente } from '../../shared/pacientes';
import type {
  PreviaReembolso,
  Reembolso,
  SituacaoReembolso,
  Solicitacao,
} from '../../shared/reembolso';
import { ContextoDaCooperativa } from '../contexto-da-cooperativa';
import { ReembolsoService } from '../reembolso-service';

/** How a cooperative's history speaks to its back end and describes a request. */
@Injectable()
export class LinhaDaCooperativa extends LinhaDeSaude {
  readonly servico = inject(ReembolsoService);
  readonly contexto = new ContextoDaCooperativa();

  cancelamento() {
    return { dataSolicitacao: String(Date.now()), sistemaOrigem: 'PORTAL_PF' };
  }

  podeRepetir(): boolean {
    return true;
  }

  semContato(): boolean {
    return !!this.contexto.configuracao().desabilitarContatoOuvidoria;
  }

  temPendencia(): boolean {
    return false;
  }

  descreverReembolso(reembolso: Reembolso, situacao: SituacaoReembolso): Descricao {
    const semValor = semValorAinda(reembolso.valorTotalReembolsado, situacao);
    const conta = reembolso.favorecido?.dadosPagamento?.contaBancaria;
    return {
      destaque: destaqueDoReembolso(reembolso, situacao),
      blocos: [
        { linhas: linhasDoPedido(reembolso) },
        {
          linhas: [
            ['Valor total informado', formatarDinheiro(reembolso.valorTotalInformado)],
            ['Valor total coparticipação', !semValor && formatarDinheiro(reembolso.valorCop)],
            [
              'Valor total a ser recebido',
              !semValor && formatarDinheiro(reembolso.valorTotalReembolsado),
            ],
          ],
        },
        {
          titulo: 'Dados bancários',
          linhas: [
            ['Banco', StringUtils.toTitleCase(conta?.nomeBanco)],
            ['Agência', numeroOculto(conta?.agencia, conta?.digitoAgencia)],
            ['Conta', numeroOculto(conta?.conta, conta?.digitoConta)],
          ],
        },
      ],
      ...documentosDe(reembolso),
    };
  }

  descreverPrevia(
    previa: PreviaReembolso,
    { aprovado }: SituacaoReembolso,
    tipo: string,
  ): Descricao {
    return {
      destaque: aprovado
        ? { rotulo: 'Valor aprovado:', valor: formatarDinheiro(previa.valReembolsado) }
        : undefined,
      blocos: [
        {
          linhas: [
            ['Protocolo', previa.protocolo?.ans],
            ['Data', formatarDia(previa.dataCriacao)],
            ['Observação', previa.observacaoPrevia],
          ],
        },
        {
          linhas: [
            ['Nº Solicitação', previa.numero],
            ...linhasDoPaciente(previa.segurado),
            ['Tipo de procedimento', tipo],
            [
              'Valor total informado',
              formatarDinheiro(previa.procedimentos?.procedimento?.[0]?.valorInformado),
            ],
          ],
        },
      ],
      ...documentosDe(previa),
    };
  }
}

function documentosDe({
  imagemReembolso,
}: Solicitacao): Pick<Descricao, 'tituloDosAnexos' | 'anexos'> {
  return {
    tituloDosAnexos: 'Documentos enviados',
    anexos: imagemReembolso?.anexo?.map(({ link }, indice) => ({
      link,
      rotulo: `Documento ${indice + 1}`,
    })),
  };
}
