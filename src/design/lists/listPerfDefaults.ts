/** How long lists are drawn: few rows at first, the rest as they come near. */
export const LIST_PERF_DEFAULTS = {
  initialNumToRender: 8,
  maxToRenderPerBatch: 8,
  windowSize: 10,
  removeClippedSubviews: true,
}
