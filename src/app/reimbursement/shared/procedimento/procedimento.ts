import { type ResourceRef, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormGroup } from '@angular/forms';
import { distinctUntilChanged, of, startWith } from 'rxjs';

import type { Resposta } from '#core/http/api-service';
import { consultaPor, valorDe } from '#core/http/consulta';
import { type Dayjs, dayjs } from '#core/text/dayjs';
import { formatarDia } from '#core/text/dia';
import { formatarDinheiro, somar, valorOuZero } from '#core/text/dinheiro';
import { juntar } from '#core/text/juntar';
import { type Codigo, mesmoCodigo } from '#core/text/mesmo-codigo';
import { textoDe } from '#core/text/texto';
import type { LinhaDaFicha } from '#ui/display/ficha/ficha-component';
import {
  aPreencher,
  aoChegar,
  campoVazio,
  diaDe,
  manterNaLista,
  pedir,
  sinalDe,
  ultimoAnoValidator,
  valorValidator,
} from '../campos';
import type { Cid, Especialidade, Reembolso, TipoProcedimento } from '../reembolso';
import {
  ReembolsoDezeviZaudeSessoesStore,
  type Sessao,
  textoDasSessoes,
} from '../sessoes/reembolso-dezevi-zaude-sessoes-store';
import { textoDoValor, valorDecimal } from '../valores';

interface Opcoes {
  tipos: ResourceRef<TipoProcedimento[] | null | undefined>;
  especialidades?: (tipo: Codigo) => Resposta<Especialidade[]>;
  /** A preview asks only for type, specialty and amount. */
  previa?: boolean;
  /** If there are several sessions, their dates take the place of the procedure's date. */
  sessoesSubstituemData?: boolean;
  /** Don't check the limits of date and amount here: the back end does. */
  semLimites?: boolean;
}

type Atendimento = 'Teleatendimento' | 'Presencial';

export interface DadosDoProcedimento {
  tipo?: Codigo;
  especialidade?: Codigo;
  valor?: string | null;
  data?: string | null;
  sessoes?: Sessao[] | null;
  tipoAtendimento?: Atendimento | null;
  cid?: Cid | null;
}

/** What an earlier request or preview says about its procedure. */
export function procedimentoDe(anterior: Reembolso): DadosDoProcedimento {
  const primeiro = anterior.procedimentos?.procedimento?.[0];
  const valor = anterior.valorTotalInformado ?? primeiro?.valorInformado;
  return {
    tipo: anterior.codigoTratamento,
    especialidade: primeiro?.codigoEspecialidade,
    valor: valorOuZero(valor) ? textoDoValor(valor) : null,
  };
}

export function textoDoCid({ codigo, nome, descricao = nome }: Cid): string {
  return juntar(' - ', codigo, descricao);
}

/** The procedure of a request, with the fields that its type and its specialty ask for. */
export class Procedimento {
  private readonly sessoesStore = inject(ReembolsoDezeviZaudeSessoesStore);
  private readonly opcoes: Opcoes;
  private readonly pendente = signal<DadosDoProcedimento | undefined>(undefined);

  readonly grupo = new FormGroup({
    procedimento: aPreencher<TipoProcedimento>(),
    tipoAtendimento: aPreencher<Atendimento>(),
    especialidade: aPreencher<Especialidade>(),
    sessoes: aPreencher<Sessao[]>(),
    dataProcedimento: aPreencher<Dayjs>(),
    cid: campoVazio<Cid>(),
    valorProcedimento: aPreencher(),
  });
  readonly campos = this.grupo.controls;
  readonly tipo = sinalDe(this.campos.procedimento);
  readonly especialidade = sinalDe(this.campos.especialidade);
  readonly tipos: Opcoes['tipos'];
  readonly especialidades = consultaPor(
    () => (this.tipo()?.exigeEspecialidade ? this.tipo()?.codigo : undefined),
    (tipo) => this.opcoes.especialidades?.(tipo) ?? of({ data: [] }),
  );
  /** The list of councils to choose from depends on these two codes. */
  readonly chaveDosConselhos = computed(() => {
    const tipo = this.tipo()?.codigo;
    return tipo === undefined ? undefined : { tipo, cbo: this.especialidade()?.codigoCbo };
  });

