using Aldervane.Core;

namespace Aldervane.Ads.Adapters;

/// Screen metrics of an Android device, whose native resolution may be higher than the game's.
public sealed class AndroidHelper : PlatformHelper
{
    const double MaxPhoneDiagonalInches = 6.9;

    static readonly NativeClass bridge = new("com.aldervane.ads.PlatformHelperBridge");

    // Lazy: the native size is read once and isn't updated when the device rotates.
    readonly Lazy<int> nativeWidth = new(static () => Measure("getDisplayWidth", Machine.ScreenWidth));
    readonly Lazy<int> nativeHeight = new(static () => Measure("getDisplayHeight", Machine.ScreenHeight));

    public override bool IsAdTrackingEnabled() => CorePackage.CoreApi?.GooglePlayAdTrackingEnabled == true;
    public override bool IsDeviceTablet() =>
        Math.Sqrt(Square(Machine.ScreenWidth / GetSafeDpi()) + Square(Machine.ScreenHeight / GetSafeDpi())) > MaxPhoneDiagonalInches;

    public override int GetNativeDeviceWidthPx() => nativeWidth.Value;
    public override int GetNativeDeviceHeightPx() => nativeHeight.Value;
    public override float GetNativeScreenScale() => GetSafeDpi() / 160;

    public override int AdaptHorizontallyToPlatform(int x) => (int)MathF.Ceiling(x / GetHorizontalDeviceScaleFactor());
    public override int AdaptVerticallyToPlatform(int y) => (int)MathF.Ceiling(y / GetVerticalDeviceScaleFactor());
    public override int GetBannerWidthForNative() => ConvertDpToPx(GetBannerWidthDp());
    public override int GetBannerHeightForNative() => ConvertDpToPx(GetBannerHeightDp());

    public override void SetGDPRConsentString() => bridge.Call("setGDPRString");
    public override void CreateAdsFragment() => bridge.Call("createAdsFragment");

    static double Square(double length) => length * length;
    static int Measure(string method, int own) => bridge.Call(method) is int and > 0 and var size ? size : own;
}
