namespace Hollyrest.Backend.Content;

/// What is there for a while: passes, offers and games in teams.
static class EventTables
{
    public static void WriteEvents(this Tables tables, DateTime month)
    {
        Season[] seasons = [.. Season.Around(month)];
        tables.Write("season_pass", seasons, static season => new
        {
            free = season.Tracks[0].Id, paid = season.Tracks[1].Id,
            image = Assets.Path(season.Picture), backgroundImage = Assets.Path(season.Walk), midgroundImage = Assets.Path("seasons/vine"), foregroundImage = Assets.Path("seasons/beam"),
        });
        tables.Write("rewards_track", RewardTrack.All.Concat(seasons.SelectMany(static season => season.Tracks)), static track => new { targets = track.Steps.Select(static step => step.Needed), rewards = track.Steps.Select(static step => step.Rewards), isLoop = false });
        tables.Write("endless_offer", Array.Empty<Fact>(), static _ => new { track = 0, popupImage_id = 0, storeImage_id = 0, feedImage_id = 0, bundle_image_ids = Array.Empty<int>(), context_id = "", column_count = 0 });
        tables.Write("coop", Array.Empty<Fact>(), static _ => new
        {
            logo_id = 0, logo_mask_id = 0, popup_background_id = 0, goal_images_ids = Array.Empty<int[]>(), popup_goalimage_id = 0, banner_image_id = 0, reward_tracks = Array.Empty<int>(),
            currency_name = (Words)"", currency_name_plural = (Words)"", goal_name = (Words)"", goal_name_plural = (Words)"", grand_prize = Array.Empty<LineItemAdjustmentDto>(),
            team_colors = Array.Empty<string[]>(), currency_id = 0, slide_down_image_id = 0, feedBtnColor1 = "", feedBtnColor2 = "", logoOutlineColor = "", horizontalBarColor = "",
        });
        tables.Write("store_listings", Array.Empty<Fact>(), static _ => new { listing_id = "" });
    }
}