  constructor(opcoes: Opcoes) {
    this.opcoes = opcoes;
    this.tipos = opcoes.tipos;
    const { procedimento, especialidade, dataProcedimento, valorProcedimento } = this.campos;
    valorProcedimento.addValidators(valorValidator(() => this.maximo));
    if (!opcoes.semLimites) dataProcedimento.addValidators(ultimoAnoValidator);

    // Delete the sessions that an abandoned request has left in the store.
    if (!opcoes.previa) this.sessoesStore.clear();
    procedimento.valueChanges
      .pipe(
        startWith(null),
        distinctUntilChanged((um, outro) => um?.codigo === outro?.codigo),
      )
      .subscribe(() => this.aoTrocarTipo());
    especialidade.valueChanges.subscribe(() => this.ajustarSessoes());
    this.sessoesStore
      .select('sessoes')
      .pipe(takeUntilDestroyed())
      .subscribe((sessoes) => this.receberSessoes(sessoes));

    aoChegar(
      () => this.pendente() && valorDe(this.tipos),
      (tipos) => this.aplicarPendente(tipos),
    );
    manterNaLista(procedimento, () => valorDe(this.tipos));
    manterNaLista(especialidade, () => valorDe(this.especialidades));
  }

  /** The procedure's day, or that of its first session. */
  get data(): Dayjs | null {
    const [primeira] = (this.campos.sessoes.value ?? []).map(({ data }) => data).sort();
    return this.campos.dataProcedimento.value ?? (primeira ? dayjs(primeira) : null);
  }

  /** The current data, in the form that `preencher` takes. */
  dados(): DadosDoProcedimento {
    const dados = this.grupo.getRawValue();
    return {
      tipo: dados.procedimento?.codigo,
      especialidade: dados.especialidade?.codigo,
      valor: dados.valorProcedimento,
      data: diaDe(dados.dataProcedimento),
      sessoes: dados.sessoes,
      tipoAtendimento: dados.tipoAtendimento,
      cid: dados.cid,
    };
  }

  /** Fills the fields in as soon as the types are loaded. */
  preencher(dados: DadosDoProcedimento): void {
    this.pendente.set(dados);
  }

  prepararSessoes(): void {
    this.sessoesStore.setState({
      limiteSessoes: this.tipo()?.limiteMultiSessoes ?? null,
      valorMaximoProcedimento: this.maximo,
    });
  }

  linhas(rotuloDoValor = 'Valor'): LinhaDaFicha[] {
    const dados = this.grupo.getRawValue();
    return [
      ['Tipo de procedimento', dados.procedimento?.nome],
      ['Especialidade', dados.especialidade?.descricao],
      ['Sessões', textoDasSessoes(dados.sessoes)],
      [
        'Atendimento',
        dados.tipoAtendimento === 'Teleatendimento' ? 'Telemedicina' : dados.tipoAtendimento,
      ],
      ['CID', dados.cid && textoDoCid(dados.cid)],
      ['Data do procedimento', formatarDia(diaDe(dados.dataProcedimento))],
      [rotuloDoValor, formatarDinheiro(dados.valorProcedimento)],
    ];
  }

  /** The procedure's part of the request body. */
  corpo() {
    const { procedimento, valorProcedimento, especialidade } = this.grupo.getRawValue();
    return {
      codigoProcedimento: procedimento?.codigo,
      valorProcedimento: valorDecimal(valorProcedimento),
      ...corpoDaEspecialidade(especialidade),
    };
  }

