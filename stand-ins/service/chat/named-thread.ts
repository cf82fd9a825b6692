/*
 * Turns a thread's name or id into its record, trying the name first, and answers 404 when neither
 * leads to a thread.
 */
import { refuse } from "@/stand-ins/service/routes";
import type { ChatState } from "./chat-state";
import type { ThreadRecord } from "./records";
import type { World } from "./world";

/** By its id, or its name in `world.threads`. */
export function namedThread(state: ChatState, { threads }: World, name: string): ThreadRecord {
  // A Map, unlike plain indexing, finds no inherited keys such as `constructor`.
  const id = new Map<string, string>(Object.entries(threads)).get(name) ?? name;
  return state.threads.get(id) ?? refuse(404, "thread_not_found");
}
