using Kinloft.Client.Services;
using Tollmere.ErrorMessages;
using Tollmere.Transactions;
using Verrow.Common.CoopEvent;
using Verrow.Common.Infrastructure;
using Verrow.Common.Inventory;

namespace Hollyrest;

// Progress of the teams: adds tokens, claims level rewards and the grand prize, and handles the end of the event. The server validates every step.
public partial class CoopManager
{
    bool isClaiming;

    /// Detects stale responses: a team may change while the status is being fetched.
    readonly StaleResponseGuard changes = new();

    public async Task FetchProgress()
    {
        if (!IsFeatureEnabled) return;
        lastFetch = Time.Now;
        int before = Flags.GetFlag(Current, 0);
        var catchingUp = Task.CompletedTask;
        await this.Ask(FetchStatus, answer =>
        {
            if (!answer.IsSuccess)
            {
                HandleError(answer.Error);
                return;
            }
            SetCoopData(answer.Data);
            PreloadImages();
            UpdateUserItemDatabase();
            RaiseStateUpdated();
            ShowLateLevelUp();
            // When a new event begins, the server takes away the tokens that were left of the last one, so the inventory is stale.
            if (Flags.GetFlag(Current, 0) != before && Engine.Get<UserManager>() is { } user) catchingUp = user.ReconcileWallet();
        });
        await catchingUp;
    }

    Task<Kinloft.Common.Response<CoopProgressDto>> FetchStatus() => changes.Ask(CoopServices.FetchProgress);

    static void Apply(VerrowInventoryResponse? change) => GlobalData.UserData?.Inventory?.ApplyTransaction(change, raiseEvent: true, saveFlags: true);

    /// Spends tokens on a team; several requests can be pending at once. After a failed one, inventory and progress are fetched again, since the server may
    /// have counted the tokens.
    public async Task AddProgressToTeam(CoopTeamData team, int amount)
    {
        if (Data is null || !HasTokensAvailable) return;
        pendingTokens.Enqueue(amount);
        Kinloft.Common.Response<CoopTeamClaimResponse> answer;
        try { answer = await CoopServices.AddProgress(team.Id, amount); }
        finally { pendingTokens.Dequeue(); }
        if (!this.Exists()) return;
        if (answer is { IsSuccess: true, Data: { } added })
        {
            Take(team, added);
            RaiseStateUpdated();
            EventManager.Invoke(AnalyticsEvent.OnCoopTeamProgressAdded, team);
        }
        else await RefreshAfterFailure(answer.Error?.Code == VerrowErrors.Coop.CompletedTrack.Code ? null : answer.Error);
    }

    void Take(CoopTeamData team, CoopTeamClaimResponse answer)
    {
        changes.Add();
        if (answer.TeamProgress is { } progress) team.Update(progress);
        Apply(answer.InventoryStatus);
    }

    /// Reloads inventory and progress after a failed request, and shows the player the error, if one is given.
    async Task RefreshAfterFailure(Kinloft.Common.Error? reason)
    {
        if (reason is not null) ErrorUtils.HandleError(reason);
        _ = Engine.Get<UserManager>()?.ReconcileWallet();
        await FetchProgress();
        // Raised even if the fetch has failed, so that views drop the progress that they showed ahead of the response.
        if (this.Exists()) RaiseStateUpdated();
    }

    internal void Handle(CoopProgressEvent added)
    {
        changes.Add();
        if (Data?[added.TeamId] is not { } team)
        {
            // A new team is unknown here until the next fetch, which includes this progress.
            Log.LogChannel("null team", Log.Channel.Release);
            return;
        }
        team.AddProgress(added);
        RaiseStateUpdated();
    }

    // ---- rewards ----

    public async Task ClaimTeamReward(CoopTeamData team)
    {
        if (CurrentPendingTokens > 0 || isClaiming) return;
        var answer = await Claim(CoopServices.ClaimTeamRewards(team.Id));
        if (!this.Exists()) return;
        if (answer is not { IsSuccess: true, Data: { } claimed })
        {
            failedClaim = (team, team.Level);
            await RefreshAfterFailure(answer.Error);
            return;
        }
        failedClaim = null;
        Take(team, claimed);
        OpenCoopLevelUpPopUp(team);
        RaiseStateUpdated();
        if (!team.IsCompleted) return;
        await FetchProgress();
        CheckGrandPrize();
    }

