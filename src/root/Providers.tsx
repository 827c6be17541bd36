import { type ReactNode, useEffect, useState } from "react";
import { initialWindowMetrics, SafeAreaProvider } from "react-native-safe-area-context";
import { IntlProvider } from "use-intl";
import { SignInFlagProvider } from "../accounts/signInFlag";
import { DataProviderWrapper } from "../data/DataProviderWrapper";
import { catalogOf, type Locale } from "../messages/catalogs";
import { setLocaleSetter } from "../platform/router";
import { ThemeProvider } from "../ui";
import { deviceTimeZone, firstLocale, rememberLocale } from "./locale";

/** What every screen lives in. A restart mounts all of it anew. */
export function Providers({ children }: { children: ReactNode }) {
  const [locale, setLocale] = useState(firstLocale);
  const [timeZone] = useState(deviceTimeZone);

  useEffect(() => {
    setLocaleSetter((wanted) => {
      const next: Locale = wanted === "zh-CN" ? "zh-CN" : "en";
      setLocale(next);
      rememberLocale(next);
    });
  }, []);

  return (
    <SafeAreaProvider initialMetrics={initialWindowMetrics}>
      <IntlProvider locale={locale} messages={catalogOf(locale)} timeZone={timeZone}>
        <SignInFlagProvider>
          <ThemeProvider>
            <DataProviderWrapper>{children}</DataProviderWrapper>
          </ThemeProvider>
        </SignInFlagProvider>
      </IntlProvider>
    </SafeAreaProvider>
  );
}
