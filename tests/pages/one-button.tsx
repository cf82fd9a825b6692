/*
 * Renders a heading and one Button with the design tokens, and nothing else.
 */
import { createRoot } from "react-dom/client";
import { Button } from "@/renderer/design/foundation/buttons/button";
import "@/renderer/design/foundation/tokens/tokens.css";

createRoot(document.body).render(
  <main>
    <h1>One button</h1>
    <Button>Send</Button>
  </main>,
);
