using Kinloft.Common;
using Verrow.Common.EndlessOffer;
using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Knows the endless offers that the player has. Without the feature there are none.
public class EndlessOfferManager : Component
{
    internal List<EndlessOfferData> Offers { get; set; } = [];

    public override void OnCreate() => _ = FetchProgress();

    public async Task FetchProgress()
    {
        if (Configs.EndlessOffer.FeatureEnabled) await this.Ask(EndlessOfferService.GetStatus, Take);
    }

    void Take(Response<EndlessOfferStatusResponse> answer)
    {
        if (answer is not { IsSuccess: true, Data: var known }) return;
        Offers = [];
        foreach (var one in known?.Progress ?? [])
        {
            if (GlobalData.GameData?.EndlessOffers[one.EndlessOfferId] is not { } row) continue;
            var steps = new RewardTrackData();
            steps.Set(GlobalData.GameData.RewardTracks[row.Track]);
            steps.Set(one.Progress);
            Offers.Add(new(row, steps, Engine.Get<StoreManager>()?.GetStoreFront(row.ContextId)));
        }
    }

    /// The one that ends first stands first.
    public List<EndlessOfferData> GetVisibleEndlessOffers() => [.. Offers.Where(static offer => offer.IsAvailable).OrderBy(static offer => offer.End)];
}
