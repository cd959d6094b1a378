/*
 * Translates the settings of a date picker into wheels, their starting values and the text of the
 * result. The limit and the initial date are read once; after that the wheels are worked out from
 * the values currently shown, so the days follow the month and year. Values travel as arrays in
 * the order of `mostradas`, and `juntar` turns them back into a full date.
 */
import type { DateScrollPickerConfig } from '#core/models/date-scroll-picker-config';
import type { Roda, RodasConfig } from '#core/models/rodas-config';
import { type Dayjs, dayjs, lerData } from '#core/text/dayjs';
import { diasNoMes } from '#core/text/dia';
import { numeros } from '#ui/controls/single-scroll-picker/numeros';

/** Months count from 1. */
interface Data {
  dia: number;
  mes: number;
  ano: number;
}

const FORMATO = 'DD/MM/YYYY';
/** How many years are offered if the page doesn't set `minValueYear`. */
const ANOS = 300;

/** The wheels for a date. They offer no day that doesn't exist, and none after `maxValue`. */
export function rodasDeData(config: DateScrollPickerConfig): RodasConfig {
  const { showDay = true, showMonth = true, showYear = true } = config;
  const maximo = config.maxValue
    ? lerData(config.maxValue, config.maxValueFormat ?? FORMATO)
    : undefined;
  // A `maxValue` that can't be read counts as no limit.
  const limite = maximo?.isValid() ? partes(maximo) : undefined;
  const inicio = partes(dataInicial(config, maximo));
  const mostradas = (['dia', 'mes', 'ano'] as const).filter(
    (parte) => ({ dia: showDay, mes: showMonth, ano: showYear })[parte],
  );
  /** The date on the wheels. Parts without a wheel keep their initial value. */
  const juntar = (valores: readonly unknown[]): Data => ({
    ...inicio,
    ...Object.fromEntries(mostradas.map((parte, i) => [parte, valores[i]])),
  });

  // In 2024, without `minValueYear`, the years run from 2024 - 300 + 1 = 1725 to 2024. Years after
  // the current one are not offered, even if the limit is later.
  const atual = dayjs().year();
  const anos = numeros(
    config.minValueYear ?? atual - ANOS + 1,
    Math.min(atual, limite?.ano ?? atual),
  );
  // Copied first, because `reverse` changes the array in place.
  const doMaisNovo = [...anos].reverse();
  const meses = numeros(1, 12).map(({ value }) => ({
    value,
    text: nomeDoMes(value, config.monthFormat ?? 'MM'),
  }));
  // March as the limit keeps three months. Without a limit `slice` gets undefined and keeps all
  // twelve.
  const mesesAteOLimite = meses.slice(0, limite?.mes);

  const rodas: Record<keyof Data, (data: Data) => Roda> = {
    dia: ({ ano, mes }) => {
      const livre =
        !limite || (showMonth && mes !== limite.mes) || (showYear && ano !== limite.ano);
      // With the limit 15/03/2024, March 2024 gives min(31, 15) = 15 days, while February 2024 is
      // free and gives 29.
      const ultimo = diasNoMes(ano, mes);
      return { nome: 'Dia', itens: numeros(1, livre ? ultimo : Math.min(ultimo, limite.dia)) };
    },
    mes: ({ ano }) => ({ nome: 'Mês', itens: ano === limite?.ano ? mesesAteOLimite : meses }),
    ano: () => ({ nome: 'Ano', itens: doMaisNovo }),
  };

  return {
    title: config.title,
    valores: mostradas.map((parte) => inicio[parte]),
    rodas: (valores) => mostradas.map((parte) => rodas[parte](juntar(valores))),
    // Day and month get two digits: 5, 3, 1990 becomes "05/03/1990".
    resultado: (valores) => valores.map((valor) => String(valor).padStart(2, '0')).join('/'),
  };
}

/**
 * Falls back to today if the given date is missing or invalid, and to `maximo` if the date is
 * later than that.
 */
function dataInicial(config: DateScrollPickerConfig, maximo?: Dayjs): Dayjs {
  const escrita = config.initialValue
    ? lerData(config.initialValue, config.initialValueFormat ?? FORMATO)
    : dayjs();
  const inicio = escrita.isValid() ? escrita : dayjs();
  return maximo && inicio.isAfter(maximo) ? maximo : inicio;
}

function partes(data: Dayjs): Data {
  // dayjs counts months from 0, `Data` from 1.
  return { dia: data.date(), mes: data.month() + 1, ano: data.year() };
}

function nomeDoMes(mes: number, formato: string): string {
  const texto = dayjs(new Date(2000, mes - 1)).format(formato);
  // Capitalises each letter that has no letter before it: "março" becomes "Março". `\b` would not
  // do, since it sees a word boundary next to "ç".
  return texto.replace(/(?<!\p{L})\p{L}/gu, (letra) => letra.toUpperCase());
}
