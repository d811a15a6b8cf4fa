using System.Globalization;
using Tollmere.Transactions;

namespace Tollmere.Analytics;

/// How a garden did, as soon as the player has read it.
public sealed class ChallengeResultTracker : Tracker
{
    public override void Init() => Hear(AnalyticsEvent.OnChallengeResultOpened, (MailData mail) =>
    {
        if (mail.ResultData is not { EntryId: not null } result) return;
        var report = ChallengeResultAnalyticsData.Dict;
        report["challenge_id"] = result.EventId.ToString(CultureInfo.InvariantCulture);
        report["message_id"] = mail.Id;
        (report["star_score"], report["boost_sum"], report["penalty_sum"]) = (TruncateScore(result.Score), TruncateScore(result.Boost), TruncateScore(result.Penalty));
        report["item_id"] = mail.Rewards.FirstOrDefault(LineItemUtils.IsItem).id.ToString(CultureInfo.InvariantCulture);
        Send("challenge_result", report);
    });

    /// To two places, always downwards.
    static float TruncateScore(float score) => MathF.Floor(score * 100) / 100;
}
