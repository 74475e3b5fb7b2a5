/** Lets the interface await what is answered at once. What goes wrong is thrown at the call. */
export function promised<Args extends readonly unknown[], Answer>(
  call: (...args: Args) => Answer,
): (...args: Args) => Promise<Answer> {
  return (...args) => Promise.resolve(call(...args));
}
