import { signal } from '@angular/core';
import type { AbstractControl } from '@angular/forms';
import { type Observable, switchMap, timer } from 'rxjs';

import type { ApiResponse } from '#core/http/api-response';
import { semSegurar } from '#core/http/dados-da-resposta';
import { EscritaRecusada } from '#core/http/desfecho';
import { ConsultaAoToque } from '#core/navigation/consulta-ao-toque';
import { digitosCep } from '#core/text/cep';
import { NormalizeUtils } from '#core/text/normalize-utils';
import { Preenchimento } from './preenchimento';

/** Wait before the search, in ms: correcting a digit sends one request, not two. */
const PAUSA = 300;

const NAO_ENCONTRADO = 'CEP não encontrado. Confira o número ou preencha o endereço.';
const SEM_BUSCA = 'Não foi possível buscar o endereço. Preencha os campos abaixo.';

type Leitor<Achado, Nome extends string> = (
  achado: NonNullable<Achado>,
) => Partial<Record<Nome, unknown>> | false | '' | null | undefined;

/**
 * Fills in the street address while the member types its postcode:
 *
 *     protected readonly cep = new EnderecoPeloCep(
 *       () => this.form.controls,
 *       (cep) => this.service.buscar(cep),
 *       ({ rua, cidade }) => cidade && { rua, cidade },
 *     );
 *
 *     <custom-input label="CEP" [aviso]="cep.aviso()" (valueChange)="cep.mudar($event)" />
 *     <button [attr.aria-busy]="envio.enviando() || cep.buscando()">
 *
 * A new postcode empties the fields that the last one has filled: the old street must never be sent with the
 * new postcode. The button that sends the form calls `cep.depois`, which waits for a running search. Very new
 * postcodes aren't found: the member then types the street address.
 */
export class EnderecoPeloCep<Achado, Nome extends string> {
  private readonly consulta = new ConsultaAoToque();
  private readonly preenchimento: Preenchimento<Nome>;
  private readonly pedir: (cep: string) => Observable<ApiResponse<Achado>>;
  private readonly ler: Leitor<Achado, Nome>;
  /** The street address on record, with which the form began. */
  private registrado: Partial<Record<Nome, unknown>> = {};
  private digitado = '';
  /** The postcode of the street address that the form holds. */
  private atual = '';

  /** The message below the postcode field: not found, or the search failed. */
  readonly aviso = signal('');
  /** The fields that the last search has found, and the postcode as it was typed. */
  readonly achado = signal<Partial<Record<Nome | 'cep', unknown>> | undefined>(undefined);

  /**
   * `ler` turns the answer into values of the fields, or into nothing if the postcode has no street address.
   */
  constructor(
    campos: () => Record<Nome, AbstractControl>,
    pedir: (cep: string) => Observable<ApiResponse<Achado>>,
    ler: Leitor<Achado, NoInfer<Nome>>,
  ) {
    this.preenchimento = new Preenchimento(campos);
    this.pedir = pedir;
    this.ler = ler;
  }

  buscando(): boolean {
    return this.consulta.emCurso();
  }

  /** Call this with the street address that the form begins with. */
  registrar({ cep, ...endereco }: Partial<Record<Nome | 'cep', unknown>>): void {
    this.desistir();
    this.digitado = this.atual = digitosCep(cep as string);
    this.registrado = endereco as typeof this.registrado;
    this.preenchimento.registrar(this.registrado);
  }

  mudar(texto: string | null): void {
    const cep = digitosCep(texto);
    if (cep === this.digitado) return;
    this.digitado = cep;
    this.desistir();
    if (cep.length < 8) return;
    if (cep !== this.atual) this.preenchimento.esquecer();
    this.atual = cep;
    this.consulta.pedir(timer(PAUSA).pipe(switchMap(() => semSegurar(this.pedir(cep)))), {
      preenche: true,
      sucesso: (achado) => {
        const endereco = this.ler(achado);
        if (endereco) {
          this.preenchimento.preencher(this.comCasa(endereco));
          this.achado.set({ ...endereco, cep: texto });
        } else this.aviso.set(NAO_ENCONTRADO);
      },
      falha: (_, erro) =>
        this.aviso.set(erro instanceof EscritaRecusada ? NAO_ENCONTRADO : SEM_BUSCA),
    });
  }

  /**
   * If the new postcode belongs to the street on record, keep the house number and the flat. Only the district
   * may differ.
   */
  private comCasa(endereco: Partial<Record<Nome, unknown>>): Partial<Record<Nome, unknown>> {
    const ler = (valor: unknown) => NormalizeUtils.fullNormalize(valor as string);
    const mesmaRua = (Object.keys(endereco) as Nome[])
      .filter((nome) => !['numero', 'complemento', 'bairro'].includes(nome))
      .every((nome) => ler(endereco[nome]) === ler(this.registrado[nome]));
    const { bairro } = endereco as { bairro?: unknown };
    return mesmaRua ? { ...this.registrado, ...(!!bairro && { bairro }) } : endereco;
  }

  private desistir(): void {
    this.consulta.cancelar();
    this.aviso.set('');
    this.achado.set(undefined);
  }

  /** Runs `enviar` at once, or when the running search has ended. */
  depois(enviar: () => unknown): void {
    this.consulta.depois(enviar);
  }
}
