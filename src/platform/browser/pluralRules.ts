/**
 * Plural rules where the platform has none. The texts count in whole numbers, in English with a
 * form for one, in Chinese with a single form.
 */
export class PluralRules {
  private readonly hasSingular: boolean;

  constructor(locale: string) {
    this.hasSingular = locale.startsWith("en");
  }

  select(count: number): "one" | "other" {
    return this.hasSingular && count === 1 ? "one" : "other";
  }
}
