using System.Globalization;
using System.Text.Json;

namespace Hollyrest;

/// The letter that comes with the prizes of a whole series.
public class SeriesRewardLayout : Layout
{
    sealed record SeriesRewardData(int SeriesId, int CompletedChallenges);

    readonly Label titleLabel = null!, progressLabel = null!;
    readonly SeriesProgressionBar progressionBar = null!;
    readonly MailImageLayout gardenImage = null!;
    readonly Rectangle rewards = null!;
    readonly Layout rewardItem = null!;

    MailData? mail;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (CheckData(data, ref mail) && ParseAndValidate(mail) is var (series, completed)) Show(series, completed, mail);
    }

    void Show(SeriesData series, int completed, MailData mail)
    {
        string words = SafeSet.Format(StringConstants.Series.SeriesWonPrizes, "completed", completed.ToString(CultureInfo.CurrentCulture), "total", series.Challenges.Count.ToString(CultureInfo.CurrentCulture));
        gardenImage.SetData(series.AnnouncementImage);
        gardenImage.SetActive(series.AnnouncementImage is not null);
        titleLabel.Text = series.Name;
        progressLabel.Text = words;
        progressionBar.SetData(series);
        CreateUtils.Fill(rewards, rewardItem, mail.Rewards);
    }

    /// The series, and how many of its challenges the player entered.
    static (SeriesData Series, int Completed)? ParseAndValidate(MailData mail)
    {
        try
        {
            if (JsonSerializer.Deserialize<SeriesRewardData>(mail.DynamicContent ?? "{}") is { } reward && GlobalData.GameData?.Series.GetLocalized(reward.SeriesId) is { } series) return (series, reward.CompletedChallenges);
            Log.LogError($"A letter tells of a series that there isn't: {mail.DynamicContent}");
        }
        catch (JsonException exception) { Log.LogException(exception, $"A letter about a series can't be read: {mail.DynamicContent}"); }
        return null;
    }
}
