using Kinloft.Client.Config;
using Tollmere.Econ;

namespace Hollyrest;

/// How voting works, for whoever does it for the first time.
public class VotingWelcomePopup : Panel
{
    static readonly Dictionary<string, object> coinTags = new() { ["size"] = 24 }, diamondTags = new() { ["size"] = 25 };

    readonly Label body = null!;

    public override void SetData(object? data)
    {
        base.SetData(data);
        string coin = TextFormat.AddRichTags(TextFormat.GetCurrencyIcon(Currency.Coins), coinTags), diamond = TextFormat.AddRichTags(TextFormat.GetCurrencyIcon(Currency.Diamonds), diamondTags);
        bool paysBoth = bool.TryParse(ConfigService.GetConfigValue("vote_rewards_override_enabled"), out bool on) && on;
        body.Text = paysBoth ? string.Format(StringConstants.Voting.WelcomeToVotingBodyDual, coin, diamond) : string.Format(StringConstants.Voting.WelcomeToVotingBodySingle, coin);
    }
}
