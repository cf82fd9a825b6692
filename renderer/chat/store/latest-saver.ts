/** One save at a time for each key, and only the latest of those that wait. */
export type LatestSaver<Item> = Readonly<{
  /** Rejects when its own save fails. Resolves unsaved when a later item takes its place. */
  offer(key: string, item: Item): Promise<void>;
  /** Waits until the key has nothing left to save. Never rejects. */
  idle(key: string): Promise<void>;
}>;

type Offer<Item> = Readonly<{ item: Item; resolve(): void; reject(error: unknown): void }>;

export function createLatestSaver<Item>(save: (key: string, item: Item) => Promise<void>): LatestSaver<Item> {
  const waiting = new Map<string, Offer<Item>>();
  const running = new Map<string, Promise<void>>();

  return {
    offer: (key, item) =>
      new Promise((resolve, reject) => {
        waiting.get(key)?.resolve();
        waiting.set(key, { item, resolve, reject });
        if (!running.has(key)) running.set(key, drain(key));
      }),
    idle: async (key) => running.get(key),
  };

  async function drain(key: string): Promise<void> {
    for (let offer = waiting.get(key); offer; offer = waiting.get(key)) {
      waiting.delete(key);
      await save(key, offer.item).then(offer.resolve, offer.reject);
    }
    running.delete(key);
  }
}
