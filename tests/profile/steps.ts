/*
 * Binds role-based locators to one page; only text boxes need their whole name, case included.
 */
import type { Page } from '@playwright/test';

export function controls(page: Page) {
  return {
    tap: (name: string | RegExp) => page.getByRole('button', { name }).click(),
    field: (name: string) => page.getByRole('textbox', { name, exact: true }),
    heading: (name: string | RegExp) => page.getByRole('heading', { name }),
  };
}
