/*
 * Feeds raw notifications to `LeiturasDoGlicosimetro` and checks the decoded time, value and meal,
 * and that rejected bytes still reach the log.
 */
import { LeiturasDoGlicosimetro } from './leituras-do-glicosimetro';

/** A reading of 120 mg/dL on 15 March 2024 at 10:30. `trocas` replaces single bytes. */
function medicao(trocas: Record<number, number> = {}): Uint8Array {
  // Little-endian: E8 07 is the year 2024, and 78 B0 is 0xB078, with exponent -5 and mantissa
  // 0x078, so 120 mg/dL.
  const bytes = [0x0b, 5, 0, 0xe8, 7, 3, 15, 10, 30, 0, 0, 0, 0x78, 0xb0, 0xf8, 0, 0];
  return Uint8Array.from(bytes, (byte, lugar) => trocas[lugar] ?? byte);
}

describe('LeiturasDoGlicosimetro', () => {
  // An offset of 60 adds 60 minutes for Guide but takes off 10 seconds for GuideMe. An offset of 1
  // gives -1/6 second there, rounded down to -1.
  it.each([
    ['Guide', {}, '10:30:00', '120'],
    ['Guide', { 13: 0xb1 }, '10:30:00', '376'],
    ['Guide', { 10: 60 }, '11:30:00', '120'],
    ['GuideMe', { 10: 60 }, '10:29:50', '120'],
    ['GuideMe', { 10: 1 }, '10:29:59', '120'],
    ['Guide', { 10: 0xff, 11: 0xff }, '10:30:00', '120'],
    ['Guide', { 10: 0xc4, 11: 0xff }, '09:30:00', '120'],
    [null, { 10: 60 }, '10:30:00', '120'],
  ] as const)('reads %s with %j', (modelo, trocas, hora, valorSinalVital) => {
    const leituras = new LeiturasDoGlicosimetro(modelo);
    leituras.receberMedicao(medicao(trocas));
    expect(leituras.medicoes).toEqual([
      { dataHoraColeta: `2024-03-15T${hora}.000Z`, valorSinalVital, localAfericao: '0' },
    ]);
  });

  it.each([
    ['another sample', medicao({ 14: 0x4a })],
    ['"not a number"', medicao({ 12: 0xff, 13: 0x07 })],
    ['a cut value', Uint8Array.of(0x0b, 5)],
  ])('takes no reading from %s', (_, bytes) => {
    const leituras = new LeiturasDoGlicosimetro('Guide');
    leituras.receberMedicao(bytes);
    expect(leituras.medicoes).toEqual([]);
    expect(leituras.logArray).toEqual([bytes]);
  });

  // The first context has no measurement before it and is dropped. The flags 0x1B hold the
  // measurement back until the second context brings meal 1.
  it('gives a measurement the meal of the context that follows it', () => {
    const leituras = new LeiturasDoGlicosimetro('Guide');
    leituras.receberContexto(Uint8Array.of(2, 4, 0, 3));
    leituras.receberMedicao(medicao({ 0: 0x1b }));
    leituras.receberContexto(Uint8Array.of(2, 5, 0, 1));
    expect(leituras.medicoes).toMatchObject([{ valorSinalVital: '120', localAfericao: '1' }]);
  });
});
