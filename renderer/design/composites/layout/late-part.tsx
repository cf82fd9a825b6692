import { Fragment, type ReactNode, useState } from "react";
import { Stack } from "@/renderer/design/composites/fields/stack";
import { useFirstAnswers } from "@/renderer/platform/query/use-first-answers";

type Props = Readonly<{
  /** Its size isn't known yet. */
  isPending: boolean;
  part: ReactNode;
  /** What stands below it. */
  children: ReactNode;
}>;

/** A part of a page that has to be read first, above others. None of them slides away from under a pointer. */
export function LatePart({ isPending, part, children }: Props) {
  const { isReady, isLate } = useLatePart(isPending);
  const parts = [
    <Fragment key="part">{part}</Fragment>,
    <Stack key="rest" gap="lg" hidden={!isReady}>
      {children}
    </Stack>,
  ];
  return isLate ? parts.toReversed() : parts;
}

/** What stands below the part shows once it `isReady`, with it. A part that takes too long `isLate`, and comes last. */
export function useLatePart(isPending: boolean): Readonly<{ isReady: boolean; isLate: boolean }> {
  const isReady = useFirstAnswers(isPending);
  const [isLate, setLate] = useState<boolean>();
  if (isReady && isLate === undefined) setLate(isPending);
  return { isReady, isLate: isLate === true };
}
