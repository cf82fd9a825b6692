import type { ComponentProps, ComponentType } from "react";

export type ThreadLinkProps = Omit<ComponentProps<"a">, "href"> &
  Readonly<{ threadId: string; messageId?: string }>;

/** A real link to a thread, or to one of its messages. The open thread's has `aria-current="page"`. */
export type ThreadLinkComponent = ComponentType<ThreadLinkProps>;
