/** Writes into the app's own store before the app starts. */
import type { BrowserContext } from '@playwright/test';

/** Story variables, each as "key=value". */
export async function setVariables(
  context: BrowserContext,
  address: string,
  variables: readonly string[],
): Promise<void> {
  const entries = variables.map(variable => variable.split(/=(.*)/s));
  await fillStore(context, address, Object.fromEntries(entries.map(([key, value]) => [`var_${key}`, value])));
}

export async function fillStore(
  context: BrowserContext,
  address: string,
  entries: Record<string, unknown>,
  /** For the browser's small store. */
  local: Record<string, string> = {},
): Promise<void> {
  const page = await context.newPage();
  // A page of the app's address that does not start the app.
  await page.goto(`${address}/assets/icon/favicon.png`);
  await page.evaluate(
    ([stored, small]) =>
      new Promise<void>((resolve, reject) => {
        Object.assign(localStorage, small);
        const request = indexedDB.open('larkmoorhills', 1);
        request.onupgradeneeded = () => request.result.createObjectStore('values');
        request.onerror = () => reject(request.error);
        request.onsuccess = () => {
          const transaction = request.result.transaction('values', 'readwrite');
          for (const [key, value] of Object.entries(stored)) transaction.objectStore('values').put(value, key);
          transaction.oncomplete = () => {
            request.result.close();
            resolve();
          };
        };
      }),
    [entries, local] as const,
  );
  await page.close();
}
