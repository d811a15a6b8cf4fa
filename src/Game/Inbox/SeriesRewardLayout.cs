using System.Text.Json;

namespace Hollyrest;

/// The letter with the prizes of a challenge series, below the picture of the series and the number of challenges that the player entered.
public class SeriesRewardLayout : MessageLayout
{
    const float BottomSpace = 60;

    sealed record SeriesRewardData(int SeriesId, int CompletedChallenges);

    protected override void PushBody(MailData mail, InboxTemplateData? template)
    {
        if (ParseAndValidate(mail) is not var (series, completed))
        {
            base.PushBody(mail, template);
            return;
        }
        if (series.AnnouncementImage is { } garden) PushImage(garden);
        PushRewards(mail, SafeSet.Format(StringConstants.Series.SeriesWonPrizes, "name", series.Name,
            "completed", $"{completed}", "total", $"{series.Challenges.Count}").Split('\n'));
        container.PushSpace(BottomSpace);
    }

    /// The series, and how many of its challenges the player entered.
    static (SeriesData Series, int Completed)? ParseAndValidate(MailData mail)
    {
        try
        {
            var reward = JsonSerializer.Deserialize<SeriesRewardData>(mail.DynamicContent ?? "{}");
            if (reward is not null && GlobalData.GameData?.Series.GetLocalized(reward.SeriesId) is { } series) return (series, reward.CompletedChallenges);
            Log.LogError($"invalid id {reward?.SeriesId} of a series in a letter");
        }
        catch (JsonException exception) { Log.LogException(exception, $"A letter about a series can't be read: {mail.DynamicContent}"); }
        return null;
    }
}
