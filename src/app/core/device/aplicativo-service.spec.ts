import { Subject } from 'rxjs';

import { juntarLinks } from './aplicativo-service';

it('gives the link that started the app once, and again when the member follows it again', async () => {
  vi.useFakeTimers();
  const seguintes = new Subject<string>();
  const links: string[] = [];
  juntarLinks(() => Promise.resolve('app://a'), seguintes).subscribe((link) => links.push(link));
  await vi.advanceTimersByTimeAsync(0);

  seguintes.next('app://a');
  seguintes.next('app://b');
  expect(links).toEqual(['app://a', 'app://b']);

  await vi.advanceTimersByTimeAsync(5000);
  seguintes.next('app://a');
  expect(links).toEqual(['app://a', 'app://b', 'app://a']);
  vi.useRealTimers();
});
