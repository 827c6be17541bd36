/** A phone has no address bar: the app starts at home and shows its place nowhere else. */
export const addressBar = {
  start: () => "/",
  push(_href: string) {},
  replace(_href: string) {},
  onMoved(_listener: (href: string) => void) {},
};
