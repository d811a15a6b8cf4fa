using Kinloft.Common;
using Verrow.Common.Entry;
using Verrow.Common.Infrastructure;
using Verrow.Common.User;

namespace Hollyrest;

public partial class DesignManager
{
    /// Seconds after which every spawn animation has ended.
    const double MaxSpawnAnimationSeconds = 1;

    /// A submission: the design, the entry that was sent, and the player's experience before it.
    sealed record Sent(DesignData Design, EntryData Entry, long Experience);

    /// Submissions without a response, by challenge id. The server may have accepted them or not.
    readonly Dictionary<int, Sent> unconfirmedSubmissions = [];

    /// Submissions by challenge id that the server has accepted although the response was lost, and that the rest of the game hasn't been told of.
    readonly Dictionary<int, Sent> unreportedSubmissions = [];

    public bool IsSubmitting { get; private set; }

    /// False once the game has restarted while a request was pending, for example because the player has switched accounts.
    public bool IsSessionActive => this.Exists() && Engine.IsRunning;

    public bool IsUnconfirmed(int challengeId) => unconfirmedSubmissions.ContainsKey(challengeId);
    public bool HasUnconfirmedSubmissions => unconfirmedSubmissions.Count > 0;

    Sent? FindSubmission(int challengeId) => unconfirmedSubmissions.GetValueOrDefault(challengeId) ?? unreportedSubmissions.GetValueOrDefault(challengeId);

    /// The player's experience before the garden was first submitted. An earlier attempt may have been rewarded although its response was lost.
    public long GetExperienceBefore(DesignData design) => FindSubmission(design.ChallengeData.Id)?.Experience ?? DesignScreen.Experience;

    /// Submits the garden, with one retry if there is no response. The player may have opened another garden by then.
    /// Unpaid previews are left out of the entry, but stay in the garden until it is accepted, so that the player loses nothing if it fails.
    public async Task<Response<SubmitEntryResponse>> SubmitGarden()
    {
        var design = DesignData!;
        int challenge = design.ChallengeData.Id;
        IsSubmitting = true;
        try
        {
            UpdateDesign();
            // Snapshot: changes that the player makes while the request is pending aren't submitted.
            var entry = CopyForSubmission(design);
            var earlier = FindSubmission(challenge);
            Sent sent = new(design, entry, GetExperienceBefore(design));
            var sending = SubmitChallenge(entry);
            unreportedSubmissions.Remove(challenge);
            unconfirmedSubmissions[challenge] = sent;
            var response = await sending;
            if (!response.IsSuccess && IsSessionActive) response = await EntryErrorUtils.HandleRetry(response, callback => SubmitChallenge(entry, callback), 1);
            if (!IsSessionActive) return response;
            // AlreadyEntered after a lost response means that the server has accepted the earlier version of the garden.
            bool isEarlierIn = earlier is not null && response.Error?.ErrorCode == VerrowErrors.Entry.AlreadyEntered.ErrorCode;
            // A success without data doesn't tell what the server has accepted, and counts as a lost response.
            bool isConfirmed = RetriedRequests.IsFinalResponse(response) && !isEarlierIn && response is not { IsSuccess: true, Data: null };
            if (isConfirmed) unconfirmedSubmissions.Remove(challenge);
            else if (isEarlierIn) unconfirmedSubmissions[challenge] = earlier!;
            if (response.IsSuccess) await ShowSubmittedDesign(sent);
            return response;
        }
        finally
        {
            IsSubmitting = false;
            if (unconfirmedSubmissions.Count > 0 && IsSessionActive) _ = this.Ask(UserServices.Sync, ResolveUnconfirmedSubmissions);
            else RaiseFeedUpdated();
        }
    }

