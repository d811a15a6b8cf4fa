namespace Hollyrest.Backend.Content;

/// What is there for a while: passes, offers and games in teams.
static class EventTables
{
    public static void WriteEvents(this Tables tables, DateTime month)
    {
        Season[] seasons = [.. Season.Around(month)];
        Fair[] fairs = [.. Fair.Around(month)];
        tables.Write("season_pass", seasons, static season => new
        {
            free = season.Tracks[0].Id, paid = season.Tracks[1].Id,
            image = season.Picture, backgroundImage = Assets.Path(season.Walk), midgroundImage = Assets.Path("seasons/vine"), foregroundImage = Assets.Path("seasons/beam"),
        });
        tables.Write("rewards_track", RewardTrack.All.Concat(seasons.SelectMany(static season => season.Tracks)).Concat(fairs.SelectMany(static fair => fair.Tracks)), static track => new { targets = track.Steps.Select(static step => step.Needed), rewards = track.Steps.Select(static step => step.Rewards), isLoop = false });
        tables.Write("endless_offer", Array.Empty<Fact>(), static _ => new { track = 0, popupImage_id = 0, storeImage_id = 0, feedImage_id = 0, bundle_image_ids = Array.Empty<int>(), context_id = "", column_count = 0 });
        tables.Write("coop", fairs, static fair => new
        {
            logo_id = Assets.Number($"things/{Assets.Slug(fair.Prize)}"), logo_mask_id = 0, popup_background_id = Assets.Number(fair.Ground), popup_goalimage_id = 0, banner_image_id = Assets.Number(fair.Won), slide_down_image_id = Assets.Number(fair.Ground),
            goal_images_ids = fair.Animals.Select(static animal => Enumerable.Range(0, Fair.Levels + 1).Select(level => Assets.Number(Fair.Picture(animal, level)))),
            reward_tracks = fair.Tracks.Select(static track => track.Id), grand_prize = fair.GrandPrize, currency_id = fair.Token,
            currency_name = Currency.Find(fair.Token).Name, currency_name_plural = Currency.Find(fair.Token).Plural, goal_name = fair.Goal, goal_name_plural = fair.Goals,
            team_colors = fair.Colors.Split(", ").Select(static team => team.Split(' ')), feedBtnColor1 = "#62B34E", feedBtnColor2 = "#3F8E30", logoOutlineColor = "#FFFFFF", horizontalBarColor = "#62B34E",
        });
        tables.Write("store_listings", Array.Empty<Fact>(), static _ => new { listing_id = "" });
    }
}
