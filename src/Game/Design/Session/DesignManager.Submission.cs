using Kinloft.Common;
using Verrow.Common.Entry;
using Verrow.Common.Infrastructure;
using Verrow.Common.User;

namespace Hollyrest;

public partial class DesignManager
{
    /// Until the slowest item has grown into its place.
    const double SecondsToGrow = 1;

    /// What went to the server, and what the player had learnt before.
    sealed record Sent(DesignData Design, EntryData Entry, long Experience);

    /// Gardens that got no answer yet, by their challenges. Nobody knows whether they are in.
    readonly Dictionary<int, Sent> unheard = [];

    /// Those that turned out to be in. The rest of the game doesn't know it yet.
    readonly Dictionary<int, Sent> untold = [];

    /// A garden is on its way.
    public bool IsSubmitting { get; private set; }

    /// Whoever has signed in as somebody else meanwhile plays with another one.
    public bool IsInGame => this.Exists() && Engine.IsRunning;

    public bool IsUnheard(int challengeId) => unheard.ContainsKey(challengeId);
    public bool IsAnyUnheard => unheard.Count > 0;

    Sent? FindSent(int challengeId) => unheard.GetValueOrDefault(challengeId) ?? untold.GetValueOrDefault(challengeId);

    /// That from before the garden was first sent, whose answer may have been lost.
    public long GetExperienceBefore(DesignData design) => FindSent(design.ChallengeData.Id)?.Experience ?? DesignScreen.Experience;

    /// Sends the garden in, and once more when there is no answer. The player may have gone on to another one by then.
    /// What isn't paid stays out, but in front of the player until the garden is in: he loses nothing when it fails.
    public async Task<Response<SubmitEntryResponse>> HandIn()
    {
        var design = DesignData!;
        int challenge = design.ChallengeData.Id;
        IsSubmitting = true;
        try
        {
            UpdateDesign();
            // Whatever the player changes from now on comes too late for it.
            var entry = WithoutUnpaid(design);
            var earlier = FindSent(challenge);
            Sent sent = new(design, entry, GetExperienceBefore(design));
            var sending = SubmitChallenge(entry);
            untold.Remove(challenge);
            unheard[challenge] = sent;
            var response = await sending;
            if (!response.IsSuccess && IsInGame) response = await EntryErrorUtils.HandleRetry(response, callback => SubmitChallenge(entry, callback), 1);
            if (!IsInGame) return response;
            // Where the garden has changed since an answer was lost, the one from before is in, and nobody has heard of that yet.
            bool isEarlierIn = earlier is not null && response.Error?.ErrorCode == VerrowErrors.Entry.AlreadyEntered.ErrorCode;
            // One that says no more than that it worked leaves everything open, too.
            bool isHeard = Questions.IsAnswer(response) && !isEarlierIn && response is not { IsSuccess: true, Data: null };
            if (isHeard) unheard.Remove(challenge);
            else if (isEarlierIn) unheard[challenge] = earlier!;
            if (response.IsSuccess) await ShowSent(sent);
            return response;
        }
        finally
        {
            IsSubmitting = false;
            if (unheard.Count > 0 && IsInGame) _ = this.Ask(UserServices.Sync, TakeSync);
            else TellFeed();
        }
    }

    /// The player sees what he has handed in, also when he has left the garden and come back meanwhile.
    async Task ShowSent(Sent sent)
    {
        if (IsLoaded(sent.Design.ChallengeData) && DesignData!.EntryData.Items is var items && !items.SequenceEqual(sent.Entry.Items))
        {
            bool grows = sent.Entry.Items.Where((item, slot) => item != 0 && item != items[slot]).Any();
            Restore(sent.Entry);
            if (grows) await Wait.Seconds(SecondsToGrow);
        }
        sent.Design.EntryData.CopyFrom(sent.Entry);
    }

    /// What is in is used up. Only now can the design be compared with what the player owns.
    void TakeSync(Response<SyncUserResponse> answer)
    {
        // One that is sent again has an answer of its own to wait for.
        if (IsSubmitting || Engine.Get<UserManager>() is not { } user) return;
        var heard = unheard.ToArray();
        unheard.Clear();
        if (answer.IsSuccess) user.Take(user.UserData, answer.Data);
        CheckAgain();
        foreach (var (challenge, sent) in heard)
            if (ChallengeUtils.IsSubmitted(challenge)) untold[challenge] = sent;
        TellOfEntries();
        TellFeed();
    }

    /// A garden that isn't in after all may be the one of a lesson.
    static void TellFeed()
    {
        if (CanvasManager.Instance?.IsTopScreen(Screens.LandingScreen) == true) EventManager.Invoke(NUFEvent.ChallengeFeedUpdated);
    }

    /// Whoever is still in the garden can hand it in once more, and hears then what it has earned.
    void TellOfEntries()
    {
        foreach (var (challenge, sent) in untold.Where(one => DesignData?.ChallengeData.Id != one.Key).ToArray())
        {
            untold.Remove(challenge);
            sent.Design.EntryData.CopyFrom(sent.Entry);
            EventManager.Invoke(GameEvent.SyncWithInventory);
            EventManager.Invoke(GameEvent.OnDesignSubmitted, GlobalData.UserData?.ChallengeEntries?.GetValueOrDefault(challenge));
            if (GlobalData.GameData?.Challenges.GetLocalized(challenge) is { } entered) EventManager.Invoke(DesignEvent.OnChallengeCompleted, entered);
            EventManager.Invoke(AnalyticsEvent.OnChallengeSubmitted, (sent.Design, DesignScreen.Experience - sent.Experience));
        }
    }

    /// Sends it in once, and takes over what the server says of the player then.
    async Task<Response<SubmitEntryResponse>> SubmitChallenge(EntryData entry, Action<Response<SubmitEntryResponse>>? callback = null)
    {
        // Sent again, it is no news to the server, but to the player.
        bool isNews = FindSent(entry.EventId) is not null;
        var response = await ChallengeServices.SubmitChallenge(entry, NUFManager.IsFreeGarden(entry.EventId));
        if (isNews) response.Data?.AlreadySubmitted = false;
        if (response is { IsSuccess: true, Data: { } data } && IsInGame)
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
}
