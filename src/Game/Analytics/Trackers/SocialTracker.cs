using System.Globalization;

namespace Tollmere.Analytics;

/// Base of the trackers that report interactions between two players.
public abstract class SocialTracker : Tracker
{
    protected static Dictionary<string, object?> Describe(int other) => new()
    {
        ["source_user_id"] = GlobalData.UserId.ToString(CultureInfo.InvariantCulture),
        ["target_user_id"] = other.ToString(CultureInfo.InvariantCulture),
    };

    /// Sends nothing while the player's own id is unknown, because the event is useless without it.
    protected static void SendInteraction(Dictionary<string, object?> report)
    {
        if (GlobalData.UserId != 0) Send("sys.social_interactions", report);
    }
}
