using System.Globalization;
using System.Text.Json;
using System.Text.RegularExpressions;
using Verrow.Common.Constants;

namespace Hollyrest;

/// Composes the texts of letters from the templates in the content and the values in each letter.
public static partial class MailUtils
{
    /// Templates with placeholders of their own: [location] of a planted tree, and [title] that the player has won.
    public const int OtpTemplateID = 1012, TitlesTemplateID = 1027;

    /// Returns the letter's template, or null if the content lacks it. Challenge results have none there, so theirs is composed here.
    public static InboxTemplateData? GetTemplateData(MailData mail) =>
        mail.ResultData is not null ? GetChallengeResultsTemplate(mail)
            : mail.Template == 0 ? null
            : GlobalData.GameData?.InboxMessages.GetLocalized(mail.Template);

    public static InboxTemplateData GetChallengeResultsTemplate(MailData mail) => new()
    {
        Headline = StringConstants.Challenges.ChallengeResults, Type = "Challenge Results", Layout = ConstLayouts.ChallengeResultsLayout,
        Rewards = mail.Rewards, Title = GlobalData.GameData?.Challenges.GetLocalized(mail.ResultData?.EventId ?? 0)?.Name,
    };

    /// Returns the store item that a letter with this template offers, or null if it offers none or the store lacks it.
    public static StoreItemData? GetProduct(InboxTemplateData? template) =>
        template is { ShowBuyCta: true } ? Engine.Get<StoreManager>()?.GetStoreItemData(template.ProductId) : null;

    /// Returns the letter's title; showScore adds the score of a challenge result.
    public static string GetTitle(MailData mail, bool showScore)
    {
        string title = GetTemplateData(mail)?.Title ?? "";
        if (!showScore || mail.ResultData is not { } result) return title;
        return TextFormat.FormatLabelled(title, TextFormat.ToStarsScore(result.Score, hasIcon: true));
    }

    /// Returns the letter's text with the values filled in that only the letter holds. Tokens such as {image} stay in it.
    public static string GetBody(MailData mail)
    {
        string body = GetTemplateData(mail)?.Body ?? "";
        return string.IsNullOrEmpty(mail.Content) ? body : mail.Template switch
        {
            TitlesTemplateID => body.Replace("[title]", GetNameOfTitle(mail.Content)),
            OtpTemplateID => StringConstants.OTP.RegionMap.TryGetValue(mail.Content, out string? place) ? body.Replace("[location]", place) : body,
            _ => SafeSet.Format(body, ReadValues(mail.Content)),
        };
    }

    static string? GetNameOfTitle(string id) =>
        int.TryParse(id, CultureInfo.InvariantCulture, out int title) ? GlobalData.GameData?.UserTitles.GetLocalized(title)?.Name : "";

    /// Returns the heading above the letter's rewards.
    public static string GetRewardTitle(MailData mail) =>
        RewardTitle().Match(GetTemplateData(mail)?.Body ?? "") is { Success: true } title
            ? SafeSet.Format(title.Groups[1].Value, mail.GetDynamicValues())
            : StringConstants.Congratulations;

    [GeneratedRegex("""\{reward="([^"]+)"\}""")] private static partial Regex RewardTitle();

    /// Parses a JSON object into texts by name; empty if it can't be parsed.
    public static Dictionary<string, string?> ReadValues(string? json)
    {
        if (string.IsNullOrEmpty(json)) return [];
        try
        {
            using var parsed = JsonDocument.Parse(json);
            return parsed.RootElement.EnumerateObject().ToDictionary(static one => one.Name, static one => (string?)one.Value.ToString());
        }
        catch (Exception exception) when (exception is JsonException or InvalidOperationException)
        {
            Log.LogException(exception, $"A letter's values can't be read: {json}");
            return [];
        }
    }
}
