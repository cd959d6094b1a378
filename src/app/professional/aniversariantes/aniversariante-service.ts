/*
 * Fetches doctors' birthdays by month, by name or for a set of days, and prepares them for
 * display. The server is asked by month or name, so the search by days loads the months concerned
 * and filters them here. Two plain functions group a list by date and work out the current week.
 */
import { Service, inject } from '@angular/core';
import { type Observable, forkJoin, map, of } from 'rxjs';

import { ApiService, segmentos } from '#core/http/api-service';
import { exigirLista } from '#core/http/dados-da-resposta';
import { listaMeses } from '#core/models/mes';
import type { Dayjs } from '#core/text/dayjs';

export interface Aniversariante {
  nome: string;
  especialidade?: string;
  /** "DD/MM/YYYY", in the current year. */
  dataAniversario: string;
}

@Service()
export class AniversarianteService {
  private readonly api = inject(ApiService);

  /** January is 1. */
  buscarAniversariantes(mes: number): Observable<Aniversariante[]> {
    return this.api
      .lerDoCache<Aniversariante[]>(`Singular/aniversariantes/${mes}`)
      .pipe(map(exigirLista));
  }

  buscarAniversariantesNome(nome: string): Observable<Aniversariante[]> {
    // Apostrophes and hyphens become spaces, other signs and digits vanish: "D'Ávila-Souza 2" is
    // sent as "D Ávila Souza". If nothing is left, the answer is an empty list without a request.
    const letras = nome
      .replace(/['’‘-]/g, ' ')
      .replace(/[^\sA-Za-zÀ-ÿ]/g, '')
      .trim();
    return letras
      ? this.api
          .ler<Aniversariante[]>(`Singular/aniversariantes/cooperados/${segmentos(letras)}`)
          .pipe(map(exigirLista))
      : of([]);
  }

  /** Compares only day and month: a week may reach into another year. */
  buscarNosDias(dias: Dayjs[]): Observable<Aniversariante[]> {
    // Each month once: a week from 28 December to 4 January asks for 12 and 1. The days must not
    // be empty, since `forkJoin` of nothing completes without a value.
    const meses = [...new Set(dias.map((dia) => dia.month() + 1))];
    const datas = dias.map((dia) => dia.format('DD/MM'));
    return forkJoin(meses.map((mes) => this.buscarAniversariantes(mes))).pipe(
      map((listas) =>
        listas.flat().filter(({ dataAniversario }) => datas.includes(dataAniversario?.slice(0, 5))),
      ),
    );
  }
}

export function agruparAniversariantes(
  lista: Aniversariante[],
): { data: string; aniversariantes: Aniversariante[] }[] {
  // Groups keep the order in which their dates first appear.
  return [...new Set(lista.map(({ dataAniversario }) => dataAniversario))].map((data) => ({
    data,
    aniversariantes: lista.filter(({ dataAniversario }) => dataAniversario === data),
  }));
}

/** The days from the Sunday of this week to the next Sunday. */
export function semanaDe(dia: Dayjs): { dias: Dayjs[]; nome: string } {
  // `day()` is 0 on Sunday. On a Wednesday, 3, the offsets run from -3 to 4.
  const dias = Array.from({ length: 8 }, (_, i) => dia.add(i - dia.day(), 'day'));
  const [inicio, fim] = [dias[0], dias[7]];
  const porExtenso = (data: Dayjs) =>
    `${data.date()} de ${listaMeses[data.month()].nome.toLowerCase()}`;
  // The first month is named only if it differs: "4 a 11 de maio", but "28 de dezembro a 4 de
  // janeiro".
  return {
    dias,
    nome: `${inicio.month() === fim.month() ? inicio.date() : porExtenso(inicio)} a ${porExtenso(fim)}`,
  };
}
