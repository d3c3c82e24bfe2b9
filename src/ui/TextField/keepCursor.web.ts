/**
 * For a field that is about to show another text than the typed one: browsers would move the cursor to its
 * end, so whoever corrects a digit in the middle would go on typing there.
 */
export function keepCursor(format: (text: string) => string): void {
  const input = document.activeElement;
  if (!(input instanceof HTMLInputElement) || input.selectionStart === null) return;
  const position = format(input.value.slice(0, input.selectionStart)).length;
  queueMicrotask(() => input.setSelectionRange(position, position));
}
