import type { Net } from "electron";

let isOnline = true;

export const net = {
  isOnline: () => isOnline,
  fetch: (input, init) => fetch(input, init),
} satisfies Partial<Net>;

export function setOnline(online: boolean): void {
  isOnline = online;
}
