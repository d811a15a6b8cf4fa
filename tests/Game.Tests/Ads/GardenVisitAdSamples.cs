using Hollyrest;
using Tollmere.Ads;
using Tollmere.Econ;
using Verrow.Common.Ads;

sealed class GardenVisitAdSamples : Samples
{
    public GardenVisitAdSamples() => Add("GardenVisitAdPopup",
        static () => Visit("Ines Okafor", "Maple and Ember", "“I light the fire before anyone arrives. Then it looks as if I’d been calm all day.”"),
        ("long", static () => Visit("Maximiliane von der Wiesenburg-Nightingale", "Ahorn und Glut",
            "„Ich mache Feuer, bevor jemand kommt. Dann sieht es aus, als wäre ich den ganzen Tag vollkommen ruhig gewesen, und niemand fragt.“", 123_456)),
        ("unasked", static () => Visit("Bram", "Dry River", "“Sit.”", 0)),
        ("missing", static () => new GardenVisitAd(new(), new(), ChallengeData.CreateDefault())));

    internal static GardenVisitAd Visit(string name, string place, string line, int coins = 250) =>
        new(new VisitResponse { Neighbour = new() { Id = 7, DisplayName = name }, Place = place, Line = line }, new(), ChallengeData.CreateDefault())
        {
            IsRewarded = coins > 0, Reward = coins > 0 ? new(Table.Currency, Currency.Coins, coins) : default,
        };
}
