namespace Kinloft.Common;

/// The store a build was installed from.
public enum PlatformStore
{
    Unknown,
    AppleAppStore,
    GoogleCheckout,
    AmazonMarketplace,
    Facebook,
    Flexion,
    Xsolla,
    Corrowin,
}
