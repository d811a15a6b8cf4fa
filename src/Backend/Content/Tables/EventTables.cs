using Hollyrest.Backend.Gardens;

namespace Hollyrest.Backend.Content;

/// Writes the tables of temporary content: season passes, offers and fairs.
static class EventTables
{
    public static void WriteEvents(this Tables tables, DateTime month)
    {
        Season[] seasons = [.. Season.Around(month)];
        Fair[] fairs = [.. Fair.Around(month)];
        tables.Write("season_pass", seasons, static season => new
        {
            free = season.Tracks[0].Id, paid = season.Tracks[1].Id,
            image = season.Picture, backgroundImage = Assets.Path(season.Walk),
            midgroundImage = Assets.Path(season.Vine), foregroundImage = Assets.Path(season.Beam),
            flowerImage = Assets.Path(season.Flower),
        });
        tables.Write(
            "rewards_track",
            RewardTrack.All.Concat(seasons.SelectMany(static season => season.Tracks)).Concat(fairs.SelectMany(static fair => fair.Tracks)),
            static track => new
            {
                targets = track.Steps.Select(static step => step.Needed),
                rewards = track.Steps.Select(static step => step.Rewards),
                isLoop = track.IsLoop,
            });
        int[] stones = [.. Enumerable.Range(1, FrogPond.Stones).Select(static number => Assets.Number($"offers/stone-{number}"))];
        tables.Write("endless_offer", PondOffer.Around(month), offer => new
        {
            track = offer.Track.Id, popupImage_id = Assets.Number("offers/pond"), storeImage_id = Assets.Number("offers/banner"),
            feedImage_id = Assets.Number("offers/banner"), bundle_image_ids = stones,
            context_id = offer.Storefront, column_count = offer.Columns,
        });
        tables.Write("coop", fairs, static fair => new
        {
            logo_id = 0, logo_mask_id = 0,
            popup_background_id = Assets.Number(fair.Ground),
            popup_goalimage_id = 0,
            banner_image_id = Assets.Number(fair.Won),
            slide_down_image_id = Assets.Number(fair.Ground),
            goal_images_ids = fair.Animals.Select(static animal =>
                Enumerable.Range(0, Fair.Levels + 1).Select(level => Assets.Number(Fair.Picture(animal, level)))),
            reward_tracks = fair.Tracks.Select(static track => track.Id), grand_prize = fair.GrandPrize, currency_id = fair.Token,
            currency_name = Currency.Find(fair.Token).Name, currency_name_plural = Currency.Find(fair.Token).Plural,
            goal_name = fair.Goal, goal_name_plural = fair.GoalPlural,
            team_colors = fair.Colors.Split(", ").Select(static team => team.Split(' ')), feedBtnColor1 = "#62B34E", feedBtnColor2 = "#3F8E30",
            logoOutlineColor = "#FFFFFF", horizontalBarColor = "#62B34E",
        });
        tables.Write("store_listings", PondOffer.Ways.SelectMany(static way => way.SoldSteps), static step => new { listing_id = step.Listing });
    }
}
