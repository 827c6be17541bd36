import { type ReactNode, useEffect, useState } from "react";
import { initialWindowMetrics, SafeAreaProvider } from "react-native-safe-area-context";
import { IntlProvider } from "use-intl";
import { SignInFlagProvider } from "../accounts/signInFlag";
import { DataProviderWrapper } from "../data/DataProviderWrapper";
import { catalogOf, type Locale } from "../messages/catalogs";
import { onReturn } from "../platform/onReturn";
import { setLocaleSetter } from "../platform/router/router";
import { ThemeProvider } from "../ui";
import { forgetDateFormats } from "../ui/format";
import { deviceTimeZone, firstLocale, rememberLocale } from "./locale";

/** What every screen lives in. A restart mounts all of it anew. */
export function Providers({ children }: { children: ReactNode }) {
  const [locale, setLocale] = useState(firstLocale);
  const [timeZone, setTimeZone] = useState(deviceTimeZone);

  useEffect(() => {
    setLocaleSetter((wanted) => {
      const next: Locale = wanted === "zh-CN" ? "zh-CN" : "en";
      setLocale(next);
      rememberLocale(next);
    });
  }, []);

  useEffect(() => {
    // By it a browser's screen reader chooses its voice.
    document.documentElement.lang = locale;
  }, [locale]);

  useEffect(
    () =>
      onReturn(() => {
        const zoneNow = deviceTimeZone();
        if (zoneNow === timeZone) return;
        forgetDateFormats();
        setTimeZone(zoneNow);
      }),
    [timeZone],
  );

  return (
    <SafeAreaProvider initialMetrics={initialWindowMetrics}>
      <IntlProvider
        // In another time zone every page shows other times.
        key={timeZone}
        locale={locale}
        messages={catalogOf(locale)}
        timeZone={timeZone}
      >
        <SignInFlagProvider>
          <ThemeProvider>
            <DataProviderWrapper>{children}</DataProviderWrapper>
          </ThemeProvider>
        </SignInFlagProvider>
      </IntlProvider>
    </SafeAreaProvider>
  );
}
