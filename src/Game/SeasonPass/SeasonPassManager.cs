using Tollmere.ErrorMessages;
using Tollmere.Transactions;
using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Knows which season passes the player has, and buys their second track. Without the feature there are none.
public class SeasonPassManager : Component
{
    List<SeasonPassData> passes = [];

    /// Not the one of a new player's first days.
    public SeasonPassData? RegularSeasonPassData => passes.Find(static pass => !pass.IsNewUserPass);

    public bool IsPurchasePending { get; private set; }

    /// Whoever claims something in the pass is taken to the next reward. Not while the rewards are claimed for him.
    public bool ScrollOnClaimAnimation { get; set; } = true;

    public override void OnCreate() => _ = FetchProgress();

    public async Task FetchProgress()
    {
        if (!Configs.SeasonPass.FeatureEnabled || await SeasonPassServices.FetchProgressV2() is not { IsSuccess: true, Data: { } known } || !this.Exists()) return;
        passes = [.. from one in known let row = GlobalData.GameData?.SeasonPasses[one.Id] where row is not null select new SeasonPassData(row, one)];
        EventManager.Invoke(GameEvent.OnSeasonPassUpdated);
    }

    /// Null when nothing was asked of the server: the pass is bought already, or nobody sells it.
    public async Task<Transaction?> TryPurchase(SeasonPassData pass)
    {
        if (IsPurchasePending) return null;
        IsPurchasePending = true;
        try
        {
            // It may have been bought elsewhere.
            await FetchProgress();
            if (Find(pass) is not { IsPaid: false } current) return null;
            var purchase = Engine.Get<StoreManager>() is { } store ? await store.BuySeasonPass(current) : null;
            if (purchase is null) Engine.Get<CanvasManager>()?.ErrorMessage(ErrorMessages.NoStore);
            else if (purchase.Success)
            {
                await FetchProgress();
                if (Find(pass) is { IsPaid: true } bought) EventManager.Invoke(GameEvent.OnSeasonPassPurchased, bought);
            }
            return purchase;
        }
        finally { IsPurchasePending = false; }
    }

    public SeasonPassData? Find(SeasonPassData pass) => passes.Find(pass.Equals);
}
