using System.Globalization;

namespace Tollmere.Analytics;

/// What players do with each other: who asks whom for what.
public abstract class SocialTracker : Tracker
{
    protected static Dictionary<string, object?> Describe(int other) => new()
    {
        ["source_user_id"] = GlobalData.UserId.ToString(CultureInfo.InvariantCulture),
        ["target_user_id"] = other.ToString(CultureInfo.InvariantCulture),
    };

    /// Half of it would be of no use to anybody.
    protected static void SendInteraction(Dictionary<string, object?> report)
    {
        if (GlobalData.UserId != 0) Send("sys.social_interactions", report);
    }
}
