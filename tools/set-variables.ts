/** Writes story variables into the app's own store before the app starts. */
import type { BrowserContext } from '@playwright/test';

/** Each variable as "key=value". */
export async function setVariables(
  context: BrowserContext,
  address: string,
  variables: readonly string[],
): Promise<void> {
  const page = await context.newPage();
  // A page of the app's address that does not start the app.
  await page.goto(`${address}/assets/icon/favicon.png`);
  await page.evaluate(
    entries =>
      new Promise<void>((resolve, reject) => {
        const request = indexedDB.open('larkmoorhills', 1);
        request.onupgradeneeded = () => request.result.createObjectStore('values');
        request.onerror = () => reject(request.error);
        request.onsuccess = () => {
          const transaction = request.result.transaction('values', 'readwrite');
          for (const [key, value] of entries) transaction.objectStore('values').put(value, `var_${key}`);
          transaction.oncomplete = () => {
            request.result.close();
            resolve();
          };
        };
      }),
    variables.map(variable => variable.split(/=(.*)/s).slice(0, 2)),
  );
  await page.close();
}
