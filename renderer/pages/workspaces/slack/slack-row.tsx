/*
 * Shows one row with the Slack logo inside an option group, and hands the caller's detail and
 * action straight to that row.
 */
import type { ReactNode } from "react";
import { BrandLogo } from "@/renderer/brands/brand-logo";
import { providerTitle } from "@/renderer/connectors/provider-title";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Row } from "@/renderer/design/composites/fields/row";

export const SLACK_LOGO_PX = 22;

type Props = Readonly<{ detail?: string; action?: ReactNode }>;

/** Stands for Slack where no account of it does. */
export function SlackRow({ detail, action }: Props) {
  // Heads the group and names the row, so the two can't differ.
  const title = providerTitle("slack");
  return (
    <OptionGroup title={title}>
      <Row
        multiline
        leading={<BrandLogo brand="slack" size={SLACK_LOGO_PX} />}
        title={title}
        detail={detail}
        action={action}
      />
    </OptionGroup>
  );
}
