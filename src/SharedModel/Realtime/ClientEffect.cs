namespace Kinloft.Common;

/// The visual effect that the client adds to an event or a banner.
public enum ClientEffect
{
    None,
    Shine,
}
