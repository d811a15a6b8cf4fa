using Kinloft.Client.Services;
using Kinloft.Common;
using Tollmere.Transactions;
using Verrow.Common.EndlessOffer;
using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Fetches the player's endless offers from the server, and claims or buys their steps.
public class EndlessOfferManager : Component, ILoadable
{
    /// Player level from which there are endless offers: beginners have enough to look at.
    const int MinLevel = 2;

    const int StatusAttempts = 5;

    public Task? Loadable { get; private set; }
    public bool IsPending { get; private set; }

    internal List<EndlessOfferData> Offers { get; set; } = [];

    /// Guards the status against stale responses, which were sent before a step was claimed.
    readonly StaleResponseGuard changes = new();

    /// Whether an offer is left out because the store has no prices for it. On an offer's first day, the game starts with the previous day's catalogue, and the
    /// offer follows with the next one.
    bool arePricesMissing;

    static bool IsFeatureEnabled => Configs.EndlessOffer.FeatureEnabled;

    public override void OnCreate()
    {
        Loadable = FetchProgress();
        foreach (var reason in (GameEvent[])[GameEvent.OnDesignSubmitted, GameEvent.OnPlayerLevelUp, GameEvent.OnEndlessOfferEnded])
            this.Listen(reason, () => _ = FetchProgress());
        this.Listen(GameEvent.OnStoreBadgeCountSet, OnStoreChanged);
        this.Listen(GameEvent.OnGameConfigChanged, OnEndlessOfferProgressUpdated);
    }

    public async Task FetchProgress()
    {
        if (IsFeatureEnabled && GlobalData.Level >= MinLevel && !IsPending) await this.Ask(GetStatus, Take);
    }

    Task<Response<EndlessOfferStatusResponse>> GetStatus() =>
        changes.Ask(static () => DebugEndlessOfferManager.UseMockStatus ? EndlessOfferService.GetStatusDebug() : EndlessOfferService.GetStatus());

    void Take(Response<EndlessOfferStatusResponse> answer)
    {
        if (answer is not { IsSuccess: true, Data: var known }) return;
        bool lackedPrices = arePricesMissing;
        arePricesMissing = false;
        var before = Offers;
        List<EndlessOfferData> listed = [.. (known?.Progress ?? []).Select(ToData).OfType<EndlessOfferData>()];
        // An offer that is missing in the response is kept until its time is over or the content disables it.
        Offers =
        [
            .. listed,
            .. before.Except(listed).Where(static offer => offer.IsWithinPeriod && GlobalData.GameData?.EndlessOffers.Find(offer.Id) is { Enabled: true }),
        ];
        // The store's badge would keep counting offers that are gone.
        foreach (var gone in before.Except(Offers)) Engine.Get<StoreManager>()?.UpdateBadgeStatusFromId(false, $"{gone.Id}");
        if (arePricesMissing && !lackedPrices) Engine.Get<StoreManager>()?.UpdateStoreListingsAsync();
        OnEndlessOfferProgressUpdated();
    }

    /// A new day may bring another offer. The server's day can start shortly before the client's, so the end of the current offer is awaited first.
    async void OnStoreChanged()
    {
        if (Offers.Exists(IsAboutToEnd)) await Wait.While(() => Offers.Exists(IsAboutToEnd));
        if (!this.Exists()) return;
        if (arePricesMissing || Offers.Exists(static offer => !offer.IsWithinPeriod)) _ = FetchProgress();
        else OnEndlessOfferProgressUpdated();
    }

    static bool IsAboutToEnd(EndlessOfferData offer) => offer.IsWithinPeriod && offer.End - Time.Now <= StoreManager.FetchDelaySeconds;

