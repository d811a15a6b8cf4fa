namespace Hollyrest.Framework.Core;

/// What the analytics hear of.
public enum AnalyticsEvent
{
    /// Carries the package of the image.
    OnThumbnailLoaded,
}
