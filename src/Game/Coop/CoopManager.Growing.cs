using Kinloft.Client.Services;
using Tollmere.ErrorMessages;
using Tollmere.Transactions;
using Verrow.Common.CoopEvent;
using Verrow.Common.Infrastructure;
using Verrow.Common.Inventory;

namespace Hollyrest;

// Tokens make something grow, levels bring rewards, and in the end there is a grand prize. The server decides what of it is true.
public partial class CoopManager
{
    /// One at a time.
    bool isClaiming;

    /// Of what is known about the teams.
    readonly Changes changes = new();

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
            TellChange();
            TellUnheardLevel();
            // With a new event, the tokens that were left of the last one have become coins.
            if (Flags.GetFlag(Current, 0) != before && Engine.Get<UserManager>() is { } user) catchingUp = user.CatchUp();
        });
        await catchingUp;
    }

    Task<Kinloft.Common.Response<CoopProgressDto>> FetchStatus() => changes.Ask(CoopServices.FetchProgress);

    static void Apply(VerrowInventoryResponse? change) => GlobalData.UserData?.Inventory?.ApplyTransaction(change, raiseEvent: true, saveFlags: true);

    /// Several can be under way. What was refused stays with the player; without an answer, the server is asked what has become of it.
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
            TellChange();
            EventManager.Invoke(AnalyticsEvent.OnCoopTeamProgressAdded, team);
        }
        else await CatchUp(answer.Error?.Code == VerrowErrors.Coop.CompletedTrack.Code ? null : answer.Error);
    }

    void Take(CoopTeamData team, CoopTeamClaimResponse answer)
    {
        changes.Add();
        if (answer.TeamProgress is { } progress) team.Update(progress);
        Apply(answer.InventoryStatus);
    }

    /// The player reads why something that he has tapped doesn't happen.
    async Task CatchUp(Kinloft.Common.Error? reason)
    {
        if (reason is not null) ErrorUtils.HandleError(reason);
        _ = Engine.Get<UserManager>()?.CatchUp();
        await FetchProgress();
        // Also when that failed: what the player sees goes back to what is known.
        if (this.Exists()) TellChange();
    }

    internal void Handle(CoopProgressEvent added)
    {
        changes.Add();
        if (Data?[added.TeamId] is not { } team)
        {
            // It has just been founded: whoever asks for it now finds this, too.
            Log.LogChannel("null team", Log.Channel.Release);
            return;
        }
        team.AddProgress(added);
        TellChange();
    }

    // ---- rewards ----

    public async Task ClaimTeamReward(CoopTeamData team)
    {
        if (CurrentPendingTokens > 0 || isClaiming) return;
        var answer = await Claim(CoopServices.ClaimTeamRewards(team.Id));
        if (!this.Exists()) return;
        if (answer is not { IsSuccess: true, Data: { } claimed })
        {
            unheardClaim = (team, team.Level);
            await CatchUp(answer.Error);
            return;
        }
        unheardClaim = null;
        Take(team, claimed);
        OpenCoopLevelUpPopUp(team);
        TellChange();
        if (!team.IsCompleted) return;
        await FetchProgress();
        CheckGrandPrize();
    }

    /// The team for which a level was claimed without an answer, and the level that it had.
    (CoopTeamData Team, int Level)? unheardClaim;

    /// Who has left the team meanwhile isn't called back for it.
    void TellUnheardLevel()
    {
        if (unheardClaim is not var (team, before)) return;
        unheardClaim = null;
        if (team.Level <= before || CanvasManager.Instance?.HasOpenPopupOfType<CoopTeamProgressPopup>() != true) return;
        OpenCoopLevelUpPopUp(team);
        if (team.IsCompleted) CheckGrandPrize();
    }

    /// One at a time. Whoever claims again after a failure needn't wait until the game knows what came of it.
    async Task<T> Claim<T>(Task<T> request)
    {
        isClaiming = true;
        try { return await request; }
        finally { isClaiming = false; }
    }

    /// Of the event whose grand prize waits for its turn to be shown.
    int prizeToCome;

    /// It is shown once, also when the answer was lost or the game has ended before.
    public async void CheckGrandPrize()
    {
        if (!IsUsable || coopData.ActiveTeams.Any(static team => !team.IsCompleted)) return;
        bool isNew = coopData is { IsGrandPrizeClaimable: true, IsGrandPrizeClaimed: false } && await ClaimGrandPrize();
        if (!isNew && (!coopData.IsGrandPrizeClaimed || prizeToCome == coopData.Id || Flags.GetFlag(LastPrize, coopData.Id) == coopData.Id)) return;
        prizeToCome = coopData.Id;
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
            await CatchUp(null);
            return false;
        }
        SetCoopData(claimed.Progress);
        Apply(claimed.InventoryStatus);
        TellChange();
        return true;
    }

    // ---- the end ----

    /// Asks until there is an answer: what is left of the tokens becomes something else, once.
    void EndEvent() => _ = this.Ask(CoopServices.GetEventEndStatus, answer =>
    {
        if (!answer.IsSuccess) HandleError(answer.Error);
        else if (answer.Data is { InventoryStatus: { } change } end)
        {
            // The tokens go, and what comes for them follows.
            var given = change.Adjustments?.Adjustments is [_, var second, ..] ? LineItemUtils.ToLineItem(second.CommodityKey, (int)second.Quantity) : default;
            Apply(change);
            NoteEnd(end.LatestEndedEvent, given);
        }
        else if (answer.Data is { EventEnded: true, LatestEndedEvent: var id } && id != LastPlayedEventId && coopData.HasAnyTeams && IsInEndedGracePeriod)
        {
            // An earlier answer was lost.
            _ = Engine.Get<UserManager>()?.CatchUp();
            NoteEnd(id, given: default);
        }
        else Log.LogChannel("Coop event ended, status null, not showing popup.", Log.Channel.Release);
        EventManager.Invoke(GameEvent.OnCoopEventEnded, coopData.Id);
    });

    void NoteEnd(int id, LineItem given)
    {
        Flags.SaveFlag(LastPlayed, id);
        OpenCoopEventEndedPopup(given);
    }
}
