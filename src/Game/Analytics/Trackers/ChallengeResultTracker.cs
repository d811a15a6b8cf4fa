namespace Tollmere.Analytics;

public sealed class ChallengeResultTracker : Tracker
{
    public override void Init() => ListenTo(AnalyticsEvent.OnChallengeResultOpened, (MailData mail) =>
    {
        if (mail.ResultData is { EntryId: not null } result) Send("challenge_result", ChallengeResultAnalyticsData.Dict(mail, result));
    });
}
