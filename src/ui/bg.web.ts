/** The browser's style sheets know the property by its CSS name. */
export function bg(gradient: string) {
  return { backgroundImage: gradient };
}
