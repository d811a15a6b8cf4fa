using Kinloft.Common;
using Verrow.Common.Constants;
using Verrow.Common.Entry;
using Verrow.Common.Infrastructure;
using Verrow.Common.User;

namespace Hollyrest;

public partial class DesignManager
{
    /// Until the slowest item has grown into its place.
    const double SecondsToGrow = 1;

    /// What the player had learnt before he sent it.
    sealed record Sent(DesignData Design, long Experience);

    /// Gardens that got no answer yet, by their challenges. Nobody knows whether they are in.
    readonly Dictionary<int, Sent> unheard = [];

    /// Those that turned out to be in. The rest of the game doesn't know it yet.
    readonly Dictionary<int, Sent> untold = [];

    /// A garden is on its way.
    public bool IsSubmitting { get; private set; }

    public bool IsUnheard(int challengeId) => unheard.ContainsKey(challengeId);

    Sent? FindSent(int challengeId) => unheard.GetValueOrDefault(challengeId) ?? untold.GetValueOrDefault(challengeId);

    /// That from before the garden was first sent, whose answer may have been lost.
    public long GetExperienceBefore(DesignData design) => FindSent(design.ChallengeData.Id)?.Experience ?? DesignScreen.Experience;

    /// Sends the garden in, and once more when there is no answer. The player may have gone on to another one by then.
    public async Task<Response<SubmitEntryResponse>> HandIn()
    {
        var design = DesignData!;
        int challenge = design.ChallengeData.Id;
        IsSubmitting = true;
        try
        {
            var earlier = FindSent(challenge);
            Sent sent = new(design, GetExperienceBefore(design));
            var sending = SubmitChallenge();
            // Whatever the player changes from now on comes too late for it.
            var entry = design.EntryData.Clone();
            untold.Remove(challenge);
            unheard[challenge] = sent;
            var response = await sending;
            if (!response.IsSuccess && Engine.IsRunning) response = await EntryErrorUtils.HandleRetry(response, callback => Send(entry, callback), 1);
            // Where the garden has changed since an answer was lost, the one from before is in, and nobody has heard of that yet.
            bool isEarlierIn = earlier is not null && response.Error?.ErrorCode == VerrowErrors.Entry.AlreadyEntered.ErrorCode;
            if (Questions.IsAnswer(response) && !isEarlierIn) unheard.Remove(challenge);
            if (response.IsSuccess && DesignData == design && !design.EntryData.Items.SequenceEqual(entry.Items))
            {
                // The player is shown what he has handed in.
                Restore(entry);
                await Wait.Seconds(SecondsToGrow);
            }
            return response;
        }
        finally
        {
            IsSubmitting = false;
            if (unheard.Count > 0 && Engine.IsRunning) _ = this.Ask(UserServices.Sync, TakeSync);
        }
    }

    /// What is in is used up. Only now can the design be compared with what the player owns.
    void TakeSync(Response<SyncUserResponse> answer)
    {
        // One that is sent again has an answer of its own to wait for.
        if (IsSubmitting || Engine.Get<UserManager>() is not { } user) return;
        var heard = unheard.ToArray();
        unheard.Clear();
        if (answer.IsSuccess) user.Take(user.UserData, answer.Data);
        HandleOnInventoryChanged(null);
        foreach (var (challenge, sent) in heard)
            if (ChallengeUtils.IsSubmitted(challenge)) untold[challenge] = sent;
        TellOfEntries();
    }

    /// Whoever is still in the garden can hand it in once more, and hears then what it has earned.
    void TellOfEntries()
    {
        foreach (var (challenge, sent) in untold.Where(one => DesignData?.ChallengeData.Id != one.Key).ToArray())
        {
            untold.Remove(challenge);
            EventManager.Invoke(GameEvent.SyncWithInventory);
            EventManager.Invoke(GameEvent.OnDesignSubmitted, GlobalData.UserData?.ChallengeEntries?.GetValueOrDefault(challenge));
            if (GlobalData.GameData?.Challenges.GetLocalized(challenge) is { } entered) EventManager.Invoke(DesignEvent.OnChallengeCompleted, entered);
            EventManager.Invoke(AnalyticsEvent.OnChallengeSubmitted, (sent.Design, DesignScreen.Experience - sent.Experience));
        }
    }

    /// Sends it in once. Whatever the answer, what was placed stays.
    public Task<Response<SubmitEntryResponse>> SubmitChallenge(Action<Response<SubmitEntryResponse>>? callback = null)
    {
        ClearPreviews();
        return Send(DesignData!.EntryData.Clone(), callback);
    }

    /// Takes over what the server says of the player then.
    async Task<Response<SubmitEntryResponse>> Send(EntryData entry, Action<Response<SubmitEntryResponse>>? callback)
    {
        // Sent again, it is no news to the server, but to the player.
        bool isNews = FindSent(entry.EventId) is not null;
        var response = await ChallengeServices.SubmitChallenge(entry, IsDebitItemChallenge(entry.EventId));
        if (isNews) response.Data?.AlreadySubmitted = false;
        if (response is { IsSuccess: true, Data: { } data } && Engine.IsRunning)
            try { TakeOver(data, entry); }
            catch (Exception exception) { Log.LogException(exception, "failed to submit"); }
        callback?.Invoke(response);
        return response;
    }

    void TakeOver(SubmitEntryResponse data, EntryData entry)
    {
        untold.Remove(entry.EventId);
        UpdateBorrowCount(entry);
        if (data.EntryId is { } id) Engine.Get<UserManager>()?.AddChallenge(id);
        GlobalData.UserData?.Inventory?.ApplyTransaction(data.InventoryStatus, raiseEvent: false, saveFlags: false);
        Engine.Get<UserLevelManager>()?.HandleExpChange(data.PlayerLevelStatus);
        EventManager.Invoke(GameEvent.OnDesignSubmitted, data.EntryId);
    }

    /// What is still missing is found anew.
    public void ClearPreviews()
    {
        DesignData?.EntryData.Previews.Clear();
        UpdateDesign();
    }

    static bool IsDebitItemChallenge(int challengeId) =>
        JSONUtils.ProcessToDict<object>(GameConstants.Configs.NufChallengesIds)?.Get("NUFChallenges") is Dictionary<string, object?> challenges
        && challenges.Values.Take(ConstNuf.FreeGardens).Any(id => $"{id}" == $"{challengeId}");
}
