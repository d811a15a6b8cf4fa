namespace Hollyrest.Backend.Content;

/// A letter that players may find in their inbox. Its words are a headline, a subject, the text and what the button says.
sealed record Letter(int Id, string Text, string Type, string Link = "", params LineItemAdjustmentDto[] Rewards) : Fact(Id)
{
    public static Letter Welcome { get; } = new(1001, "welcome", "Gift", Rewards: Prices.WelcomeRewards)
    {
        Picture = "gardens/a-path-to-the-bench-picture",
    };
    public static Letter SeriesFinished { get; } = new(1002, "series finished", "Gift");
    public static Letter Return { get; } = new(1003, "return", "Gift", Rewards: Prices.ReturnRewards);

    public static Letter SeasonOver { get; } = new(1004, "season over", "Gift");

    public static Letter FairOver { get; } = new(1005, "fair over", "Gift");

    public static Letter TitleEarned { get; } = new(1027, "title earned", "General");

    /// Letters of thanks for fulfilled wishes, by wish.
    public static ILookup<string, Letter> Thanks { get; } = new (string Wish, int[] Ids)[]
    {
        ("votes", [1006, 1101, 1102, 1103, 1104]),
        ("tree", [1007]), ("bench", [1105]), ("bees", [1106]), ("light", [1107]), ("yellow", [1108]), ("bird", [1109]), ("scent", [1110]),
        ("bloom", [1111, 1112, 1113]), ("water", [1008, 1114, 1115]),
    }.SelectMany(static one => one.Ids.Select((id, i) => (one.Wish, Letter: new Letter(id, $"thanks for {one.Wish} {i + 1}", "Gift"))))
        .ToLookup(static one => one.Wish, static one => one.Letter);

    /// Says how the player's tree is doing.
    public static Letter TreePlanted { get; } = new(1012, "tree planted", "General");

    /// Monthly letters to all players. One advertises a product from the store, the other links to a screen.
    public static Letter CherryWalk { get; } = new(1031, "cherry walk", "Sale")
    {
        Day = 5, Product = "Cherry_Walk", Picture = "gardens/a-path-to-the-bench-picture",
    };
    public static Letter NoticeBoard { get; } = new(1032, "notice board", "General", "hollyrest://hollyrestapp/LeaderboardsScreen?target=Title")
    {
        Day = 25,
    };

    public static IReadOnlyList<Letter> All { get; } =
    [
        Welcome, SeriesFinished, Return, SeasonOver, FairOver, .. Thanks.SelectMany(static letters => letters),
        // The game knows these by their numbers.
        TreePlanted, TitleEarned,
        CherryWalk, NoticeBoard,
    ];

    /// Day of the month on which all players get the letter; 0 if something else is the reason for it.
    public int Day { get; init; }

    /// Store listing that the letter advertises.
    public string Product { get; init; } = "";

    public string? Picture { get; init; }

    public override Words Name => Words.Of("letter " + Text);
    public Words Subject => Words.Of("letter " + Text, 1);
    public Words Body => Words.Of("letter " + Text, 2);
    public Words Button => Words.Of("letter " + Text, 3);
}
