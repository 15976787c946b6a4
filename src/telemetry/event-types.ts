/**
 * Names the event types in one place; these strings serve as the `type` of recorded events, so
 * changing one changes what is sent and what subscribers see.
 */
export const TelemetryEventType = {
  sessionStart: 'com.hexmar.rum.session_start_event',
  pageView: 'com.hexmar.rum.page_view_event',
  navigation: 'com.hexmar.rum.performance_navigation_event',
  resource: 'com.hexmar.rum.performance_resource_event',
  largestContentfulPaint: 'com.hexmar.rum.largest_contentful_paint_event',
  firstInputDelay: 'com.hexmar.rum.first_input_delay_event',
  cumulativeLayoutShift: 'com.hexmar.rum.cumulative_layout_shift_event',
  dom: 'com.hexmar.rum.dom_event',
  jsError: 'com.hexmar.rum.js_error_event',
  http: 'com.hexmar.rum.http_event',
  trace: 'com.hexmar.rum.nyvel_trace_event',
} as const;
