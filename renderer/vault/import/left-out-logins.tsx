import type { ReactNode } from "react";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Row } from "@/renderer/design/composites/fields/row";
import { useGrowingList } from "@/renderer/design/composites/layout/use-growing-list";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { LeftOutLogin } from "./imported-logins";

type Props = Readonly<{
  logins: readonly LeftOutLogin[];
  /** Shows once all of them have shown. */
  children?: ReactNode;
}>;

/** Names what an import couldn't bring along, and why. */
export function LeftOutLogins({ logins, children }: Props) {
  const { limit, more } = useGrowingList();
  if (logins.length === 0) return null;
  return (
    <>
      <div data-dd-privacy="hidden">
        <OptionGroup title={rendererCopy["wallet.import.left_out"]}>
          {logins.slice(0, limit).map(({ name, username, reason }, place) => (
            <Row
              // biome-ignore lint/suspicious/noArrayIndexKey: The list never changes, and a file can repeat itself.
              key={place}
              multiline
              title={<bdi>{name || username || rendererCopy["wallet.kind.login"]}</bdi>}
              detail={[name && username, rendererCopy[`wallet.import.left_out.${reason}`]]
                .filter(Boolean)
                .join(" · ")}
            />
          ))}
        </OptionGroup>
      </div>
      {logins.length > limit ? more : children}
    </>
  );
}
