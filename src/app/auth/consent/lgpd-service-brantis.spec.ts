/*
 * Checks the signature that `LgpdServiceBrantis` puts on consent answers, and how long its keys
 * last. The requests are caught by Angular's HTTP testing backend, while the keys and signatures
 * are real and verified with an Ed25519 library. `iniciar` rebuilds the injector without touching
 * the storage, which imitates a restart of the app.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { verifyAsync } from '@noble/ed25519';

import { environment } from '#core/config/environment';
import { ArmazenamentoService } from '#core/storage/armazenamento-service';
import { LgpdServiceBrantis } from './lgpd-service-brantis';

const bytes = (texto: string) => new TextEncoder().encode(texto);
/**
 * Two hexadecimal digits make one byte: `0aff` becomes 10 and 255. An empty text has no match and
 * would throw.
 */
const deHex = (texto: string) => Uint8Array.from(texto.match(/../g)!, (um) => parseInt(um, 16));

beforeEach(iniciar);

/** Starts the app anew. What it has stored on the phone stays. */
function iniciar() {
  TestBed.resetTestingModule().configureTestingModule({
    providers: [provideHttpClient(), provideHttpClientTesting()],
  });
}

/**
 * The getter is undefined until the keys are first needed, so something has to be signed before it
 * is read.
 */
async function chavePublica(): Promise<string> {
  const service = TestBed.inject(LgpdServiceBrantis);
  await service.assinar('');
  return service.chavePublica!;
}

it('signs exactly what it posts, also when the same answers are sent again', async () => {
  const service = TestBed.inject(LgpdServiceBrantis);
  const http = TestBed.inject(HttpTestingController);
  const respostas = { idTermo: 7, respostas: [{ idConsentimento: 1, resposta: false }] };

  // The same object is posted twice. The second round starts with the signature of the first,
  // which the service must remove before it signs again.
  for (const resposta of [false, true]) {
    respostas.respostas[0].resposta = resposta;
    service.postTermoConsentimento(respostas).subscribe();
    // Signing is asynchronous, so the request doesn't exist yet right after `subscribe`.
    const { request } = await vi.waitUntil(
      () => http.match(`${environment.apiUrl}cms/termo-consentimento`)[0],
    );
    const texto = request.serializeBody() as string;
    // The signature is the last field. Cutting before it also cuts off the closing brace, which is
    // added again below to rebuild the signed text.
    const [assinado, assinatura] = texto.split(',"assinatura":');
    expect(JSON.parse(texto)).toEqual({ ...respostas, chavePublica: service.chavePublica });
    expect(assinado).toMatch(
      /^{"idTermo":7,"respostas":\[.*\],"dataAssinatura":"[^"]{23}Z","chave/,
    );
    expect(
      await verifyAsync(
        deHex(JSON.parse(assinatura.slice(0, -1)) as string),
        bytes(`${assinado}}`),
        deHex(service.chavePublica!),
      ),
    ).toBe(true);
  }
});

// Each restart gives a new service without keys in memory, so an equal key can only come from the
// storage. Once that is cleared, a new pair is created.
it('keeps the keys for the next start, until a log-out', async () => {
  const primeira = await chavePublica();
  iniciar();
  expect(await chavePublica()).toBe(primeira);

  await TestBed.inject(ArmazenamentoService).clear();
  iniciar();
  expect(await chavePublica()).not.toBe(primeira);
});
