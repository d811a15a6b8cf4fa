namespace Hollyrest;

/// Values for the fields of UIAnalyticsData. UITracker converts them by their numbers, so the order must not change.
public static class UIAnalyticsEnums
{
    public enum UIScreenType { Popup, Screen }
    public enum UIInteractionType { Load, Play, Scroll, Swap, Tap, Zoom }
    public enum UIInteractionObjectCategory { Display, Rating, Payment, Purchase, Settings, Gift, Social, Close }
}
