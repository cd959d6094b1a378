/**
 * Turns a block of text, one code and description per line, into objects with Codigo and
 * Descricao, and builds the lists of diseases and procedures from such blocks. Both lists are made
 * once, when the module loads, and keep the order of their rows.
 */
function table(rows: string): { Codigo: string; Descricao: string }[] {
  // Cuts at the first space, so the description may hold more of them: 'I21 Infarto agudo do
  // miocárdio' gives 'I21' and 'Infarto agudo do miocárdio'. Each row therefore needs a code
  // without spaces, then one space.
  return rows.split('\n').map((row) => ({
    Codigo: row.slice(0, row.indexOf(' ')),
    Descricao: row.slice(row.indexOf(' ') + 1),
  }));
}

/**
 * The text starts right after the backtick and its rows are not indented, because a line break at
 * either end would add an empty row and leading spaces would spoil the code.
 */
export const diseases = table(`A00 Cólera
A09 Diarreia e gastroenterite de origem infecciosa presumível
A90 Dengue
B01 Varicela
E03 Outros hipotireoidismos
E11 Diabetes mellitus não insulino-dependente
E66 Obesidade
F32 Episódios depressivos
G43 Enxaqueca
I10 Hipertensão essencial (primária)
I20 Angina pectoris
I21 Infarto agudo do miocárdio
I48 Flutter e fibrilação atrial
I50 Insuficiência cardíaca
J45 Asma
K21 Doença de refluxo gastroesofágico
M54 Dorsalgia
R07 Dor de garganta e no peito
R51 Cefaleia`);

/**
 * Codes remain strings, so compare them as text and not as numbers.
 */
export const procedures = table(`10101012 Consulta em consultório
10101039 Consulta em pronto-socorro
10102019 Visita hospitalar
20102020 Holter de 24 horas
40101010 Eletrocardiograma
40101037 Teste ergométrico
40302040 Glicose
40304361 Hemograma com contagem de plaquetas
40901106 Ecocardiograma transtorácico`);
