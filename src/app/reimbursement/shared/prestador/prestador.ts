import { HttpErrorResponse } from '@angular/common/http';
import { type ResourceRef, computed, signal } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { catchError, map, of, throwError } from 'rxjs';

import type { Resposta } from '#core/http/api-service';
import { aoResponder, consultaPor, listaDe, valorDe } from '#core/http/consulta';
import { formatarCep } from '#core/text/cep';
import { digitos } from '#core/text/digitos';
import { ehCnpj, formatarDocumento, lerDocumento } from '#core/text/documento';
import { juntar } from '#core/text/juntar';
import { cepValidator, whitespaceValidator } from '#core/text/validators';
import { acompanhar } from '#ui/controls/campo/acompanhar';
import { Preenchimento } from '#ui/controls/campo/preenchimento';
import type { LinhaDaFicha } from '#ui/display/ficha/ficha-component';
import { aPreencher, aoChegar, documentoValidator, pedir, travar } from '../campos';
import type { Conselho, EnderecoPrestador, Reembolso } from '../reembolso';
import { linhasDoEndereco } from '../valores';

interface Opcoes {
  conselhos: ResourceRef<Conselho[] | null | undefined>;
  endereco: (cep: string) => Resposta<EnderecoPrestador>;
  /** The URL of a page that finds postcodes. */
  linkDoCep?: () => Resposta<string>;
  /** Asks for the council's state, too. A company then has neither a state nor a number. */
  comUf?: boolean;
  /** The patient's CPF, which is refused: nobody can be their own provider. */
  cpfDoPaciente?: () => string | undefined;
}

/** The data as the form holds them, with the punctuation of its masks. */
export type DadosDoPrestador = ReturnType<Prestador['grupo']['getRawValue']>;

export function prestadorDe({ analiseExecutante }: Reembolso): Partial<DadosDoPrestador> {
  const { nome, inscricaoFiscal, siglaConselho, numeroCrm, cep } =
    analiseExecutante?.prestador ?? {};
  return {
    nomePrestador: nome,
    cpfCnpjPrestador: formatarDocumento(inscricaoFiscal),
    conselhoPrestador: siglaConselho,
    numeroConselhoPrestador: numeroCrm,
    // The back end may send the postcode as a number, which has lost its leading zero.
    cepPrestador: Number(digitos(cep)) ? formatarCep(digitos(cep).padStart(8, '0')) : null,
  };
}

/** The provider who gave the care, with the street address that the postcode leads to. */
export class Prestador {
  readonly opcoes: Opcoes;

  readonly grupo = new FormGroup({
    nomePrestador: aPreencher(whitespaceValidator),
    cpfCnpjPrestador: aPreencher(documentoValidator),
    conselhoPrestador: aPreencher(),
    ufConselhoPrestador: aPreencher(),
    numeroConselhoPrestador: aPreencher(),
    cepPrestador: aPreencher(cepValidator),
    enderecoPrestador: aPreencher<EnderecoPrestador>(),
  });
  readonly campos = this.grupo.controls;
  readonly documento = computed(() => lerDocumento(acompanhar(this.campos.cpfCnpjPrestador).value));
  readonly ehCnpj = computed(() => ehCnpj(this.documento()));
  /** The name that the registry has for the document. Empty if no registry was asked. */
  private readonly registrado = signal<string | null | undefined>(undefined);
  /**
   * Whether name and council are locked, as the registry knows this person. While the member is in the field
   * for the name, it stays open.
   */
  readonly travado = computed(() => {
    const nome = this.registrado();
    return !!nome && !this.ehCnpj() && acompanhar(this.campos.nomePrestador).value === nome;
  });

  private readonly cep = computed(() => digitos(acompanhar(this.campos.cepPrestador).value));
  private readonly preenchimento = new Preenchimento(() => this.campos);
  /** The CPF or CNPJ of the provider whose name and council were filled in. */
  private deQuem = '';
  /** The street address of a saved provider: its postcode need not be looked up. */
  private conhecido?: EnderecoPrestador | null;

  /** The street address for the postcode, or null if it has none. */
  readonly busca = consultaPor(
    () => (this.cep().length === 8 ? this.cep() : undefined),
    (cep): Resposta<EnderecoPrestador> =>
      this.conhecido && digitos(this.conhecido.cep) === cep
        ? of({ data: this.conhecido })
        : this.buscarEndereco(cep),
  );
  readonly aoCompletar = aoResponder(this.busca);

