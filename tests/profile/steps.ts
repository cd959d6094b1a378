import type { Page } from '@playwright/test';

import type { Backend } from '../../backend/backend.ts';

export function controls(page: Page) {
  return {
    tap: (name: string | RegExp) => page.getByRole('button', { name }).click(),
    field: (name: string) => page.getByRole('textbox', { name, exact: true }),
    heading: (name: string) => page.getByRole('heading', { name }),
  };
}

/** The bodies of the writes whose path ends so. */
export function sent({ requests }: Backend, end: string): unknown[] {
  return requests
    .filter(({ method, path }) => method !== 'GET' && path.endsWith(end))
    .map(({ body }) => body);
}
