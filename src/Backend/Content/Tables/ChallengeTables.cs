namespace Hollyrest.Backend.Content;

static class ChallengeTables
{
    static readonly Dictionary<ChallengeType, string> colors = new()
    {
        [ChallengeType.Daily] = "#4E9F3D", [ChallengeType.Classic] = "#2B7EA6", [ChallengeType.Elite] = "#7552C8",
        [ChallengeType.Series] = "#C9426B", [ChallengeType.Special] = "#A86A00",
    };

    public static void WriteChallenges(this Tables tables, DateTime from, DateTime until)
    {
        tables.Write("challenge_types", EnumRow<ChallengeType>.All, static type => new { mask = 1L << (type.Id - 1000), color = colors[type.Value] });
        tables.Write("restrictions", Rule.All, static rule => new
        {
            rules = rule.RequiredProperties.Select(static want => new Dictionary<string, int> { [Rule.NameOf(want)] = Numbers.Of(want) }),
            count = rule.Count,
        });
        tables.Write("challenges", Challenge.OfTutorial.Concat(Calendar.Between(from, until)), static challenge => new
        {
            scene_id = Assets.Number($"gardens/{challenge.Setting.Slug}"),
            sceneType = challenge.Setting.Kind,
            image_id = Assets.Number($"gardens/{challenge.Setting.Slug}-picture"),
            location = challenge.Setting.Location, description = Words.Of(challenge.Theme.Text, 2), descriptionShort = Words.Of(challenge.Theme.Text, 1),
            climate = challenge.Setting.Climate.ToString(), type = challenge.Type, restrictions = challenge.Rules.Select(static rule => rule.Id),
            rewards = Prices.EntryRewards(challenge.Type), prizes = Prices.StarPrizes(challenge), levelLock = challenge.Level,
            spawn_audio_ids = Array.Empty<int>(), loop_audio_ids = SoundSelector.In(challenge.Setting),
            series = challenge.Series, sponsor_id = challenge.Sponsor?.Id ?? 0,
        });
        tables.Write("series", Calendar.SeriesBetween(from, until).Prepend(Series.OfTutorial), static series => new
        {
            challenges = series.Challenges, prizes = new[] { Prices.SeriesPrize }, announcement_image = Assets.Path($"gardens/{series.Setting.Slug}-picture"),
        });
        tables.Write("sponsors", Sponsor.All, static sponsor => new
        {
            image_id = Assets.Number(sponsor.Picture),
            feed_image_id = Assets.Number(sponsor.Picture),
            url = sponsor.Page,
        });
    }
}