  corpoDasSessoes() {
    return (
      this.campos.sessoes.value?.map(({ data, valor }) => ({ data, valor: String(valor) })) ?? null
    );
  }

  private get maximo(): number | null {
    return this.opcoes.semLimites
      ? null
      : valorOuZero(this.campos.procedimento.value?.valorMaximoProcedimento) || null;
  }

  private aoTrocarTipo(): void {
    const { procedimento, especialidade, tipoAtendimento, cid, sessoes, valorProcedimento } =
      this.campos;
    const tipo = procedimento.value;
    // Clear the sessions before their field is disabled: only then does their sum go from the amount.
    if (this.sessoesStore.getSnapshot().sessoes.length) this.sessoesStore.clear();
    for (const dependente of [sessoes, especialidade, tipoAtendimento, cid]) dependente.reset();
    pedir(especialidade, tipo?.exigeEspecialidade);
    pedir(tipoAtendimento, !this.opcoes.previa && tipo?.exigeTipoAtendimento);
    pedir(cid, !this.opcoes.previa && tipo?.exigeCid);
    this.ajustarSessoes();
    valorProcedimento.updateValueAndValidity();
  }

  private ajustarSessoes(): void {
    const { procedimento, especialidade, sessoes, dataProcedimento } = this.campos;
    const { previa, sessoesSubstituemData } = this.opcoes;
    // A specialty that was filled in by its code is completed when the list is loaded. Until then, it doesn't
    // say whether it allows sessions.
    const incompleta = !!especialidade.value && !especialidade.value.descricao;
    if (incompleta && sessoes.enabled) return;
    const varias =
      !previa &&
      (procedimento.value?.permiteMultiSessoes || especialidade.value?.permiteMultiSessoes);
    if (!varias && sessoes.value) this.sessoesStore.clear();
    pedir(sessoes, varias);
    pedir(dataProcedimento, !previa && !(varias && sessoesSubstituemData));
  }

  private receberSessoes(sessoes: Sessao[]): void {
    if (this.campos.sessoes.disabled) return;
    // Mark the form as changed: the sessions were typed on a page of their own.
    if (sessoes.length) this.grupo.markAsDirty();
    this.grupo.patchValue(
      sessoes.length
        ? {
            sessoes,
            valorProcedimento: textoDoValor(somar(sessoes.map(({ valor }) => valorOuZero(valor)))),
          }
        : { sessoes: null, valorProcedimento: null },
    );
  }

  private aplicarPendente(tipos: TipoProcedimento[]): void {
    const { tipo, especialidade, valor, data, sessoes, ...dados } = this.pendente() ?? {};
    this.pendente.set(undefined);
    const achar = (codigo?: Codigo) => tipos.find((outro) => mesmoCodigo(outro.codigo, codigo));
    this.campos.procedimento.setValue(achar(tipo) ?? achar(especialidade) ?? null);
    if (especialidade && this.campos.especialidade.enabled) {
      this.campos.especialidade.setValue({ codigo: especialidade, codigoCbo: '', descricao: '' });
    }
    for (const nome of ['tipoAtendimento', 'cid'] as const) {
      if (this.campos[nome].enabled) this.grupo.patchValue({ [nome]: dados[nome] ?? null });
    }
    this.campos.valorProcedimento.setValue(valor ?? null);
    if (data && this.campos.dataProcedimento.enabled)
      this.campos.dataProcedimento.setValue(dayjs(data));
    if (sessoes?.length && this.campos.procedimento.value) {
      pedir(this.campos.sessoes, true);
      this.sessoesStore.setProp('sessoes', sessoes);
    }
  }
}

export function corpoDaEspecialidade(especialidade: Especialidade | null) {
  return {
    codigoEspecialidade: especialidade?.codigo ?? null,
    codigoCboEspecialidade: textoDe(especialidade?.codigoCbo) || null,
    descricaoEspecialidade: especialidade?.descricao ?? null,
  };
}
