import type { ComponentType } from "react";
import { PieceOnDemand } from "@/renderer/design/foundation/on-demand/piece-on-demand";
import { onDemand } from "@/renderer/platform/on-demand";
import type { ToolCardProps } from "@/renderer/transcript/tools/tool-card";
import styles from "./card-on-demand.module.css";

type Loading<Name extends string, Services> = () => Promise<
  Record<Name, ComponentType<ToolCardProps & Services>>
>;

/**
 * A family's card whose drawing loads when the first one shows. It is given the family's services as further props:
 *
 *     Card: cardOnDemand(() => import("./poll-card"), "PollCard", { polls }),
 */
// @__NO_SIDE_EFFECTS__
export function cardOnDemand<Name extends string, Services extends object = object>(
  load: Loading<Name, Services>,
  name: Name,
  services?: Services,
): ComponentType<ToolCardProps> {
  const drawing = onDemand(load);
  return (props) => (
    <PieceOnDemand piece={drawing} fallback={<div className={styles.place} />}>
      {(module) => {
        const Card: ComponentType<ToolCardProps & Services> = module[name];
        return <Card {...props} {...(services as Services)} />;
      }}
    </PieceOnDemand>
  );
}
