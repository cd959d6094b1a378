import { members } from '../../backend/members.ts';
import { protocolsOf } from '../../backend/registration/protocols.ts';
import type { Examples } from '../walk/example.ts';

const saude = '09940004410027000';
const odonto = '03120007720154000';
const plano = {
  nome: 'Nacional Apartamento',
  contrato: '4410027',
  codigo: '1',
  codigoFamilia: '0027',
};
const protocolo = {
  query: { numeroProtocolo: protocolsOf(members('singular')[0].person)[0].numeroProtocolo },
};
const enviado = { query: { protocolo: '30076420260305004101' } };

export const examples: Examples = {
  'orbel/dados-cadastrais/manter-dados-contato/:tipoAlteracao': {
    params: { tipoAlteracao: 'telefone' },
    records: {
      data: {
        type: 'PERSONAL',
        primary: true,
        ddi: '55',
        ddd: '11',
        number: '987654321',
        mobile: true,
      },
    },
  },
  'orbel/dados-cadastrais-protocolo': enviado,
  'orbel/protocolos/:numeroCarteira/detalhe': protocolo,
  'orbel/protocolos-selecao-produto/detalhe': protocolo,
  'produtos/gestao-permissoes': {
    onlyIn: 'dezeviz',
    query: { contrato: plano.contrato, codigoFamilia: plano.codigoFamilia },
  },
  'produtos/gestao-permissoes/gerenciar': {
    onlyIn: 'dezeviz',
    records: { plano, acao: 'permissoesRecebidas' },
  },
  'produtos/odonto-dados-cadastrais/beneficiarios': { query: { plano: odonto } },
  'produtos/odonto-dados-cadastrais/visualizacao': {
    comRosto: true,
    onlyIn: 'dezeviz',
    query: { beneficiario: odonto, exibirDadosContato: 'true' },
  },
  'produtos/seguradora-dados-cadastrais/saude/atualizacao': {
    comRosto: true,
    onlyIn: 'dezeviz',
    query: { beneficiario: saude, atualizado: 'true', exibirDadosContato: 'true' },
  },
  'produtos/seguradora-dados-cadastrais/saude/beneficiarios': {
    onlyIn: 'dezeviz',
    query: { plano: saude },
  },
  'produtos/seguradora-dados-cadastrais/saude/endereco': {
    records: { endereco: { cep: '01304001', cidade: 'São Paulo', estado: 'SP', numero: '1500' } },
  },
  'produtos/seguradora-dados-cadastrais/saude/sucesso': enviado,
};