    /// The last level claim without a successful response: the team, and its level before the claim.
    (CoopTeamData Team, int Level)? failedClaim;

    /// Shows the new level of a claim that the server has granted although its response was lost. Nothing opens if the player has closed the team's popup.
    void ShowLateLevelUp()
    {
        if (failedClaim is not var (team, before)) return;
        failedClaim = null;
        if (team.Level <= before || CanvasManager.Instance?.HasOpenPopupOfType<CoopTeamProgressPopup>() != true) return;
        OpenCoopLevelUpPopUp(team);
        if (team.IsCompleted) CheckGrandPrize();
    }

    /// Marks a claim as pending until its response arrives, as only one is sent at a time. The player can retry a failed claim before the progress has been
    /// fetched again.
    async Task<T> Claim<T>(Task<T> request)
    {
        isClaiming = true;
        try { return await request; }
        finally { isClaiming = false; }
    }

    /// Id of the event whose grand prize popup is queued.
    int queuedPrizeId;

    /// Claims the grand prize once all teams are complete, and queues its popup. The popup opens once per event, even if the response was lost or the game was
    /// closed before.
    public async void CheckGrandPrize()
    {
        if (!IsUsable || coopData.ActiveTeams.Any(static team => !team.IsCompleted)) return;
        bool isNew = coopData is { IsGrandPrizeClaimable: true, IsGrandPrizeClaimed: false } && await ClaimGrandPrize();
        if (!isNew && (!coopData.IsGrandPrizeClaimed || queuedPrizeId == coopData.Id || Flags.GetFlag(LastPrize, coopData.Id) == coopData.Id)) return;
        queuedPrizeId = coopData.Id;
        OpenGrandPrizeClaimPopup();
    }

    public async Task<bool> ClaimGrandPrize()
    {
        if (!IsVisible || isClaiming) return false;
        var answer = await Claim(changes.While(CoopServices.ClaimGrandPrize(coopData.Id)));
        if (!this.Exists()) return false;
        if (answer is not { IsSuccess: true, Data: { } claimed })
        {
            HandleError(answer.Error);
            await RefreshAfterFailure(null);
            return false;
        }
        SetCoopData(claimed.Progress);
        Apply(claimed.InventoryStatus);
        RaiseStateUpdated();
        return true;
    }

    // ---- end of the event ----

    /// Requests the end status, and retries until there is a response. The server converts the leftover tokens into coins, once.
    void EndEvent() => _ = this.Ask(CoopServices.GetEventEndStatus, answer =>
    {
        if (!answer.IsSuccess) HandleError(answer.Error);
        else if (answer.Data is { InventoryStatus: { } change } end)
        {
            // The first adjustment removes the tokens, the second one adds what they were converted into.
            var given = change.Adjustments?.Adjustments is [_, var second, ..] ? LineItemUtils.ToLineItem(second.CommodityKey, (int)second.Quantity) : default;
            Apply(change);
            ShowEventEnded(end.LatestEndedEvent, given);
        }
        else if (answer.Data is { EventEnded: true, LatestEndedEvent: var id } && id != LastPlayedEventId && coopData.HasAnyTeams && IsInEndedGracePeriod)
        {
            // An earlier response was lost: the tokens are converted, but the inventory here doesn't show it yet.
            _ = Engine.Get<UserManager>()?.ReconcileWallet();
            ShowEventEnded(id, given: default);
        }
        else Log.LogChannel("Coop event ended, status null, not showing popup.", Log.Channel.Release);
        EventManager.Invoke(GameEvent.OnCoopEventEnded, coopData.Id);
    });

    void ShowEventEnded(int id, LineItem given)
    {
        Flags.SaveFlag(LastPlayed, id);
        OpenCoopEventEndedPopup(given);
    }
}