    /// Shows the submitted version of the garden, even if the player has changed it, or left it and come back, while the request was pending.
    async Task ShowSubmittedDesign(Sent sent)
    {
        if (IsLoaded(sent.Design.ChallengeData) && DesignData!.EntryData.Items is var items && !items.SequenceEqual(sent.Entry.Items))
        {
            bool grows = sent.Entry.Items.Where((item, slot) => item != 0 && item != items[slot]).Any();
            Restore(sent.Entry);
            if (grows) await Wait.Seconds(MaxSpawnAnimationSeconds);
        }
        sent.Design.EntryData.CopyFrom(sent.Entry);
    }

    /// Resolves submissions without a response from the player's current data. The design is validated only afterwards, as submitted items are used up.
    void ResolveUnconfirmedSubmissions(Response<SyncUserResponse> answer)
    {
        // A retry is pending, and its own response will settle the matter.
        if (IsSubmitting || Engine.Get<UserManager>() is not { } user) return;
        var resolved = unconfirmedSubmissions.ToArray();
        unconfirmedSubmissions.Clear();
        if (answer.IsSuccess) user.Take(user.UserData, answer.Data);
        Revalidate();
        foreach (var (challenge, sent) in resolved)
            if (ChallengeUtils.IsSubmitted(challenge)) unreportedSubmissions[challenge] = sent;
        ReportLateSubmissions();
        RaiseFeedUpdated();
    }

    /// Lets the tutorial on the feed check its conditions again: it may need a garden that the server hasn't accepted after all.
    static void RaiseFeedUpdated()
    {
        if (CanvasManager.IsOnFeed) EventManager.Invoke(NUFEvent.ChallengeFeedUpdated);
    }

    /// Tells the rest of the game of submissions whose response was lost. The open garden is left out: the player can submit it again, and sees its rewards
    /// then.
    void ReportLateSubmissions()
    {
        foreach (var (challenge, sent) in unreportedSubmissions.Where(one => DesignData?.ChallengeData.Id != one.Key).ToArray())
        {
            unreportedSubmissions.Remove(challenge);
            sent.Design.EntryData.CopyFrom(sent.Entry);
            EventManager.Invoke(GameEvent.SyncWithInventory);
            EventManager.Invoke(GameEvent.OnDesignSubmitted, GlobalData.UserData?.ChallengeEntries?.GetValueOrDefault(challenge));
            if (GlobalData.GameData?.Challenges.GetLocalized(challenge) is { } entered) EventManager.Invoke(DesignEvent.OnChallengeCompleted, entered);
            EventManager.Invoke(AnalyticsEvent.OnChallengeSubmitted, (sent.Design, DesignScreen.Experience - sent.Experience));
        }
    }

    /// Sends one submission request, and applies its response to the player's data.
    async Task<Response<SubmitEntryResponse>> SubmitChallenge(EntryData entry, Action<Response<SubmitEntryResponse>>? callback = null)
    {
        // After a lost response, the server reports a retry as already submitted, but its result is new to the player.
        bool isRetryAfterLostResponse = FindSubmission(entry.EventId) is not null;
        var response = await ChallengeServices.SubmitChallenge(entry, NUFManager.HasFreeItems(entry.EventId));
        if (isRetryAfterLostResponse) response.Data?.AlreadySubmitted = false;
        if (response is { IsSuccess: true, Data: { } data } && IsSessionActive)
            try { ApplySubmitResponse(data, entry); }
            catch (Exception exception) { Log.LogException(exception, "failed to submit"); }
        callback?.Invoke(response);
        return response;
    }

    void ApplySubmitResponse(SubmitEntryResponse data, EntryData entry)
    {
        unreportedSubmissions.Remove(entry.EventId);
        UpdateBorrowCount(entry);
        if (data.EntryId is { } id) Engine.Get<UserManager>()?.AddChallenge(id);
        GlobalData.UserData?.Inventory?.ApplyTransaction(data.InventoryStatus, raiseEvent: false, saveFlags: false);
        Engine.Get<UserLevelManager>()?.HandleExpChange(data.PlayerLevelStatus);
        EventManager.Invoke(GameEvent.OnDesignSubmitted, data.EntryId);
    }
}
