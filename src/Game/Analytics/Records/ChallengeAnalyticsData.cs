using System.Globalization;
using Tollmere.Transactions;
using Report = System.Collections.Generic.Dictionary<string, object?>;

namespace Hollyrest;

public static class ChallengeAnalyticsData
{
    static readonly string[] actions = ["Start", "Submit", "Exit Back Button", "Exit App"];

    /// Default values, which are sent for every field that the caller doesn't set.
    public static Report Dict => new()
    {
        ["challenge_id"] = "", ["action"] = ToParam(ChallengeAnalyticsEnums.ChallengeActionType.Start), ["cost"] = 0, ["type"] = "",
        ["required_spawners"] = 0, ["optional_spawners"] = 0, ["number_requirements"] = 0, ["requirements"] = "",
        ["challenge_start_timestamp"] = "", ["challenge_end_timestamp"] = "", ["number_filters"] = 0, ["filters"] = "",
        ["coins_rewarded"] = 0, ["diamonds_rewarded"] = 0, ["items_used"] = "", ["design_value"] = 0, ["lifetime_design_value"] = 0, ["climate"] = 0,
    };

    public static string? ToParam(ChallengeAnalyticsEnums.ChallengeActionType action) => actions.ElementAtOrDefault((int)action);
}

public static class ChallengeAnalyticsEnums
{
    public enum ChallengeActionType { Start, Submit, Exit_Back_Button, Exit_App }
}

public static class ChallengeResultAnalyticsData
{
    public static Report Dict(MailData mail, EntryResultData result) => new()
    {
        ["challenge_id"] = result.EventId.ToString(CultureInfo.InvariantCulture),
        ["message_id"] = mail.Id,
        ["star_score"] = MathUtils.RoundDown(result.Score, 2),
        ["boost_sum"] = MathUtils.RoundDown(result.Boost, 2),
        ["penalty_sum"] = MathUtils.RoundDown(result.Penalty, 2),
        ["boost_items_number"] = 0,
        ["penalty_items_number"] = 0,
        ["boosts_contribution_1"] = "",
        ["boosts_contribution_2"] = "",
        ["item_id"] = mail.Rewards.FirstOrDefault(LineItemUtils.IsItem).id.ToString(CultureInfo.InvariantCulture),
    };
}
