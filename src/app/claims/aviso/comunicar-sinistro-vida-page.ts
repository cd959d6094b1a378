import { Component, inject } from '@angular/core';
import { FormControl, Validators } from '@angular/forms';
import { type Observable, map } from 'rxjs';

import { exigirLista, soDados } from '#core/http/dados-da-resposta';
import { cpfValidator } from '#core/text/validators';
import { type ApoliceVida, VidaService } from '../../lines/life/vida-service';
import {
  AvisoDeSinistro,
  type Cobertura,
  type OpcaoDeApolice,
  opcaoDeApolice,
} from './aviso-de-sinistro';
import {
  type Etapa,
  apoliceECoberturas,
  campoComRotulo,
  campoDeDia,
  campoOpcional,
  email,
  endereco,
  etapa,
  permissaoDeSms,
  telefones,
} from './etapas';
import { PARTES_DO_AVISO } from './partes-do-aviso';

interface OpcaoDeVida extends OpcaoDeApolice {
  certificado: string | null;
  proposta: string | null;
  contrato: string | null;
}

/** The notice for a claim on a life policy. Another person may give it in place of the insured. */
@Component({
  selector: 'comunicar-sinistro-vida',
  imports: PARTES_DO_AVISO,
  templateUrl: './aviso-de-sinistro.html',
  host: { line: 'vida' },
})
export class ComunicarSinistroVidaPage extends AvisoDeSinistro<OpcaoDeVida> {
  private readonly vidaService = inject(VidaService);

  protected readonly saida = '/produtos/vida';
  protected override readonly rotuloDaApolice = 'Produto';

  constructor() {
    super();
    this.anexos.set(null);
  }

  protected criarEtapas(): Etapa[] {
    const tipoUsuario = new FormControl<'segurado' | 'terceiro' | null>(null, Validators.required);
    const terceiro = dadosDoTerceiro();
    const sinistro = dadosDoSinistro();
    const inicial = etapa('inicial', 'Seleção de cadastrante', [], {
      primeiro: true,
      outros: { tipoUsuario },
      aoConcluir: () =>
        this.forms.set([
          inicial,
          ...(tipoUsuario.value === 'terceiro' ? [terceiro] : []),
          ...sinistro,
        ]),
    });
    return [inicial];
  }

  protected lerApolices(): Observable<OpcaoDeVida[]> {
    return this.vidaService.getApolices().pipe(map((resposta) => exigirLista(resposta).map(opcao)));
  }

  protected lerCoberturas({ numero, proposta }: OpcaoDeVida): Observable<Cobertura[]> {
    return soDados(this.vidaService.getDetalheApolice(numero, proposta ?? '')).pipe(
      map(({ coberturas }) => coberturas ?? []),
    );
  }
}

function opcao(
  apolice: ApoliceVida & {
    produto?: string;
    nomeProduto?: string;
    beneficiario?: { numeroContrato?: string } | null;
  },
): OpcaoDeVida {
  const { produto, nomeProdutos, nomeProduto, numero } = apolice;
  return {
    ...opcaoDeApolice(produto ?? nomeProdutos ?? nomeProduto, numero),
    certificado: apolice.certificado ?? null,
    proposta: apolice.proposta ?? null,
    contrato: apolice.beneficiario?.numeroContrato ?? null,
  };
}

function dadosDoTerceiro(): Etapa {
  return etapa('dadosTerceiro', 'Dados do terceiro', [
    campoOpcional('corretor', 'Corretor'),
    campoOpcional('estipulante', 'Estipulante'),
    campoOpcional('nome', 'Nome'),
    campoComRotulo('parentesco', 'Parentesco com o segurado'),
    campoComRotulo('cpfCnpj', 'CPF ou CNPJ', 'person'),
    campoComRotulo('email', 'E-mail', 'email'),
  ]);
}

function dadosDoSinistro(): Etapa[] {
  return [
    etapa(
      'dadosCadastrais',
      'Dados cadastrais',
      [
        campoComRotulo('cpfSegurado', 'CPF do segurado', 'cpf', cpfValidator),
        campoComRotulo('nomeSegurado', 'Nome do segurado'),
        campoComRotulo('rgSegurado', 'RG do segurado'),
        email(),
        campoDeDia('dataNascimentoSegurado', 'Data de nascimento'),
        ...telefones(),
      ],
      { outros: permissaoDeSms() },
    ),
    endereco([]),
    etapa(
      'ocorrencia',
      'Dados da ocorrência',
      [
        campoComRotulo('causaSinistro', 'Causa do sinistro'),
        campoDeDia('dataEventoSinistro', 'Data do sinistro'),
      ],
      { ultimo: true, outros: apoliceECoberturas() },
    ),
  ];
}
