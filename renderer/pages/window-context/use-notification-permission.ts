import { skipToken, useMutation, useQuery, useQueryClient } from "@tanstack/react-query";
import { useEffect } from "react";
import type { NotificationAccess } from "@/renderer/platform/host/notifications";
import { windowEvents } from "@/renderer/platform/page-events";

const queryKey = ["notifications", "permission"];

/** Whether the system lets the client notify, and the two ways to change that. */
export function useNotificationPermission(permission: NotificationAccess | undefined) {
  const client = useQueryClient();
  const status = useQuery({
    queryKey,
    queryFn: permission ? () => permission.access(false) : skipToken,
  });
  const change = useMutation({
    async mutationFn(way: "request" | "settings") {
      if (way === "settings") await permission?.openSettings();
      return permission?.access(way === "request");
    },
    async onSuccess(answer) {
      await client.cancelQueries({ queryKey });
      client.setQueryData(queryKey, answer);
    },
  });

  // The person may be back from the system's settings, however fresh the last answer is.
  const { refetch } = status;
  const { reset, isError: hasFailed } = change;
  useEffect(() => {
    if (!permission) return;
    return windowEvents("focus").subscribe(() => {
      // All who follow the permission hear this, and one reading does for them.
      void refetch({ cancelRefetch: false });
      if (hasFailed) reset();
    });
  }, [permission, refetch, hasFailed, reset]);

  return { status, change };
}
