/**
 * A kind of format, like `Intl.NumberFormat`, that knows the app's Chinese. The phone's engine calls
 * it by its script, and takes the phone's own language for one that it doesn't know.
 */
export function formatsInChinese<Format extends new (...args: never[]) => object>(
  format: Format,
): Format {
  return new Proxy(format, {
    construct: (make, [locale, ...options]) =>
      Reflect.construct(make, [locale === "zh-CN" ? "zh-Hans-CN" : locale, ...options]),
  });
}
