import type { Page } from "playwright-core";

/** All that the page keeps for its next start, with the names under which it does, as one text. */
export function readStorage(page: Page): Promise<string> {
  return page.evaluate(async () => {
    const answerOf = <Answer>(request: IDBRequest<Answer>) =>
      new Promise<Answer>((resolve, reject) => {
        request.onsuccess = () => resolve(request.result);
        request.onerror = () => reject(request.error);
      });
    const kept: unknown[] = [{ ...localStorage }, { ...sessionStorage }, await caches.keys()];
    for (const { name = "" } of await indexedDB.databases()) {
      const opening = indexedDB.open(name);
      // One that was deleted since the list was made would come back.
      opening.onupgradeneeded = () => opening.transaction?.abort();
      const database = await answerOf(opening).catch(() => undefined);
      if (!database) continue;
      kept.push(name);
      for (const store of database.objectStoreNames)
        kept.push(await answerOf(database.transaction(store).objectStore(store).getAll()));
      database.close();
    }
    return JSON.stringify(kept);
  });
}
