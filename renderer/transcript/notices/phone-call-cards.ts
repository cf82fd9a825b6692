import { type ComponentType, createContext } from "react";
import type { PhoneCallRecord } from "@/renderer/chat/model/call-records";

export type PhoneCallCardProps = Readonly<{
  call: PhoneCallRecord;
  onOpen(): void;
  /** Missing where the viewer can't end the call. Rejects when it goes on. */
  onCancel?(): Promise<void>;
}>;

/** How a chat shows the assistant's phone calls, and what can be done about them. */
export type PhoneCallCards = Readonly<{
  Card: ComponentType<PhoneCallCardProps>;
  open(messageId: string, call: PhoneCallRecord): void;
  cancel?(callId: string, messageId: string): Promise<void>;
}>;

/** Without it the calls don't show. */
export const PhoneCallCardContext = createContext<PhoneCallCards | undefined>(undefined);
