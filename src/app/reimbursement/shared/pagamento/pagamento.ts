import { type ResourceRef, type Signal, computed, inject, signal } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { distinctUntilChanged, pairwise, startWith } from 'rxjs';

import { ContaBancariaService } from '#core/cms/conta-bancaria-service';
import { listaDe, valorDe } from '#core/http/consulta';
import type { ContaBancaria } from '#core/models/conta-bancaria';
import { formatarCpf } from '#core/text/cpf';
import { digitos } from '#core/text/digitos';
import { type Codigo, mesmoCodigo } from '#core/text/mesmo-codigo';
import { cpfValidator, whitespaceValidator } from '#core/text/validators';
import { numeroOculto } from '#ui/controls/form-dados-bancarios/dados-bancarios';
import type { LinhaDaFicha } from '#ui/display/ficha/ficha-component';
import { aPreencher, aoChegar, manterNaLista, pedir, sinalDe } from '../campos';
import type { BancoDaLista } from '../../../lines/payments/bancos-service';
import { comRotulo } from '../pacientes';
import type { Reembolso, TipoPagamento } from '../reembolso';
import { formatarCarteira } from '../valores';

/** Who can receive the money. */
export interface Favorecido {
  codigo: string;
  nome: string;
  /** The name as the list shows it, with a detail if two payees have the same name. */
  rotulo?: string;
  cpf?: string;
  tipo?: string | null;
  /** Somebody outside the plan, whom the member names. */
  outro?: boolean;
}

interface Opcoes {
  favorecidos: Signal<Favorecido[] | undefined>;
  tipos: ResourceRef<TipoPagamento[] | null | undefined>;
  bancos: ResourceRef<BancoDaLista[] | null | undefined>;
  /** For the dental line, which knows its payees by their cards. */
  semCpf?: boolean;
}

export interface DadosDoPagamento {
  nome?: string | null;
  cpf?: string | null;
  tipo?: Codigo;
  conta?: Partial<ContaBancaria>;
}

export function pagamentoDe({ favorecido, codigoFormaPagamento }: Reembolso): DadosDoPagamento {
  const conta = favorecido?.dadosPagamento?.contaBancaria;
  const semZero = (texto?: string) => (texto === '0' ? undefined : texto);
  return {
    ...favorecido?.pessoa,
    tipo: codigoFormaPagamento,
    conta: conta && {
      codigoBanco: semZero(conta.banco),
      nomeBanco: semZero(conta.nomeBanco),
      numeroAgencia: semZero(conta.agencia),
      digitoAgencia: semZero(conta.digitoAgencia),
      numeroConta: semZero(conta.conta),
      digitoConta: conta.digitoConta,
    },
  };
}

function detalheDe({ cpf, codigo }: Favorecido): string {
  return Number(digitos(cpf)) ? `CPF ${formatarCpf(cpf)}` : formatarCarteira(codigo, 'odonto');
}

/** Compare by CPF: one person may hold several cards. */
function mesmaPessoa(um: Favorecido, outro: Favorecido | null): boolean {
  return digitos(um.cpf) ? digitos(um.cpf) === digitos(outro?.cpf) : um.codigo === outro?.codigo;
}

/** Who receives the money, and how. */
export class Pagamento {
  private readonly contaBancariaService = inject(ContaBancariaService);
  private readonly pendente = signal<DadosDoPagamento | undefined>(undefined);

  readonly opcoes: Opcoes;
  readonly grupo = new FormGroup({
    favorecido: aPreencher<Favorecido>(),
    nomeFavorecido: aPreencher(whitespaceValidator),
    cpfFavorecido: aPreencher(cpfValidator),
    tipoPagamento: aPreencher<TipoPagamento>(),
    /** The bank account form adds its fields to this group. */
    dadosBancarios: new FormGroup({}),
  });
  readonly campos = this.grupo.controls;
  readonly favorecido = sinalDe(this.campos.favorecido);
  readonly tipo = sinalDe(this.campos.tipoPagamento);
  readonly contaInicial = signal<Partial<ContaBancaria> | undefined>(undefined);
  /** Whether the plan has no usable CPF of the payee: it must first be corrected in their registration. */
  readonly cpfInutilizavel = computed(
    () => !!this.favorecido() && this.faltaCpf(this.favorecido()),
  );

  constructor(opcoes: Opcoes) {
    const favorecidos = computed(() => {
      const lista = opcoes.favorecidos();
      return lista && comRotulo(lista, ({ nome }) => nome, detalheDe);
    });
    this.opcoes = { ...opcoes, favorecidos };
    const { favorecido, tipoPagamento } = this.campos;
    favorecido.addValidators(({ value }) =>
      value && this.faltaCpf(value)
        ? { customValidator: 'O CPF deste favorecido está inválido no cadastro.' }
        : null,
    );
    favorecido.valueChanges
      .pipe(
        startWith(null),
        distinctUntilChanged((um, outro) => um?.codigo === outro?.codigo),
      )
      .subscribe((escolhido) => this.aoTrocarFavorecido(escolhido));
    favorecido.valueChanges.pipe(pairwise()).subscribe(([antes, agora]) => {
      if (antes && !mesmaPessoa(antes, agora)) this.esquecerConta();
    });
    tipoPagamento.valueChanges.subscribe((tipo) => {
      if (!tipo?.exigeDadosBancarios) this.grupo.setControl('dadosBancarios', new FormGroup({}));
    });
    aoChegar(
      () => this.pendente() && favorecidos() && valorDe(opcoes.tipos),
      () => this.aplicarPendente(),
    );
    manterNaLista(favorecido, favorecidos);
  }

