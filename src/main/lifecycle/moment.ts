/** From then on, the listener hears each time. */
export type Listen<Values extends unknown[] = [], Answer = void> = (
  listener: (...values: Values) => Answer,
) => void;

/**
 * Something that concerns many services. Each listens in its own file, so a search for the name under which `listen` is
 * handed out, such as `onEnding`, finds all that happens then.
 */
export function createMoment<Values extends unknown[] = [], Answer = void>() {
  const listeners: ((...values: Values) => Answer)[] = [];
  const listen: Listen<Values, Answer> = (listener) => void listeners.push(listener);
  return { listen, tell: (...values: Values) => listeners.map((listener) => listener(...values)) };
}
