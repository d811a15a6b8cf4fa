using Hollyrest;
using Kinloft.Common.PlayerXp;

sealed class LeaderboardSamples : Samples
{
    static readonly string[] names = ["Amara", "Theo", "Yuki", "Wilhelmina von der Gartenlaube", "Pavel", "Ines Okafor"];

    public LeaderboardSamples()
    {
        Add("LeaderboardItem", Place(1), ("long", Place(123_456) with { Score = "12,345,678" }));
        Add("LeaderboardSection", Board(12),
            ("alone", Board(1)),
            ("explained", Board(3) with { FetchProcess = new("", "", static score => $"{score}") { ShowInfo = static () => { } } }));
        Add("LeaderboardsTitle", new LeaderboardsTitle.Data("Leaderboards", true),
            ("long", new LeaderboardsTitle.Data("Bestenlisten aller Gärten und Gärtnerinnen", true)));
        Add("SocialLinksLayout", static () => GameConstants.Configs.SocialLinks);
        Add("TopLooksItem", Top(0), ("long", Top(3)));
        Add("TopLooksSection", new List<TopLooksItemData> { Top(0), Top(1), Top(2) });
    }

    static LeaderboardItemData Place(int position) =>
        new(position, "4.91", new() { UserId = position, Name = names[position % names.Length], PlayerXpState = new PlayerXpDto { Level = 12 } });

    static LeaderboardSectionData Board(int count) =>
        new("Best score", [.. Enumerable.Range(1, count).Select(Place)], default, Place(240), new("", "", static score => $"{score}"));

    static TopLooksItemData Top(int number) => new(
        new() { EntryId = $"{number}_challenges_1", UserId = number, UserName = names[number], ImageUrl = $"garden {number}" }, Entry: null);
}
