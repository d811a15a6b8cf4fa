using System.Globalization;
using Hollyrest.Backend.Economy;
using Verrow.Common.Constants;

namespace Hollyrest.Backend.Content;

/// An offer whose steps unlock one another, shown as stepping stones in a pond. A new one begins every few days.
sealed record PondOffer(int Id, string Text, int Columns, bool IsLoop, OfferStep[] Steps) : Fact(Id), IRotating
{
    const int Days = 4;

    public static IReadOnlyList<PondOffer> Ways { get; } =
    [
        new(1, "Across the Pond", Columns: 2, IsLoop: false, Prices.AcrossPondSteps),
        new(2, "Round the Pond", Columns: 1, IsLoop: true, Prices.RoundPondSteps),
    ];

    public DateTime Since { get; init; }

    public DateTime From { get; init; }
    public DateTime Until => From.AddDays(Days);

    int WayId { get; init; } = Id;

    public static PondOffer Of(DateTime time) => Number((int)((time - DateTime.UnixEpoch).TotalDays / Days));

    public static IEnumerable<PondOffer> Around(DateTime month)
    {
        for (var offer = Of(month.AddMonths(-1)); offer.From < month.AddMonths(2); offer = Number(offer.Id + 1)) yield return offer;
    }

    static PondOffer Number(int number) => Ways.GetTurn(number, static day => (int)Math.Ceiling((day - DateTime.UnixEpoch).TotalDays / Days)).Who with
    {
        Id = number,
        From = DateTime.UnixEpoch.AddDays(number * Days),
    };

    /// Section of the store that sells the steps with a price.
    public string Storefront => $"Offer{WayId}Context";

    public IEnumerable<SoldStep> SoldSteps => Steps.Index().Where(static step => step.Item.Price is not null)
        .Select(step => new SoldStep(WayId * 100 + step.Index, string.Create(CultureInfo.InvariantCulture, $"Offer_{WayId}_{step.Index + 1}"), step.Item));

    public RewardTrack Track => new(100 + WayId, Text,
        [.. Steps.Select((step, i) => (i + 1, step.Price is null ? step.Rewards : [Goods.Some(Goods.Key(ConstTables.StoreListings, WayId * 100 + i), 1)]))])
    {
        IsLoop = IsLoop,
    };

    public override Words Name => Words.Of("offer " + Text);
    public override DateTime? Start => From;
    public override DateTime? End => Until;
}
