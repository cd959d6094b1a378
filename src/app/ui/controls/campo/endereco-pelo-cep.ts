import { signal } from '@angular/core';
import type { AbstractControl } from '@angular/forms';
import { type Observable, switchMap, timer } from 'rxjs';

import type { ApiResponse } from '#core/http/api-response';
import { EscritaRecusada } from '#core/http/desfecho';
import { ConsultaAoToque } from '#core/navigation/consulta-ao-toque';
import { digitosCep } from '#core/text/cep';
import { NormalizeUtils } from '#core/text/normalize-utils';
import { Preenchimento } from './preenchimento';

/** In ms: who corrects a digit asks once. */
const PAUSA = 300;

const NAO_ENCONTRADO = 'CEP não encontrado. Confira o número ou preencha o endereço.';
const SEM_BUSCA = 'Não foi possível buscar o endereço. Preencha os campos abaixo.';

type Leitor<Achado, Nome extends string> = (
  achado: NonNullable<Achado>,
) => Partial<Record<Nome, unknown>> | false | '' | null | undefined;

/**
 * Completes an address while its postcode is typed:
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
 * The address of the postcode before goes at once: it must never be sent with this one. The button that sends
 * takes `cep.depois`. A postcode that nobody knows may be a new one: the member types its address.
 */
export class EnderecoPeloCep<Achado, Nome extends string> {
  private readonly consulta = new ConsultaAoToque();
  private readonly preenchimento: Preenchimento<Nome>;
  private readonly pedir: (cep: string) => Observable<ApiResponse<Achado>>;
  private readonly ler: Leitor<Achado, Nome>;
  /** The address on record, which the form began with. */
  private registrado: Partial<Record<Nome, unknown>> = {};
  private digitado = '';
  /** Whose address the form holds. */
  private atual = '';

  /** What the member has to know of the postcode. */
  readonly aviso = signal('');
  /** What the last one has brought, and the postcode as it was typed. */
  readonly achado = signal<Partial<Record<Nome | 'cep', unknown>> | undefined>(undefined);

  /** `ler` gives the values of the fields, or nothing for a postcode without an address. */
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

  /** The address that the form begins with. */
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
    this.consulta.pedir(timer(PAUSA).pipe(switchMap(() => this.pedir(cep))), {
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

  /** Another postcode of the same street, maybe in its next district: the house and the flat are still theirs. */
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

  /** Runs once no address is awaited any more. */
  depois(enviar: () => unknown): void {
    this.consulta.depois(enviar);
  }
}
