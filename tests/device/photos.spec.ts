import type { Page } from '@playwright/test';

import { expect, test } from '../app.ts';
import { botao, enviados, texto } from '../steps.ts';

/** A picture whose left half is red, and whose right half is blue or transparent. */
async function picture(page: Page, type: string, width: number, height: number): Promise<Buffer> {
  const address = await page.evaluate(
    ([type, width, height]) => {
      const canvas = document.createElement('canvas');
      Object.assign(canvas, { width, height });
      const context = canvas.getContext('2d')!;
      context.fillStyle = 'red';
      context.fillRect(0, 0, width / 2, height);
      context.fillStyle = type === 'image/png' ? 'transparent' : 'blue';
      context.fillRect(width / 2, 0, width / 2, height);
      return canvas.toDataURL(type);
    },
    [type, width, height] as const,
  );
  return Buffer.from(address.split(',')[1], 'base64');
}

/**
 * Makes a photo as phones save it: lying on its side, with notes (Exif) on how to turn it and where it was
 * taken.
 */
function asTaken(jpeg: Buffer): Buffer {
  const turned = 'MM\0*\0\0\0\b' + '\0\x01' + '\x01\x12\0\x03\0\0\0\x01\0\x06\0\0' + '\0\0\0\0';
  const notes = Buffer.from(`Exif\0\0${turned}GPS 23.5614 S`, 'latin1');
  const head = Buffer.from([0xff, 0xe1, 0, notes.length + 2]);
  return Buffer.concat([jpeg.subarray(0, 2), head, notes, jpeg.subarray(2)]);
}

async function choosePhoto(page: Page, name: string, mimeType: string, buffer: Buffer) {
  await botao(page, 'Trocar foto').click();
  const chooser = page.waitForEvent('filechooser');
  await botao(page, 'Galeria').click();
  await (await chooser).setFiles({ name, mimeType, buffer });
}

test('a photo leaves upright, small and without its place; a drawing on white', async ({
  page,
  backend,
  entrar,
}) => {
  await entrar();
  await page.goto('/orbel/configuracao');
  for (const [type, source, size, colours] of [
    ['image/jpeg', [3000, 1500], [256, 512], ['red', 'blue']],
    ['image/png', [200, 100], [200, 100], ['red', 'white']],
  ] as const) {
    const drawn = await picture(page, type, source[0], source[1]);
    const file = type === 'image/jpeg' ? asTaken(drawn) : drawn;
    await choosePhoto(page, 'foto', type, file);
    await expect(texto(page, 'Foto alterada com sucesso!')).toBeVisible();
    await botao(page, 'Fechar').click();

    const sent = backend.requests
      .map(({ body }) => (body as { novaFoto?: string } | undefined)?.novaFoto)
      .findLast(Boolean)!;
    expect(Buffer.from(sent.split(',')[1], 'base64').toString('latin1')).not.toMatch(/Exif|GPS/);
    expect(await page.evaluate(look, sent)).toEqual({ size, colours });
  }

  await choosePhoto(page, 'IMG_1.HEIC', 'image/heic', Buffer.from('\0\0\0 ftypheic'));
  await expect(texto(page, 'Esta foto está em HEIC')).toBeVisible();
});

test('a browser that gives noise back for a drawing sends no photo', async ({
  page,
  backend,
  entrar,
}) => {
  await page.addInitScript(() => {
    const { getImageData } = CanvasRenderingContext2D.prototype;
    CanvasRenderingContext2D.prototype.getImageData = function (...area) {
      const image = getImageData.apply(this, area);
      crypto.getRandomValues(image.data);
      return image;
    };
  });
  await entrar();
  await page.goto('/orbel/configuracao');
  await choosePhoto(page, 'foto', 'image/png', await picture(page, 'image/png', 200, 100));
  await expect(texto(page, 'Este navegador não deixa o aplicativo ler fotos.')).toBeVisible();
  expect(JSON.stringify(backend.requests)).not.toContain('novaFoto');
});

test.describe('for a form', () => {
  test.use({ tenant: 'singular' });

  test('a photo is taken at the first tap, and stays large enough to be read', async ({
    page,
    backend,
    entrar,
  }) => {
    await entrar();
    await page.goto('/secao-envio-arquivos/616');
    const buffer = asTaken(await picture(page, 'image/jpeg', 3000, 1500));
    await botao(page.locator('custom-input-file').first(), /^Anexar/).click();
    const chooser = page.waitForEvent('filechooser');
    await botao(page, 'Tirar uma foto').click();
    await (await chooser).setFiles({ name: 'foto', mimeType: 'image/jpeg', buffer });
    await expect(botao(page, /^Foto .* KB$/)).toBeVisible();
    const [sent] = enviados(backend, '/arquivos') as { base64: string }[];
    expect(await page.evaluate(look, sent.base64)).toMatchObject({ size: [1225, 2449] });
  });

  test('a large photo from a file arrives small and upright; other files as they were', async ({
    page,
    backend,
    entrar,
  }) => {
    await entrar();
    await page.goto('/secao-envio-arquivos/616');
    const photo = asTaken(await picture(page, 'image/jpeg', 4000, 3000));
    const drawing = await picture(page, 'image/png', 200, 100);
    const megabyte = Buffer.alloc(1_048_576);
    const report = Buffer.concat([Buffer.from('%PDF-1.4'), megabyte]);
    const files = [
      { name: 'recibo.jpeg', mimeType: 'image/jpeg', buffer: Buffer.concat([photo, megabyte]) },
      { name: 'logo.png', mimeType: 'image/png', buffer: drawing },
      { name: 'laudo.pdf', mimeType: 'application/pdf', buffer: report },
      { name: 'IMG_1.heic', mimeType: 'image/heic', buffer: Buffer.alloc(5 * 1_048_576) },
    ];
    await botao(page.locator('custom-input-file').first(), /^Anexar/).click();
    const chooser = page.waitForEvent('filechooser');
    await botao(page, 'Selecionar um arquivo').click();
    await (await chooser).setFiles(files);
    await expect(botao(page, 'IMG_1.heic Maior que 4 MB. Remova e envie um menor.')).toBeVisible();

    const sent = enviados(backend, '/arquivos') as { nome: string; base64: string }[];
    expect(sent.map(({ nome }) => nome)).toEqual(['recibo.jpg', 'logo.png', 'laudo.pdf']);
    expect(await page.evaluate(look, sent[0].base64)).toEqual({
      size: [1500, 2000],
      colours: ['red', 'blue'],
    });
    const others = sent.slice(1).map(({ base64 }) => Buffer.from(base64.split(',')[1], 'base64'));
    expect([others[0].equals(drawing), others[1].equals(report)]).toEqual([true, true]);
  });
});

/** The size of a picture, and the colours at its beginning and its end. */
async function look(address: string) {
  const image = new Image();
  image.src = address;
  await image.decode();
  const canvas = document.createElement('canvas');
  Object.assign(canvas, { width: image.width, height: image.height });
  const context = canvas.getContext('2d')!;
  context.drawImage(image, 0, 0);
  const colours = [5, 5 - 10].map((from) => {
    const [x, y] = from > 0 ? [from, from] : [image.width + from, image.height + from];
    const [red, green, blue] = context.getImageData(x, y, 1, 1).data;
    return green > 200 ? 'white' : red > 200 ? 'red' : blue > 200 ? 'blue' : 'black';
  });
  return { size: [image.width, image.height], colours };
}
