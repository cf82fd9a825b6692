import { randomUUID } from "node:crypto";

// Windows brings what the person does with a toast to the class that the client's shortcut named when it was shown.

let chosen = `{${randomUUID()}}`;
let registered = "";

export function setToastActivatorCLSID(id: string): void {
  if (!/^\{?[\da-f]{8}(?:-[\da-f]{4}){3}-[\da-f]{12}\}?$/i.test(id))
    throw new TypeError(`No class id: ${id}`);
  chosen = id;
}

/** Writes the shortcut. A class that is chosen later stays out of it. */
export function registerToastActivator(): void {
  registered = chosen;
}

export const toastActivator = () => registered;