    /// Updates an offer that is already known instead of replacing it, since views keep a reference to it. Null if its content or its prices are missing.
    EndlessOfferData? ToData(EndlessOfferDto one)
    {
        if (GetEndlessOfferData(one.EndlessOfferId) is { } held)
        {
            held.Set(one.Progress);
            return held;
        }
        if (GlobalData.GameData?.EndlessOffers[one.EndlessOfferId] is not { } row)
        {
            Log.LogError($"EndlessOfferData is not valid | Id: {one.EndlessOfferId} isn't in the content");
            return null;
        }
        if (string.IsNullOrEmpty(row.ContextId))
        {
            Log.LogError($"EndlessOfferData is not valid | Id: {row.Id} has no storefront");
            return null;
        }
        if (Engine.Get<StoreManager>() is { } store && !store.HasStoreFront(row.ContextId))
        {
            arePricesMissing = true;
            return null;
        }
        var steps = new RewardTrackData();
        steps.Set(GlobalData.GameData.RewardTracks[row.Track]);
        steps.Set(one.Progress);
        return new(row, steps, Engine.Get<StoreManager>()?.GetStoreFront(row.ContextId));
    }

    public EndlessOfferData? GetEndlessOfferData(int id) => Offers.Find(offer => offer.Id == id);

    public List<EndlessOfferData> GetVisibleEndlessOffers() =>
        IsFeatureEnabled ? [.. Offers.Where(static offer => offer.IsAvailable).OrderBy(static offer => offer.End)] : [];

    /// Updates the store's badge for free steps, and the marks on items that are part of an offer.
    void OnEndlessOfferProgressUpdated()
    {
        if (!NUFManager.IsOver || !Engine.IsRunning) return;
        var visible = GetVisibleEndlessOffers();
        foreach (var offer in Offers) Engine.Get<StoreManager>()?.UpdateBadgeStatusFromId(offer.NextOfferIsFree && visible.Contains(offer), $"{offer.Id}");
        if (!IsFeatureEnabled) return;
        DebugEndlessOfferManager.UpdateDebug();
        var rewards = Offers.Where(static offer => offer.IsWithinPeriod).Select(static offer => (offer.Id, offer.GetAllRewards()));
        GlobalData.UserData?.Inventory?.UpdateItemDatabaseActiveEndlessOffer(rewards);
    }

    // ---- claiming a step ----

    /// Claims the next step, or buys it if it is a listing of the store. Returns whether that succeeded.
    public async Task<bool> Claim(EndlessOfferData offer)
    {
        if (IsPending) return false;
        if (!offer.IsAvailable)
        {
            Log.LogError($"Endless Offer is not available | EndlessOfferId: {offer.Id}");
            return false;
        }
        bool isListing = offer.IsStoreListing(offer.NextReward) && !DebugEndlessOfferManager.UseMockClaim;
        return await RunClaim(() => isListing ? ClaimWithStoreItem(offer) : ClaimWithCMSEntry(offer));
    }

    /// Completes a step that was already claimed by a request whose response was lost. Its rewards are in the inventory, so none are returned.
    public Task<bool> CompleteClaimedStep() => RunClaim(static () => Task.FromResult<List<LineItem>?>([]));

    async Task<bool> RunClaim(Func<Task<List<LineItem>?>> claim)
    {
        IsPending = true;
        EventManager.Invoke(UIEvent.OnEndlessOfferTransactionPending);
        List<LineItem>? rewards = null;
        try
        {
            rewards = await claim();
            if (rewards?.Exists(LineItemUtils.IsXp) == true && Engine.Get<UserLevelManager>() is { } levels)
            {
                EventManager.Invoke(UIEvent.OnHoldUserLevelButtonUpdate, true);
                await levels.RefreshUserLevel();
            }
        }
        catch (Exception exception) { Log.LogException(exception); }
        IsPending = false;
        if (!this.Exists()) return false;
        EventManager.Invoke(UIEvent.OnEndlessOfferTransactionFinished, rewards is not null);
        if (rewards is not null)
        {
            EventManager.Invoke(GameEvent.OnClaimEndlessOffer, rewards);
            if (CanvasManager.Instance is { } canvas && !canvas.HasOpenPopupOfType<EndlessOfferPopup>()) ShowRewards(rewards);
        }
        OnEndlessOfferProgressUpdated();
        return rewards is not null;
    }

    static void ShowRewards(List<LineItem> rewards)
    {
        if (rewards.Exists(LineItemUtils.IsXp)) EffectsLayerController.PlayHeldExperience(null);
        RewardOpener.PresentRewards(rewards);
    }

