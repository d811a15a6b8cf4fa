using System.Globalization;
using Report = System.Collections.Generic.Dictionary<string, object?>;

namespace Hollyrest;

public static class PushNotificationAnalyticsData
{
    public static Report ClickedDict => new() { ["message_id"] = "", ["campaign_id"] = "", ["subcampaign_id"] = "", ["metadata"] = "" };
    public static Report ReceivedDict => ClickedDict;
    public static Report TokenDict(string? token) => new() { ["push_token"] = token };

    public static Report ErrorDict(int player, string? error) => new()
    {
        ["user_id"] = player == 0 ? "" : player.ToString(CultureInfo.InvariantCulture), ["error_id"] = "", ["error_desc"] = error,
        ["message_id"] = "", ["campaign_id"] = "", ["subcampaign_id"] = "", ["metadata"] = "", ["platform"] = "", ["delivery_id"] = "",
    };
}
