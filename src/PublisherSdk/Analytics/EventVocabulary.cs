namespace Aldervane.Analytics.Api.Models.Events;

// The words that the collector knows. A game may use others.

public sealed record ConnectionType(string Value)
{
    public static readonly ConnectionType Facebook = new("Facebook");
    public static readonly ConnectionType GooglePlayGame = new("GooglePlayGame");
    public static readonly ConnectionType SIWA = new("SIWA");
}

public sealed record LoggingLevel(string Value)
{
    public static readonly LoggingLevel Info = new("info");
}

public sealed record LoggingSource(string Value)
{
    public static readonly LoggingSource Client = new("client");
}

public sealed record UIScreenType(string Value)
{
    public static readonly UIScreenType Screen = new("screen");
    public static readonly UIScreenType Popup = new("pop-up");
}

public sealed record UIInteractionType(string Value)
{
    public static readonly UIInteractionType Load = new("load");
    public static readonly UIInteractionType Tap = new("tap");
    public static readonly UIInteractionType Scroll = new("scroll");
    public static readonly UIInteractionType Play = new("play");
    public static readonly UIInteractionType Swap = new("swap");
    public static readonly UIInteractionType Zoom = new("zoom");
}

public sealed record UIInteractionObjectCategory(string Value)
{
    public static readonly UIInteractionObjectCategory Display = new("display");
    public static readonly UIInteractionObjectCategory Rating = new("rating");
    public static readonly UIInteractionObjectCategory Payment = new("payment");
    public static readonly UIInteractionObjectCategory Purchase = new("purchase");
    public static readonly UIInteractionObjectCategory Settings = new("settings");
    public static readonly UIInteractionObjectCategory Gift = new("gift");
    public static readonly UIInteractionObjectCategory Social = new("social");
    public static readonly UIInteractionObjectCategory Close = new("close");
}
