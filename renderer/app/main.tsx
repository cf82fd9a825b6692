import { createRoot } from "react-dom/client";

createRoot(document.getElementById("root") as HTMLElement).render(<p>{import.meta.env.VESK_API_BASE_URL}</p>);
