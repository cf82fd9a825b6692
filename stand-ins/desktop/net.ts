import type { Net } from "electron";
import { playedAddress } from "./outside-addresses";

let isOnline = true;

export const net = {
  isOnline: () => isOnline,
  fetch: (input, init) => fetch((typeof input === "string" && playedAddress(input)) || input, init),
} satisfies Partial<Net>;

export function setOnline(online: boolean): void {
  isOnline = online;
}
