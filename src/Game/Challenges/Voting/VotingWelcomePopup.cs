using Tollmere.Econ;

namespace Hollyrest;

/// Explains voting to players who do it for the first time.
public class VotingWelcomePopup : Panel
{
    static readonly Dictionary<string, object> coinTags = new() { ["size"] = 24 }, diamondTags = new() { ["size"] = 25 };

    readonly Label body = null!;
    readonly List<ImageLoader> gardens = [];

    public override void OnCreate() => gardens.ForEach(static garden => garden.Format = ImageLoader.AssetFormat.Render);

    public override void SetData(object? data)
    {
        base.SetData(data);
        string coin = TextFormat.AddRichTags(TextFormat.GetCurrencyIcon(Currency.Coins), coinTags);
        string diamond = TextFormat.AddRichTags(TextFormat.GetCurrencyIcon(Currency.Diamonds), diamondTags);
        body.Text = GameConstants.Configs.VoteRewardsOverrideEnabled
            ? string.Format(StringConstants.Voting.WelcomeToVotingBodyDual, coin, diamond)
            : string.Format(StringConstants.Voting.WelcomeToVotingBodySingle, coin);
    }

    /// Shows the last pair of the next round as an example. One of its gardens is marked with a heart, which would influence the vote on the first pair.
    public override void Refresh()
    {
        base.Refresh();
        var manager = Engine.Get<VoteManager>();
        if (manager?.Entries is { } entries)
            for (int i = 0; i < gardens.Count; i++) gardens[i].SetData(entries[^(i + 1)].LargeImage);
        else
        {
            manager?.UpdatePairs();
            SetDirty();
        }
    }

    public override void Clear()
    {
        base.Clear();
        gardens.ForEach(static garden => garden.Clear());
    }
}
