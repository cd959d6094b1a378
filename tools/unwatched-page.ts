import type { Browser } from '@playwright/test';

export interface UnwatchedPage {
  /** Sends a command of Chromium's DevTools protocol. */
  send(method: string, params?: object): Promise<object>;
  /** Runs the function in the page, and waits for its promise. */
  run<A extends unknown[], R>(code: (...args: A) => R, ...args: A): Promise<Awaited<R>>;
  close(): Promise<void>;
}

interface Answer {
  id: number;
  result: object;
  error?: { message: string };
}

/**
 * Opens a page without Playwright's debugger. With a debugger the browser parses a script again whenever it
 * creates an `Error`, which takes a third of the time until the app's login.
 */
export async function openUnwatchedPage(browser: Browser): Promise<UnwatchedPage> {
  const devtools = await browser.newBrowserCDPSession();
  const { browserContextId } = await devtools.send('Target.createBrowserContext');
  const size = { width: 360, height: 740 };
  const { targetId } = await devtools.send('Target.createTarget', {
    url: 'about:blank',
    browserContextId,
    ...size,
  });
  const { sessionId } = await devtools.send('Target.attachToTarget', { targetId });

  const waiting = new Map<number, (answer: Answer) => void>();
  devtools.on('Target.receivedMessageFromTarget', ({ message }) => {
    const answer = JSON.parse(message) as Answer;
    waiting.get(answer.id)?.(answer);
    waiting.delete(answer.id);
  });

  let calls = 0;
  async function send(method: string, params: object = {}): Promise<object> {
    const id = ++calls;
    const answered = new Promise<Answer>((resolve) => waiting.set(id, resolve));
    const message = JSON.stringify({ id, method, params });
    await devtools.send('Target.sendMessageToTarget', { sessionId, message });
    const { result, error } = await answered;
    if (error) throw new Error(`${method}: ${error.message}`);
    return result;
  }

  return {
    send,
    async run(code, ...args) {
      const { result, exceptionDetails } = (await send('Runtime.evaluate', {
        expression: `(${code})(...${JSON.stringify(args)})`,
        awaitPromise: true,
        returnByValue: true,
      })) as {
        result: { value: never };
        exceptionDetails?: { text: string; exception?: { description?: string } };
      };
      if (exceptionDetails) {
        throw new Error(exceptionDetails.exception?.description ?? exceptionDetails.text);
      }
      return result.value;
    },
    async close() {
      await devtools.send('Target.disposeBrowserContext', { browserContextId });
      await devtools.detach();
    },
  };
}
