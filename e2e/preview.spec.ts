import { expect, test } from "@playwright/test";

test("an address that begins with two slashes can be left, and returned to", async ({
  page,
  baseURL,
}) => {
  await page.goto(`${baseURL}//bots`);
  await page.getByTestId("mobile-tab-strategies").click();
  await expect(page).toHaveURL("/strategies");
  await page.keyboard.press("Escape");
  await expect(page).toHaveURL(`${baseURL}//bots`);
});

test("a browser that refuses to store anything shows the app all the same", async ({ page }) => {
  await page.addInitScript(() => {
    const denied = {
      get() {
        throw new DOMException("Denied", "SecurityError");
      },
    };
    Object.defineProperties(window, { localStorage: denied, sessionStorage: denied });
  });
  await page.goto("/signin");
  await expect(page.getByTestId("signin-form")).toBeVisible();
});

test("the keyboard alone follows a link, opens a dialog and stays in it", async ({ page }) => {
  await page.goto("/bots");
  await expect(page.getByRole("link", { name: "My Bots" })).toHaveAttribute("aria-current", "true");
  await page.getByTestId("mobile-tab-overview").focus();
  await page.keyboard.press("Enter");
  await expect(page).toHaveURL("/");
  await page.getByTestId("profile-menu-button").focus();
  await page.keyboard.press("Enter");
  const close = page.getByRole("button", { name: "Close dialog" });
  await expect(close).toBeFocused();
  // The last button is there once it is known that nobody is signed in.
  const signIn = page.getByTestId("profile-menu-signin");
  await expect(signIn).toBeVisible();
  await page.keyboard.press("Shift+Tab");
  await expect(signIn).toBeFocused();
});
