import { signal } from '@angular/core';

import type {
  ArquivoTranscricao,
  LaudoTranscricao,
  LeituraImagemResultado,
  ProcedimentoTranscricao,
  ServicoTranscricao,
  SpSadtSimplificado,
} from '../transcricao';

/** The codes that were read from one order, with the reports that justify them. The member can correct both. */
export class CodigosDoPedido {
  readonly codigos = signal<ProcedimentoTranscricao[]>([]);
  readonly laudos = signal<LaudoTranscricao[]>([]);

  private readonly nomeArquivo: string;
  private codigoAdicionadoManualmente = false;

  constructor(
    { NomeArquivo, spSadtSimplificado }: ArquivoTranscricao,
    leitura?: LeituraImagemResultado | null,
  ) {
    const lidos = (leitura?.procedimentos ?? []).map(({ codigo, descricao }) => ({
      codigo,
      nome: descricao,
      quantidade: 1,
    }));
    this.nomeArquivo = NomeArquivo;
    this.codigos.set(spSadtSimplificado.ProcedimentoSimplificado ?? lidos);
    this.laudos.set(spSadtSimplificado.Laudos ?? []);
  }

  /** Adds a code, or replaces the code of `linha`. Returns false if another row already has this code. */
  selecionarServico(
    { codigoServico: codigo, descricaoServico: nome }: ServicoTranscricao,
    linha?: ProcedimentoTranscricao,
  ): boolean {
    if (this.codigos().some((outra) => outra !== linha && outra.codigo === codigo)) return false;
    if (linha) this.trocar(linha, { ...linha, codigo, nome });
    else this.codigos.update((codigos) => [...codigos, { codigo, nome, quantidade: 1 }]);
    return true;
  }

  somar(linha: ProcedimentoTranscricao): void {
    this.trocar(linha, { ...linha, quantidade: linha.quantidade + 1 });
  }

  /** Reduces the quantity by one. At zero the row is removed. */
  diminuir(linha: ProcedimentoTranscricao): void {
    if (linha.quantidade > 1)
      return this.trocar(linha, { ...linha, quantidade: linha.quantidade - 1 });
    this.codigoAdicionadoManualmente = true;
    this.trocar(linha);
  }

  anexarLaudo(documentoNome: string, arquivo: string): void {
    this.laudos.update((laudos) => [
      ...laudos,
      { documentoNome, arquivo, codigoServico: '', nomeServico: '', urlArquivo: '' },
    ]);
  }

  vincular(laudo: LaudoTranscricao, codigo: unknown): void {
    const linha = this.codigos().find((uma) => uma.codigo === codigo);
    const vinculado = {
      ...laudo,
      codigoServico: linha?.codigo ?? '',
      nomeServico: linha?.nome ?? '',
    };
    this.laudos.update((laudos) => laudos.map((outro) => (outro === laudo ? vinculado : outro)));
  }

  removerLaudo(laudo: LaudoTranscricao): void {
    this.laudos.update((laudos) => laudos.filter((outro) => outro !== laudo));
  }

  confirmado(): SpSadtSimplificado {
    return {
      BeneficiarioEncontrado: false,
      CodigoAdicionadoManualmente: this.codigoAdicionadoManualmente,
      Laudos: this.laudos(),
      ProcedimentoSimplificado: this.codigos(),
      ProfissionalSolicitanteCodigo: '',
      TipoPrestador: '',
      nomeArquivo: this.nomeArquivo,
      nomeProfissionalNaoCadastrado: '',
    };
  }

  private trocar(linha: ProcedimentoTranscricao, nova?: ProcedimentoTranscricao): void {
    this.codigos.update((codigos) =>
      codigos.flatMap((outra) => (outra === linha ? (nova ?? []) : outra)),
    );
    // Unlink the reports whose code was removed.
    for (const laudo of this.laudos()) this.vincular(laudo, laudo.codigoServico);
  }
}
