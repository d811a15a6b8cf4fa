namespace Aldervane.Ads.Adapters;

/// Screen metrics and unit conversions for banners. Banner sizes are in density-independent pixels (dp), 160 to the inch.
public class PlatformHelper
{
    public virtual bool IsAdTrackingEnabled() => false;
    public virtual bool IsDeviceTablet() => false;

    /// Whether a native full-screen ad covers the game.
    public virtual bool IsFullscreenAdVisible() => false;

    public virtual int GetNativeDeviceWidthPx() => Machine.ScreenWidth;
    public virtual int GetNativeDeviceHeightPx() => Machine.ScreenHeight;
    public virtual float GetNativeScreenScale() => 1;

    /// Converts game pixels to pixels of the native ad window.
    public virtual int AdaptHorizontallyToPlatform(int x) => x;
    public virtual int AdaptVerticallyToPlatform(int y) => y;

    public virtual int HorizontallyConvertFromDensityIndependentPixels(int dps) =>
        (int)(ConvertDpToPx(dps) * (float)Machine.ScreenWidth / GetNativeDeviceWidthPx());
    public virtual int VerticallyConvertFromDensityIndependentPixels(int dps) =>
        (int)(ConvertDpToPx(dps) * (float)Machine.ScreenHeight / GetNativeDeviceHeightPx());
    public virtual void SetGDPRConsentString() { }
    public virtual int GetBannerWidthForNative() => GetBannerWidthDp();
    public virtual int GetBannerHeightForNative() => GetBannerHeightDp();

    /// Creates the native container for ad windows.
    public virtual void CreateAdsFragment() { }

    public int GetBannerWidthDp() => IsDeviceTablet() ? 728 : 320;
    public int GetBannerHeightDp() => IsDeviceTablet() ? 90 : 50;
    public int GetBannerWidthPx(bool applyDeviceScaleFactor) =>
        (int)(ConvertDpToPx(GetBannerWidthDp()) * (applyDeviceScaleFactor ? GetHorizontalDeviceScaleFactor() : 1));
    public int GetBannerHeightPx(bool applyDeviceScaleFactor) =>
        (int)(ConvertDpToPx(GetBannerHeightDp()) * (applyDeviceScaleFactor ? GetVerticalDeviceScaleFactor() : 1));
    public float GetHorizontalDeviceScaleFactor() => (float)Machine.ScreenWidth / GetNativeDeviceWidthPx();
    public float GetVerticalDeviceScaleFactor() => (float)Machine.ScreenHeight / GetNativeDeviceHeightPx();
    public int ConvertDpToPx(int dp) => (int)(GetNativeScreenScale() * dp);
    public int ConvertPxToDp(int px) => (int)(px / GetNativeScreenScale());

    /// Dots per inch.
    public static float GetSafeDpi() => Machine.DotsPerInch > 0 ? Machine.DotsPerInch : 160;
}
