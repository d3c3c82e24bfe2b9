/**
 * Call this before a field shows another text than the typed one. Browsers would move the cursor to the end
 * of the new text, so a user who corrects a digit in the middle would go on typing at the end.
 */
export function keepCursor(format: (text: string) => string): void {
  const input = document.activeElement;
  if (!(input instanceof HTMLInputElement) || input.selectionStart === null) return;
  const position = format(input.value.slice(0, input.selectionStart)).length;
  queueMicrotask(() => input.setSelectionRange(position, position));
}
