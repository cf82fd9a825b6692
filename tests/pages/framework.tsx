import { createRoot } from "react-dom/client";

// The least that a page can be.
createRoot(document.body).render(
  <main>
    <h1>Only the framework</h1>
  </main>,
);
