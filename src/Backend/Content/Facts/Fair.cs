using Hollyrest.Backend.Economy;
using Hollyrest.Backend.Gardens;
using Verrow.Common.Constants;

namespace Hollyrest.Backend.Content;

/// An event of five days in every second week. The player forms a team with each of three neighbours, and every team grows a figure. All three figures together
/// earn an exclusive prize.
sealed record Fair(int Id, string Text, int Token, string Prize, string Title, string Colors, params string[] Animals) : Fact(Id), IRotating
{
    static readonly Fair[] all =
    [
        new(
            0, "The Topiary Fair", ConstCurrency.CoopToken, "peacock in bloom", "Topiary Artist",
            "#C9406A #F59DAE, #3F7F35 #93CC6B, #6A4CC0 #B39BEF", "rabbit", "elephant", "swan"),
        new(
            0, "The Woodland Ball", ConstCurrency.TulipToken, "stag in bloom", "Woodland Host",
            "#9A5A1E #E8B45A, #4F7A2E #A8C860, #B8482A #F7A77A", "owl", "bear", "fox"),
        new(
            0, "The Deep Green Sea", ConstCurrency.GlassToken, "whale in bloom", "Green Captain",
            "#2A7A62 #86D6B0, #2F6FA8 #8CC4EA, #6A4CC0 #B39BEF", "turtle", "octopus", "seahorse"),
    ];

    public static IEnumerable<Fair> All => all;

    public DateTime Since { get; init; }

    /// Start of the first fair, a Wednesday.
    static readonly DateTime first = DateTime.UnixEpoch.AddDays(6).AddHours(10);
    static readonly TimeSpan duration = TimeSpan.FromDays(5), between = TimeSpan.FromDays(14);

    public const int Teams = 3;

    /// Whole days after the end in which rewards can still be claimed, followed by a last day of grace. The settings can name another number.
    public const int ClaimDays = 3;

    public DateTime From => first + Id * between;
    public DateTime Until => From + duration;

    /// End of the time for claiming rewards, with so many whole days. The next fair ends it in any case.
    public DateTime ClosingAfter(int days) => Until.AddDays(Math.Clamp(days + 1, 0, (between - duration).Days));

    public bool IsOpenAt(DateTime time) => From <= time && time < Until;

    /// The fair that is running at that time, or else the last one.
    public static Fair Of(DateTime time) => Get((int)((time - first) / between));

    public static Fair Get(int id) => all.GetTurn(id, static day => (int)Math.Ceiling((day - first) / between)).Who with { Id = id };

    /// Fairs in the tables of a month. Those shortly before and after are included, since a game may stay open when the month ends.
    public static IEnumerable<Fair> Around(DateTime month)
    {
        int since = Of(month.AddMonths(-1)).Id;
        return Enumerable.Range(since, Of(month.AddMonths(2)).Id - since + 1).Select(Get);
    }

    public IEnumerable<RewardTrack> Tracks =>
        Enumerable.Range(0, Teams).Select(team => new RewardTrack(Id * 10 + team + 1, $"{Text}, {Animals[team]}", Prices.TeamLevels[team]));

    public LineItemAdjustmentDto[] GrandPrize => [Goods.Item(Items.Of(Prize).Id, 1), Prices.AllTeamsReward, Content.Title.Of(Title)];

    // ---- pictures ----

    /// There is a picture for each level, and one for the state before the first.
    public static string Picture(string animal, int level) => $"fairs/{animal}-{level}";

    public static int Levels => Prices.TeamLevels[0].Length;

    public FairGround Scene => FairGround.All.First(ground => ground.Name == Text);
    public string Ground => $"fairs/{Assets.Slug(Text)}-ground";
    public string Won => $"fairs/{Assets.Slug(Text)}-won";

    public override Words Name => Words.Of("fair " + Text);
    public Words Goal => Words.Of("fair " + Text, 1);
    public Words GoalPlural => Words.Of("fair " + Text, 2);
    public override DateTime? Start => From;
    public override DateTime? End => Until;
}
