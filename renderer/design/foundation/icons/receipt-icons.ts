/*
 * Builds two still icons from shared path plans, once at module load.
 */
import { ICON_PLANS } from "./icon-plans";
import { planIcon } from "./plan-icon";

export const SentReceiptIcon = planIcon(ICON_PLANS.sent);
export const ReadReceiptIcon = planIcon(ICON_PLANS.read);
