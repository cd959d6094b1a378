import { type Backend, startBackend } from '../../backend/backend.ts';
import { type Tenant, tenants } from '../../tenants/tenants.ts';
import { findChromium } from '../../tools/chromium.mjs';
import { run } from '../../tools/steps.ts';
import { expect, test } from '../app.ts';
import { findFaults } from '../walk/in-page.ts';

// Runs all tests in one worker: the page is built once, for all looks.
test.describe.configure({ mode: 'default' });

let server: Backend;

test.beforeAll(async () => {
  // The build takes long, because it shares one processor with the worker and runs beside all other tests.
  test.setTimeout(360_000);
  const { code, output } = await run(['node', 'tools/controls.ts', 'build', '--progress=false']);
  expect(code, output).toBe(0);
  server = await startBackend({ tenant: 'dezeviz', app: 'dist/controls' });
});

test.afterAll(() => server.close());

for (const look of Object.keys(tenants) as Tenant[]) {
  for (const text of [1, 2]) {
    test(`every shared part can be read and reached in ${look}, at ${text * 100} % text size`, async ({
      page,
    }) => {
      // The page is long, and a busy machine looks at it slowly.
      test.setTimeout(180_000);
      await page.addInitScript({ path: 'node_modules/axe-core/axe.min.js' });
      await page.goto(`${server.url}/?look=${look}&text=${text}`);
      await page.locator('.ui-stack > *').first().waitFor();
      await page.waitForLoadState('networkidle');
      // The check leaves out the contrast of whatever lies outside the window: make the window as high as the
      // page.
      const height = await page.locator('ion-content').first().evaluate(heightOfAll);
      await page.setViewportSize({ width: 360, height });
      const faults = await page.evaluate(findFaults);
      // The page shows an example of a failure, which isn't a fault.
      expect(faults.filter((fault) => !fault.startsWith('failure:')).join('\n')).toBe('');
    });
  }
}

test('the patient lookup tells a CPF from a card number', async ({ page }) => {
  await page.goto(`${server.url}/?look=singular&part=professional/patient-search`);
  const campo = page.getByRole('textbox', { name: 'CPF ou carteirinha' });
  await campo.fill('98765432190');
  await expect(page.getByText('2 dependentes')).toBeVisible();
  await campo.pressSequentially('01234567890123456');
  await expect(campo).toHaveValue('0 123 456789012345 6');
  await expect(page.getByText('Dados da carteirinha inválidos')).toBeVisible();
  await expect(page.getByText('2 dependentes')).toBeHidden();
});

test('an option is found and chosen by keyboard alone', async ({ page }) => {
  await page.addInitScript({ path: 'node_modules/axe-core/axe.min.js' });
  await page.goto(`${server.url}/?look=singular&part=ui/controls/custom-select-input`);
  const field = page.getByRole('button', { name: 'Município entre 5.000' });
  await field.focus();
  await page.keyboard.press('Enter');

  await page.getByRole('dialog', { name: 'Escolha uma opção' }).waitFor();
  await page.getByRole('searchbox').focus();
  await page.keyboard.type('agua boa 4997');
  await page.getByText('1 opção encontrada').waitFor({ state: 'attached' });
  expect((await page.evaluate(findFaults)).join('\n')).toBe('');

  await page.keyboard.press('ArrowDown');
  await page.keyboard.press('Enter');
  await expect(field).toHaveText('Água Boa 4997');
  await expect(field).toBeFocused();
});

test('dates are chosen by keyboard, on wheels and in a calendar', async ({ page }) => {
  await page.goto(`${server.url}/?look=dezeviz&part=ui/controls/picker-base`);
  const birth = page.getByRole('button', { name: 'Data de nascimento' });
  await birth.press('Enter');
  await page.getByRole('slider', { name: 'Ano' }).pressSequentially('2000');
  await page.getByRole('slider', { name: 'Mês' }).press('Home');
  await page.getByRole('slider', { name: 'Dia' }).press('End');
  await page.getByRole('slider', { name: 'Mês' }).press('ArrowDown');
  await page.getByRole('button', { name: 'Selecionar' }).press('Enter');
  await expect(birth).toHaveText('29/02/2000');
  await expect(birth).toBeFocused();

  const start = page.getByRole('button', { name: 'Início do período' });
  await start.press('Enter');
  await page.getByRole('button', { name: /, 5 de março de 2024/ }).press('ArrowUp');
  await page.getByRole('button', { name: /27 de fevereiro de 2024/ }).press('Enter');
  await page.getByRole('button', { name: 'Selecionar' }).press('Enter');
  await expect(start).toHaveText('27/02/2024');
  await expect(start).toBeFocused();
});

for (const [part, opener] of [
  ['custom-modal', 'Pergunta curta'],
  ['container-sheet', 'Opções'],
]) {
  test(`a double tap opens one window, and leaves it open: ${part}`, async ({ page }) => {
    await page.goto(`${server.url}/?look=dezeviz&part=ui/overlays/${part}`);
    const { x, y } = (await page.getByRole('button', { name: opener }).boundingBox())!;
    const phone = await page.context().newCDPSession(page);
    const finger = [{ x: x + 9, y: y + 9 }];
    // Sends all events together: on a busy machine, separate calls would be further apart than the taps of a
    // finger.
    await Promise.all(
      [finger, [], finger, []].map((touchPoints) =>
        phone.send('Input.dispatchTouchEvent', {
          type: touchPoints.length ? 'touchStart' : 'touchEnd',
          touchPoints,
        }),
      ),
    );
    await page.getByRole('dialog').first().waitFor();
    // Long enough for a second window to open, or for the first one to close.
    await page.waitForTimeout(1000);
    await expect(page.getByRole('dialog')).toHaveCount(1);
  });
}

