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
  /** The address of a page that finds postcodes. */
  linkDoCep?: () => Resposta<string>;
  /** With the council's state; a company then has neither that nor a number. */
  comUf?: boolean;
  /** Nobody can be their own provider: this CPF is refused. */
  cpfDoPaciente?: () => string | undefined;
}

/** As the form holds them, with their masks. */
export type DadosDoPrestador = ReturnType<Prestador['grupo']['getRawValue']>;

export function prestadorDe({ analiseExecutante }: Reembolso): Partial<DadosDoPrestador> {
  const { nome, inscricaoFiscal, siglaConselho, numeroCrm, cep } =
    analiseExecutante?.prestador ?? {};
  return {
    nomePrestador: nome,
    cpfCnpjPrestador: formatarDocumento(inscricaoFiscal),
    conselhoPrestador: siglaConselho,
    numeroConselhoPrestador: numeroCrm,
    // Sent as a number, it has lost its leading zero.
    cepPrestador: Number(digitos(cep)) ? formatarCep(digitos(cep).padStart(8, '0')) : null,
  };
}

/** Who gave the care, with the address that its postcode leads to. */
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
  /** The name on record for the document, where a registry was asked. */
  private readonly registrado = signal<string | null | undefined>(undefined);
  /** Name and council are the registry's: a person keeps them, once the member has left the field. */
  readonly travado = computed(() => {
    const nome = this.registrado();
    return !!nome && !this.ehCnpj() && acompanhar(this.campos.nomePrestador).value === nome;
  });

  private readonly cep = computed(() => digitos(acompanhar(this.campos.cepPrestador).value));
  private readonly preenchimento = new Preenchimento(() => this.campos);
  /** The document of whom name and council were filled in for. */
  private deQuem = '';
  /** The address of a saved provider needs no lookup. */
  private conhecido?: EnderecoPrestador | null;

  /** Null where the postcode has no address. */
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

  /** What is known of the provider with the document that is typed; of another nothing stays. */
  completar(achado: Partial<DadosDoPrestador> = {}): void {
    if (this.deQuem !== this.documento()) this.preenchimento.esquecer();
    this.deQuem = this.documento();
    this.registrado.set(achado.nomePrestador);
    // A person has the name that is on record; a company's may be corrected.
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

  /** What a request says about the provider. */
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
      // Not every address repeats its postcode.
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