  constructor(opcoes: Opcoes) {
    this.opcoes = opcoes;
    const { cpfCnpjPrestador, cepPrestador, enderecoPrestador } = this.campos;
    cpfCnpjPrestador.addValidators(({ value }) =>
      value && digitos(value) === digitos(opcoes.cpfDoPaciente?.())
        ? { customValidator: 'CPF do prestador não pode ser igual ao CPF do Titular ou Dependente' }
        : null,
    );
    aoChegar(
      () => opcoes.cpfDoPaciente?.(),
      () => cpfCnpjPrestador.updateValueAndValidity(),
    );

    aoChegar(
      () => ({
        endereco: valorDe(this.busca),
        cep: this.cep(),
        atual: acompanhar(enderecoPrestador).value,
      }),
      ({ endereco, atual }) => {
        if (atual !== (endereco ?? null)) enderecoPrestador.setValue(endereco ?? null);
        if (endereco !== null || cepPrestador.invalid) return;
        cepPrestador.setErrors({ customValidator: 'CEP não encontrado' });
        cepPrestador.markAsTouched();
      },
    );
    aoChegar(
      () => [
        listaDe(opcoes.conselhos),
        this.travado(),
        this.ehCnpj(),
        acompanhar(this.campos.conselhoPrestador).value,
      ],
      () => this.ajustarConselho(),
    );
  }

  preencher(dados: Partial<DadosDoPrestador> = {}): void {
    this.conhecido = dados.enderecoPrestador;
    this.grupo.reset(dados);
    const { nomePrestador, conselhoPrestador, numeroConselhoPrestador } = dados;
    this.preenchimento.registrar({ nomePrestador, conselhoPrestador, numeroConselhoPrestador });
    this.deQuem = this.documento();
  }

  /**
   * Fills in what the registry knows of the provider with the typed document. What it had filled in for another
   * document goes.
   */
  completar(achado: Partial<DadosDoPrestador> = {}): void {
    if (this.deQuem !== this.documento()) this.preenchimento.esquecer();
    this.deQuem = this.documento();
    this.registrado.set(achado.nomePrestador);
    // A person always gets the name on record. With a company, what the member has typed stays.
    this.preenchimento.preencher(achado, !this.ehCnpj());
  }

  linhas(): LinhaDaFicha[] {
    const dados = this.grupo.getRawValue();
    return [
      ['Prestador', dados.nomePrestador],
      ['CPF/CNPJ do prestador de serviço', dados.cpfCnpjPrestador],
      ['Conselho', juntar(' - ', dados.conselhoPrestador, dados.ufConselhoPrestador)],
      ['Número do conselho', dados.numeroConselhoPrestador],
      ['CEP', dados.cepPrestador],
      ['Endereço', linhasDoEndereco(dados.enderecoPrestador).join('\n')],
    ];
  }

  /** The provider's part of the request body. */
  corpo() {
    const { enderecoPrestador: endereco, ...dados } = this.grupo.getRawValue();
    return {
      nomePrestador: dados.nomePrestador,
      cpfCnpjPrestador: this.documento(),
      codigoConselhoPrestador: dados.conselhoPrestador,
      numeroConselhoPrestador: dados.numeroConselhoPrestador,
      ...(this.opcoes.comUf && { ufConselhoPrestador: dados.ufConselhoPrestador }),
      cepEnderecoPrestador: digitos(endereco?.cep),
      tipoLogradouroEnderecoPrestador: endereco?.tipoLogradouro,
      logradouroEnderecoPrestador: endereco?.logradouro,
      complementoEnderecoPrestador: endereco?.complemento,
      municipioEnderecoPrestador: endereco?.municipio,
      bairroEnderecoPrestador: endereco?.bairro,
      codigoIbgeMunicipioEnderecoPrestador: endereco?.codigoIbgeMunicipio,
      ufEnderecoPrestador: endereco?.uf,
    };
  }

  private buscarEndereco(cep: string): Resposta<EnderecoPrestador> {
    return this.opcoes.endereco(cep).pipe(
      // Some answers lack the postcode: take the one that was typed.
      map(({ data }) => ({ data: data?.municipio ? { ...data, cep: data.cep || cep } : null })),
      catchError((erro: HttpErrorResponse) =>
        erro.status === 404 ? of({ data: null }) : throwError(() => erro),
      ),
    );
  }

  private ajustarConselho(): void {
    const { nomePrestador, conselhoPrestador, ufConselhoPrestador, numeroConselhoPrestador } =
      this.campos;
    const codigos = listaDe(this.opcoes.conselhos).map(({ codigo }) => codigo);
    const atual = conselhoPrestador.value;
    const listado = atual && codigos.includes(atual) ? atual : null;
    const conselho = codigos.length === 1 ? codigos[0] : listado;
    if (codigos.length && conselho !== atual) conselhoPrestador.setValue(conselho);

    const travado = this.travado();
    travar(nomePrestador, travado);
    travar(conselhoPrestador, codigos.length === 1 || (travado && !!listado));
    pedir(ufConselhoPrestador, this.opcoes.comUf && !this.ehCnpj());
    if (this.opcoes.comUf) pedir(numeroConselhoPrestador, !this.ehCnpj());
    else travar(numeroConselhoPrestador, travado);
  }
}