  get nome(): string {
    return (
      (this.favorecido()?.outro ? this.campos.nomeFavorecido.value : this.favorecido()?.nome) ?? ''
    );
  }

  get cpf(): string {
    return digitos(this.campos.cpfFavorecido.value ?? this.favorecido()?.cpf);
  }

  /** The bank account, if the kind of payment needs one. */
  get conta(): ContaBancaria | undefined {
    if (!this.tipo()?.exigeDadosBancarios) return undefined;
    return {
      ...(this.campos.dadosBancarios.getRawValue() as ContaBancaria),
      nomeTitular: this.nome,
      cpfTitular: this.cpf,
    };
  }

  /** The current data, in the form that `preencher` takes. */
  dados(): DadosDoPagamento {
    return (
      this.pendente() ?? {
        nome: this.nome,
        cpf: this.cpf,
        tipo: this.tipo()?.codigo,
        conta: this.conta,
      }
    );
  }

  /** Fills the fields in as soon as the lists are loaded. */
  preencher(dados: DadosDoPagamento): void {
    this.pendente.set(dados);
  }

  /** After an accepted request: keeps the typed account on the phone, where the member asked for it. */
  guardarConta(): void {
    const { conta } = this;
    if (conta?.salvarContaBancaria && !conta.idContaBancaria && !this.favorecido()?.outro) {
      this.contaBancariaService.postContaBancaria(conta);
    }
  }

  linhas(): LinhaDaFicha[] {
    const { conta } = this;
    return [
      [
        'Favorecido bancário',
        (!this.favorecido()?.outro && this.favorecido()?.rotulo) || this.nome,
      ],
      ['CPF', !this.opcoes.semCpf && formatarCpf(this.cpf)],
      ['Tipo de pagamento', this.tipo()?.nome],
      [
        'Conta bancária',
        conta &&
          `${conta.nomeBanco}\nAgência: ${numeroOculto(conta.numeroAgencia, conta.digitoAgencia)}\n` +
            `Conta ${mesmoCodigo(conta.tipoContaBancaria, 2) ? 'poupança' : 'corrente'}: ${numeroOculto(conta.numeroConta, conta.digitoConta)}`,
      ],
    ];
  }

  /**
   * The payment's part of the request body. Each product line adds the agency's digit under a name of its own.
   */
  corpo() {
    const { conta } = this;
    return {
      nomeFavorecido: this.nome,
      tipoFavorecido: this.favorecido()?.tipo,
      codigoFavorecido: this.favorecido()?.codigo,
      ...(!this.opcoes.semCpf && { cpfFavorecido: this.cpf }),
      codigoTipoPagamento: this.tipo()?.codigo,
      possuiDadosBancarios: !!conta,
      ...(conta && {
        nomeBanco: conta.nomeBanco,
        codigoBanco: conta.codigoBanco,
        agenciaBanco: conta.numeroAgencia,
        contaBanco: conta.numeroConta,
        digitoContaBanco: conta.digitoConta,
      }),
    };
  }

  private faltaCpf(favorecido: Favorecido | null): boolean {
    return !this.opcoes.semCpf && !favorecido?.outro && !Number(digitos(favorecido?.cpf));
  }

  private aoTrocarFavorecido(favorecido: Favorecido | null): void {
    const { nomeFavorecido, cpfFavorecido } = this.campos;
    pedir(nomeFavorecido, favorecido?.outro);
    const digitado = !!favorecido?.outro && !this.opcoes.semCpf;
    cpfFavorecido.reset({
      value: (!digitado && formatarCpf(favorecido?.cpf)) || null,
      disabled: !digitado,
    });
  }

  /** Empties the account when the payee changes: the money would go to the payee before. */
  private esquecerConta(): void {
    this.contaInicial.set(undefined);
    this.campos.dadosBancarios.reset({ tipoContaBancaria: this.tipo()?.tipoContaBancaria });
  }

  private aplicarPendente(): void {
    const { nome, cpf, tipo, conta } = this.pendente() ?? {};
    this.pendente.set(undefined);
    const lista = this.opcoes.favorecidos() ?? [];
    const listado = lista.find((outro) => !!cpf && digitos(outro.cpf) === digitos(cpf));
    const favorecido = listado ?? (nome ? lista.find(({ outro }) => outro) : undefined);
    this.campos.favorecido.setValue(favorecido ?? null);
    if (favorecido?.outro)
      this.grupo.patchValue({ nomeFavorecido: nome, cpfFavorecido: formatarCpf(cpf) });
    // If that payee can't be chosen any more, don't offer their account for another one.
    this.contaInicial.set(favorecido && conta);
    this.campos.tipoPagamento.setValue(
      listaDe(this.opcoes.tipos).find(({ codigo }) => mesmoCodigo(codigo, tipo)) ?? null,
    );
  }
}
