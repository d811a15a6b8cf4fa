using Microsoft.Data.Sqlite;
using Tollmere.Transactions;

namespace Hollyrest;

/// An event that friends play as a team: its pictures, colours and rewards.
public sealed class CoopCMSData : CMSData
{
    string grandPrize = "", teamColors = "";
    string[] feedButtonColors = [], logoColors = [];

    public int Logo { get; private set; }
    public int LogoMask { get; private set; }
    public int PopupBackground { get; private set; }

    /// Asset ids of the teams' goals: a list for each team, with an image for each level. The first list is repeated at the end.
    public List<List<int>> GoalImages { get; private set; } = [];
    public int GoalImage { get; private set; }
    public int BannerImage { get; private set; }
    public List<int> RewardTracks { get; private set; } = [];
    public string? CurrencyName { get; private set; }
    public string? CurrencyNamePlural { get; private set; }
    public string? GoalName { get; private set; }
    public string? GoalNamePlural { get; private set; }
    public int CurrencyId { get; private set; }
    public int SlideDownImage { get; private set; }

    public List<LineItem> GrandPrize => field ??= JSONUtils.ToSmallObjectList<LineItem>(grandPrize);
    public List<List<Color>> TeamColors =>
        field ??= [.. JSONUtils.ToNestedSmallObjectList<string>(teamColors)
            .Select(static team => team.ConvertAll(static color => SqliteReaderExtensions.ToColor(color)))];

    /// Gradient of the event's button, from its first to its last colour.
    public List<Color> FeedButtonColors => field ??= [.. feedButtonColors.Select(SqliteReaderExtensions.ToColor)];

    /// Colours of the logo's outline and of the horizontal bar.
    public List<Color> LogoColors => field ??= [.. logoColors.Select(SqliteReaderExtensions.ToColor)];

    public List<int> Images => [BannerImage, Logo, LogoMask, PopupBackground, SlideDownImage];

    protected override void Read(SqliteDataReader row)
    {
        (Logo, LogoMask, PopupBackground) = (row.GetInt("logo_id"), row.GetInt("logo_mask_id"), row.GetInt("popup_background_id"));
        GoalImages = JSONUtils.ToNestedSmallIntList(row.GetText("goal_images_ids"));
        if (GoalImages is [var first, ..]) GoalImages.Add(first);
        (GoalImage, BannerImage) = (row.GetInt("popup_goalimage_id"), row.GetInt("banner_image_id"));
        RewardTracks = JSONUtils.ToSmallIntList(row.GetOptionalText("reward_tracks"));
        (CurrencyName, CurrencyNamePlural) = (row.GetOptionalText("currency_name"), row.GetOptionalText("currency_name_plural"));
        (GoalName, GoalNamePlural) = (row.GetOptionalText("goal_name"), row.GetOptionalText("goal_name_plural"));
        (grandPrize, teamColors) = (row.GetText("grand_prize"), row.GetText("team_colors"));
        (CurrencyId, SlideDownImage) = (row.GetInt("currency_id"), row.GetInt("slide_down_image_id"));
        feedButtonColors = [row.GetText("feedBtnColor1"), row.GetText("feedBtnColor2")];
        logoColors = [row.GetText("logoOutlineColor"), row.GetText("horizontalBarColor")];
    }
}
