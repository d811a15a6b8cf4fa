namespace Kinloft.Client.Services;

public enum NetworkRequestPriority
{
    /// Rides along with the next call that is in a hurry.
    Low = 0,
    High = 1,

    /// Sent at once and by itself.
    Alone = 2,

    /// Sent by itself when nothing else wants to go.
    Background = 3,
}
