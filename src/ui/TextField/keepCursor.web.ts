/**
 * Call this before a field formats the typed text, such as "1225" to "12/25". Otherwise the browser moves the
 * cursor to the end, even if the user is typing in the middle.
 */
export function keepCursor(format: (text: string) => string): void {
  const input = document.activeElement;
  if (!(input instanceof HTMLInputElement) || input.selectionStart === null) return;
  const position = format(input.value.slice(0, input.selectionStart)).length;
  queueMicrotask(() => input.setSelectionRange(position, position));
}
