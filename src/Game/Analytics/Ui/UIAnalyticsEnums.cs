namespace Hollyrest;

/// The words for what players do with a screen. Each keeps its number.
public static class UIAnalyticsEnums
{
    public enum UIScreenType { Popup, Screen }
    public enum UIInteractionType { Load, Play, Scroll, Swap, Tap, Zoom }
    public enum UIInteractionObjectCategory { Display, Rating, Payment, Purchase, Settings, Gift, Social, Close }
}
