import { createRoot } from "react-dom/client";
import { ToastProvider } from "@/renderer/design/foundation/notices/toast-provider";
import { Gallery } from "@/renderer/pages/component-gallery/gallery";
import "@/renderer/design/foundation/tokens/tokens.css";
import "@/renderer/start/page.css";

// The client has the gallery only in development runs, where React is several times slower than in a build.
const root = document.getElementById("root");
if (!root) throw new Error("The page has no root element");
createRoot(root).render(
  <ToastProvider>
    <Gallery />
  </ToastProvider>,
);