    async Task<List<LineItem>?> ClaimWithCMSEntry(EndlessOfferData offer)
    {
        var (step, rewards) = (offer.NextReward, offer.NextRewards);
        var answer = DebugEndlessOfferManager.UseMockClaim
            ? await EndlessOfferService.ClaimDebug(offer.Id, new()
            {
                EndlessOfferId = offer.Id,
                Progress = new() { TrackId = offer.RewardTrackId, Progress = offer.Progress, NextReward = offer.NextReward },
            })
            : await EndlessOfferService.Claim(offer.Id, offer.RewardTrackId, offer.NextReward);
        if (!this.Exists()) return null;
        if (answer is not { IsSuccess: true, Data: { } claimed })
        {
            // Lost response: if the offer has advanced, the claim has succeeded. An error would invite a retry, which would hit the next step, and that may
            // cost something.
            if (await this.Ask(GetStatus, Take) && !RetriedRequests.IsFinalResponse(answer) && offer.NextReward != step
                && Engine.Get<UserManager>() is { } user)
            {
                if (!(await user.FetchWallet()).IsSuccess) _ = user.ReconcileWallet();
                return rewards;
            }
            UserManager.HandleRefusal(answer.Error);
            return null;
        }
        changes.Add();
        offer.Set(claimed.Progress?.Progress);
        GlobalData.UserData?.Inventory?.ApplyTransaction(claimed.InventoryStatus, raiseEvent: false, saveFlags: true);
        return DebugEndlessOfferManager.UseMockClaim ? rewards : StoreUtilities.ToLineItems(claimed.InventoryStatus?.Adjustments?.Adjustments);
    }

    async Task<List<LineItem>?> ClaimWithStoreItem(EndlessOfferData offer)
    {
        int index = offer.NextReward;
        if (offer.GetStoreItemData(index) is not { } listing || Engine.Get<StoreManager>() is not { } store) return null;
        if (await store.BuyStoreItem(listing, onBoughtLater: bought => _ = RunClaim(Confirm)) is not { Success: true })
        {
            // Lost response: the purchase may have succeeded all the same.
            if (this.Exists()) await this.Ask(GetStatus, Take);
            return null;
        }
        return await Confirm();

        async Task<List<LineItem>?> Confirm()
        {
            await TryToGetUpdatedStatus(offer.Id, index);
            return listing.Rewards;
        }
    }

    /// Fetches the status with growing pauses until the offer has advanced past the step: the server advances it only a moment after the purchase.
    async Task TryToGetUpdatedStatus(int endlessOfferId, int rewardIndex)
    {
        for (int attempt = 0; attempt < StatusAttempts && this.Exists(); attempt++)
        {
            if (attempt > 0) await Wait.RealSeconds(attempt);
            var answer = await changes.Ask(EndlessOfferService.GetStatus);
            if (!RetriedRequests.IsFinalResponse(answer))
            {
                // No response: Ask retries in the background, so that the player doesn't have to wait for the connection.
                await this.Ask(GetStatus, Take);
                return;
            }
            if (!this.Exists() || !answer.IsSuccess) continue;
            Take(answer);
            if (!ShouldCallStatusAgain(answer.Data?.Progress?.Find(one => one.EndlessOfferId == endlessOfferId), rewardIndex, IsSingleStepLoop(endlessOfferId)))
                return;
        }
        Log.LogError($"Unable to get an up to date status for endlessOfferId: {endlessOfferId} | rewardIndex: {rewardIndex}");
    }

    /// Whether the offer repeats a single step, so that its index never changes.
    bool IsSingleStepLoop(int endlessOfferId) => GetEndlessOfferData(endlessOfferId) is { IsLoop: true, Count: 1 };

    /// Whether the status doesn't include the purchase of a step yet. An offer that loops returns from its last step to 0, which is up to date.
    public static bool ShouldCallStatusAgain(EndlessOfferDto? endlessOffer, int rewardIndex, bool isOnlyStep = false) =>
        endlessOffer?.Progress is not { NextReward: var next } || !isOnlyStep && (next == rewardIndex || next < rewardIndex && next != 0);
}
