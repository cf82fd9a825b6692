/** What a Chromium has on by itself and is better off without here. */
export const UNWANTED_FEATURES = [
  // Two hidden pages for the address bar, which no window here has a use for: 60 ms of every start.
  "WebUIOmniboxPopup",
  "WebUIOmniboxAimPopup",
  // With it a page's scripts are compiled anew each time, although their compiled code was kept.
  "BackgroundResourceFetch",
];
