import { type Observable, catchError, forkJoin, map, of } from 'rxjs';

export interface PessoaDaLinha {
  nome: string;
  numero?: string;
  numeroCarteira?: string;
  cpf?: string;
}

export interface LinhaComPessoas {
  getTodosTitulares(): Observable<PessoaDaLinha[]>;
  getTodosDependentes(): Observable<PessoaDaLinha[]>;
}

/** Everybody on the member's plans of a product line, holders first. Empty if they can't be loaded. */
export function pessoasDaLinha(linha: LinhaComPessoas): Observable<PessoaDaLinha[]> {
  return forkJoin([linha.getTodosTitulares(), linha.getTodosDependentes()]).pipe(
    map((grupos) => grupos.flat()),
    catchError(() => of([])),
  );
}
