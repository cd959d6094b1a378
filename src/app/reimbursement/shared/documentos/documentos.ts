/*
 * Keeps the file fields of a form in step with the kinds of document asked for. `definir` puts the
 * same controls into `grupo`, for validity, and into `campos`, for display; `exigir` later makes
 * an optional budget obligatory without touching its files. `enviados` reads the controls to make
 * the list that is sent.
 */
import { computed, signal } from '@angular/core';
import { FormControl, FormRecord, Validators } from '@angular/forms';

import type { ArquivoAnexado } from '#core/models/arquivo-anexado';
import { ehSim } from '#core/text/eh-sim';
import { mesmoCodigo } from '#core/text/mesmo-codigo';
import { StringUtils } from '#core/text/string-utils';
import { aPreencher, aoChegar, campoVazio } from '../campos';
import type { DocumentoEnviado, SeguradoContrato, TipoAnexo } from '../reembolso';

export interface CampoDeDocumento extends TipoAnexo {
  controle: FormControl<ArquivoAnexado[] | null>;
}

const ORCAMENTO = '2';

/**
 * Null or no files give an empty list.
 */
export function comoEnviados(
  arquivos: readonly ArquivoAnexado[] | null | undefined,
  codigo?: string,
): DocumentoEnviado[] {
  return (arquivos ?? []).map(({ nome, url, temporario }) => ({
    nome,
    codigo,
    url,
    isBase64: false,
    temporario,
  }));
}

/**
 * One file field for each kind of document. All fields are made anew, and empty, whenever a signal that
 * `anexos` reads changes.
 */
export class Documentos {
  readonly grupo = new FormRecord<CampoDeDocumento['controle']>({});
  readonly campos = signal<readonly CampoDeDocumento[]>([]);
  readonly obrigatorios = computed(() =>
    this.campos().filter((documento) => documento.obrigatorio),
  );
  readonly opcionais = computed(() => this.campos().filter((documento) => !documento.obrigatorio));

  /**
   * `contrato` may say that every preview needs a budget. If it is loaded late, the files that were attached
   * before stay.
   */
  constructor(
    anexos: () => readonly TipoAnexo[] | undefined,
    contrato: () => SeguradoContrato | undefined = () => undefined,
  ) {
    aoChegar(
      () => anexos() ?? [],
      (tipos) => this.definir(tipos),
    );
    // Searches only the optional fields: once `exigir` has marked the budget as obligatory, it is
    // no longer found here.
    aoChegar(
      () =>
        ehSim(contrato()?.orcamentoPreviaObrigatorio) &&
        this.opcionais().find(({ tipoAnexo }) => mesmoCodigo(tipoAnexo, ORCAMENTO)),
      (orcamento) => this.exigir(orcamento),
    );
  }

  /** The files that were sent, in the order of their kinds. */
  enviados(codigoDe: (tipo: TipoAnexo) => string | undefined): DocumentoEnviado[] {
    return this.campos().flatMap((documento) =>
      comoEnviados(documento.controle.value, codigoDe(documento)),
    );
  }

  private exigir(exigido: CampoDeDocumento): void {
    exigido.controle.addValidators(Validators.required);
    // Adding a validator doesn't check the value again: without this, the group would stay valid
    // with an empty budget.
    exigido.controle.updateValueAndValidity();
    // A new array and a new object make the computed lists change; the control inside is the same,
    // and so are its files.
    this.campos.update((campos) =>
      campos.map((documento) =>
        documento === exigido ? { ...documento, obrigatorio: true } : documento,
      ),
    );
  }

  private definir(tipos: readonly TipoAnexo[]): void {
    // The old names have to go first: `addControl` doesn't replace a control that already has the
    // name, and with fewer kinds than before the surplus ones would still count in the group's
    // validity.
    for (const nome of Object.keys(this.grupo.controls)) this.grupo.removeControl(nome);
    const campos = tipos.map(({ nome, ...tipo }) => ({
      ...tipo,
      nome: StringUtils.comMaiuscula(nome) || 'Documento',
      controle: tipo.obrigatorio ? aPreencher<ArquivoAnexado[]>() : campoVazio<ArquivoAnexado[]>(),
    }));
    campos.forEach(({ controle }, indice) => this.grupo.addControl(`documento${indice}`, controle));
    this.campos.set(campos);
  }
}
