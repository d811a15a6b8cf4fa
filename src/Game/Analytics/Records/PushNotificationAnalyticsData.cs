using Report = System.Collections.Generic.Dictionary<string, object?>;

namespace Hollyrest;

public static class PushNotificationAnalyticsData
{
    public static Report ClickedDict => new() { ["message_id"] = "", ["campaign_id"] = "", ["subcampaign_id"] = "", ["metadata"] = "" };
    public static Report ReceivedDict => ClickedDict;
    public static Report TokenDict => new() { ["push_token"] = "" };

    public static Report ErrorDict => new()
    {
        ["user_id"] = "", ["error_id"] = "", ["error_desc"] = "",
        ["message_id"] = "", ["campaign_id"] = "", ["subcampaign_id"] = "", ["metadata"] = "", ["platform"] = "", ["delivery_id"] = "",
    };
}
