/*
 * Puts the router inside the contexts that its screens read from. The router is innermost, so each
 * route is drawn below all of the providers. Most values come ready-made as props, while the time
 * format and the compact setting are followed here and handed on as plain values. The query client
 * and the picture converter are taken from the router's own context, so components get the same
 * ones as the routes.
 */
import { DirectionProvider } from "@base-ui/react/direction-provider";
import { QueryClientProvider } from "@tanstack/react-query";
import { RouterProvider } from "@tanstack/react-router";
import { EmojiUsageContext } from "@/renderer/design/composites/menus/emoji/emoji-usage-context";
import { AnalyticsProvider } from "@/renderer/design/foundation/analytics/analytics-provider";
import type { ScreenTracker } from "@/renderer/design/foundation/analytics/screen-tracker";
import { ToastProvider } from "@/renderer/design/foundation/notices/toast-provider";
import { TimeFormatContext } from "@/renderer/platform/localization/time-format-context";
import { ConvertHeifContext } from "@/renderer/platform/media/drawable-picture";
import type { Platform } from "@/renderer/platform/platform";
import { CompactMessagesContext } from "@/renderer/platform/settings/compact-messages-context";
import { useStore } from "@/renderer/platform/state/use-store";
import type { PageTelemetry } from "@/renderer/platform/telemetry/create-telemetry";
import { type ChatOpens, ChatOpensContext } from "@/renderer/platform/telemetry/performance/chat-opens";
import { TelemetryProvider } from "@/renderer/platform/telemetry/telemetry-provider";
import type { AppRouter } from "./router";
import { useCurrentTimeFormat } from "./use-current-time-format";

type Props = Readonly<{
  router: AppRouter;
  /**
   * May be left out, and the context then holds undefined.
   */
  chatOpens?: ChatOpens;
  platform: Platform;
  /**
   * Has to be the direction that the page element carries, or components would lay themselves out
   * against the document.
   */
  direction: "ltr" | "rtl";
  telemetry: PageTelemetry;
  screens: ScreenTracker;
}>;

/** The routes, inside what all of them may use. */
export function RootView({ router, chatOpens, platform, direction, telemetry, screens }: Props) {
  // Differs from the chosen format for one render after the time zone changes. With "24-hour"
  // chosen, that render hands down "12-hour", and a layout effect brings "24-hour" back before the
  // browser paints. The context's value has changed twice by then, so its readers write their
  // times anew.
  const timeFormat = useCurrentTimeFormat(platform.preferences.timeFormat);
  // Subscribes this component, so a change of the setting draws it again and reaches the context.
  const compactMessages = useStore(platform.preferences.compactMessages);
  return (
    <TelemetryProvider telemetry={telemetry.telemetry}>
      <AnalyticsProvider analytics={telemetry.analytics} tracker={screens}>
        <QueryClientProvider client={router.options.context.queryClient}>
          <DirectionProvider direction={direction}>
            <TimeFormatContext value={timeFormat}>
              <CompactMessagesContext value={compactMessages}>
                <EmojiUsageContext value={platform.emojiUsage}>
                  <ToastProvider>
                    <ChatOpensContext value={chatOpens}>
                      <ConvertHeifContext value={router.options.context.host.media.convertHeif}>
                        <RouterProvider router={router} />
                      </ConvertHeifContext>
                    </ChatOpensContext>
                  </ToastProvider>
                </EmojiUsageContext>
              </CompactMessagesContext>
            </TimeFormatContext>
          </DirectionProvider>
        </QueryClientProvider>
      </AnalyticsProvider>
    </TelemetryProvider>
  );
}
