using System.Globalization;

namespace Hollyrest.Backend.Content;

/// Writes the tables of currencies, titles and achievements.
static class ProgressTables
{
    public static void WriteProgress(this Tables tables, DateTime month)
    {
        tables.Write("currencies", Currency.All, static currency => new
        {
            namePlural = currency.Plural, icon = currency.Icon, spriteIcon = currency.Icon, image = Picture(currency.Picture),
            imageSmall = (string?)null, imageMedium = (string?)null, imageLarge = (string?)null, imageChallengePrizeButton = (string?)null,
            images = currency.PicturesByAmount.Select(static heap => new { heap.Amount, Path = Picture(heap.Picture) }),
            cap = currency.Cap ?? 0, softCapped = false, hardCapped = currency.Cap > 0,
        });
        tables.Write("user_titles", Title.All, static title => new { image = Picture(title.Picture), description = Words.Of("title " + title.Text, 1) });
        var (from, until) = Achievement.PromotionIn(month);
        tables.Write("achievements", Achievement.All, achievement => new
        {
            subText = Words.Of("achieve " + achievement.Text, 1),
            sortingOrder = achievement.Id,
            playerDescription = achievement.Name,
            achievementType = (int)achievement.Type,
            target = achievement.Steps.Select(static step => step.ToString(CultureInfo.InvariantCulture)),
            interval = achievement.Steps.Length == 1 ? 1 : 0,
            rewards = new[] { achievement.Reward },
            repeats = Array.Empty<string>(), repeatsDuration = (int)(achievement.RepeatPeriod ?? default).TotalHours,
            promoRewards = achievement.IsPromoted ? new[] { achievement.PromotedReward } : [],
            promoStartDate = achievement.IsPromoted ? Tables.ToSeconds(from) : 0,
            promoEndDate = achievement.IsPromoted ? Tables.ToSeconds(until) : 0,
        });
        tables.Write("achievement_collections", Achievement.Groups, static group => new { items = group.Achievements });
    }

    static string Picture(string thing) => Assets.Path($"things/{Assets.Slug(thing)}");
}