test('a thrown wheel turns without the page drawing it anew, and stops on an entry', async ({
  page,
}) => {
  await page.emulateMedia({ reducedMotion: 'no-preference' });
  await page.goto(`${server.url}/?look=dezeviz&part=ui/controls/single-scroll-picker`);
  const wheel = page.locator('.wheel').first();
  const chosen = async () => Number(await page.getByRole('slider').first().inputValue());
  const inTheMiddle = () => wheel.evaluate(entryInTheMiddle);
  await expect.poll(inTheMiddle).toBeCloseTo(await chosen(), 1);

  const phone = await page.context().newCDPSession(page);
  await phone.send('Performance.enable');
  const timesDrawn = async () => {
    const { metrics } = await phone.send('Performance.getMetrics');
    return metrics.find(({ name }) => name === 'RecalcStyleCount')?.value ?? NaN;
  };
  const { x, y, width, height } = (await wheel.boundingBox())!;
  const start = Date.now() / 1000;
  // The page computes the finger's speed from these timestamps, however late the events arrive.
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ms: number, part?: number) =>
    phone.send('Input.dispatchTouchEvent', {
      type,
      timestamp: start + ms / 1000,
      touchPoints: part ? [{ x: x + width / 2, y: y + height * part }] : [],
    });
  await touch('touchStart', 0, 0.9);
  await touch('touchMove', 16, 0.7);
  await touch('touchMove', 32, 0.4);
  await touch('touchMove', 48, 0.1);
  const before = await timesDrawn();
  await touch('touchEnd', 56);

  await expect.poll(chosen).toBeGreaterThan(100);
  // Wait until the wheel has stopped: measuring it while it turns would make the page draw it.
  await wheel.evaluate(untilItStops);
  expect(await inTheMiddle()).toBeCloseTo(await chosen(), 1);
  // The wheel turns for some two seconds. If the page moved it by script, it would draw it a hundred times.
  expect((await timesDrawn()) - before).toBeLessThan(30);
});

test('a tap beside a line tells its nearest point, until the page scrolls', async ({
  playwright,
}) => {
  // Chromium's headless shell shows no tooltip after a tap on a chart: start the full browser.
  const browser = await playwright.chromium.launch({ executablePath: findChromium() });
  const page = await browser.newPage();
  await page.goto(`${server.url}/?look=dezeviz&part=ui/display/charts/line`);
  const chart = page.locator('ngc-charts-line-chart').first();
  const plot = chart.getByRole('slider');
  const { width, height } = (await plot.boundingBox())!;
  await plot.tap({ position: { x: width - 2, y: height / 2 } });
  const tooltip = page.getByRole('tooltip');
  await expect(tooltip).toContainText('Peso • 20/12/2026');
  const place = (await tooltip.boundingBox())!;
  expect(place.x + place.width).toBeLessThanOrEqual(360);

  await page.mouse.wheel(0, 100);
  await expect(tooltip).toHaveCount(0);
  await browser.close();
});

test('by keyboard a line has one stop for the plot and one for the point', async ({ page }) => {
  await page.goto(`${server.url}/?look=dezeviz&part=ui/display/charts/line`);
  const plots = page.getByRole('slider');
  await plots.first().press('ArrowRight');
  await expect(plots.first()).toHaveAttribute('aria-valuetext', '07/12/2026, Peso: 81');
  await page.keyboard.press('Tab');
  await expect(page.getByRole('button', { name: 'Peso, 07/12/2026: 81' })).toBeFocused();
  await page.keyboard.press('Tab');
  await expect(plots.nth(1)).toBeFocused();
});

test('a finger goes from bar to bar, and the balloon with it', async ({ page }) => {
  await page.goto(
    `${server.url}/?look=dezeviz&part=ui/display/charts/bar/ngc-charts-bar-vertical2`,
  );
  const chart = page.locator('ngc-charts-bar-vertical2').first();
  const { x, y, width } = (await chart.getByRole('slider').boundingBox())!;
  const phone = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', part?: number) =>
    phone.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: part ? [{ x: x + width * part, y: y + 50 }] : [],
    });
  await touch('touchStart', 0.05);
  await expect(chart.locator('.balao')).toHaveText('612');
  for (const part of [0.2, 0.4, 0.6, 0.8]) await touch('touchMove', part);
  await expect(chart.locator('.balao')).toHaveText('702');
  await touch('touchEnd');
});

/** Runs in the page. */
function entryInTheMiddle(wheel: Element): number {
  const [band, strip] = ['.wheel-band', '.wheel-band > div'].map((part) =>
    wheel.querySelector(part)!.getBoundingClientRect(),
  );
  return (band.top - strip.top) / band.height;
}

/** Runs in the page. */
async function untilItStops(wheel: Element): Promise<void> {
  await Promise.all(wheel.getAnimations({ subtree: true }).map(({ finished }) => finished));
}

/** Runs in the page. */
function heightOfAll(content: Element): number {
  return content.shadowRoot?.querySelector('.inner-scroll')?.scrollHeight ?? 0;
}
