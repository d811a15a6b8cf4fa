using System.Text.Json;
using Kinloft.Common;
using Tollmere.Transactions;
using Verrow.Common.Infrastructure;
using Verrow.Common.Vote;

namespace Hollyrest;

/// Runs the player's voting: fetches rounds of pairs, records and submits the votes, and applies the rewards.
public class VoteManager : Component
{
    const int ContestSize = 2, MaxLockedLevel = 3, EntriesBeforeBanner = 9;
    const double SecondsBetweenAttempts = 1.5;
    const string VotedFile = SaveKeys.Paths.VotedChalleneges, RewardsFile = "voting/Rewards";

    bool pending;
    int submissionsSinceVoted;
    VoteBannerPopup? banner;

    /// The round whose submission got no response, and the request to repeat. Until the server has the votes, it returns the same gardens again.
    (List<EntryResultData> Entries, Func<Task<Response<SubmitVoteResponse>>> Send)? unconfirmedRound;

    readonly RequestQueue submissionQueue = new();

    /// Pair k is entries 2k and 2k + 1; null when there is no round.
    public List<EntryResultData>? Entries { get; private set; }

    /// The upper garden of the pair that waits for the player's vote; null when none does.
    public EntryResultData? Next => Entries?.Get(ContestSize * (Votes?.Count ?? 0));

    /// The owner of each entry.
    public List<ProfileData>? Profiles { get; private set; }

    /// The winner of each pair so far; null for a draw.
    public List<EntryResultData?>? Votes { get; private set; }

    /// Rewards of the last round.
    public InventoryTransactionResponse? PendingReward { get; private set; }

    /// Rewards of the current round.
    public List<LineItem>? Rewards { get; private set; }
    public bool IsRewardCapHit => Time.Now < UnpaidUntil;

    /// End of the time without rewards, in Unix seconds. Saved, because the banner needs it before the first round after a start.
    static long UnpaidUntil
    {
        get => LocalStorage.GetFlag(RewardsFile, nameof(UnpaidUntil), 0L);
        set => LocalStorage.SaveFlag(RewardsFile, nameof(UnpaidUntil), value);
    }

    /// Ids of the challenges in which the player has voted.
    public List<long> VotedEntries { get; private set; } = [];

    public static bool IsVotingUnlocked => GlobalData.Level > MaxLockedLevel;

    public override void OnCreate()
    {
        LoadVotedEntries();
        this.Listen(DesignEvent.OnChallengeCompleted, () => submissionsSinceVoted++);
        this.Listen(UIEvent.OnScreenTransitionComplete, ShowVotingBanner);
    }

    // ---- a round ----

    /// Fetches a round unless there is one. Screens can call this in every frame, since requests are throttled.
    public async void UpdatePairs()
    {
        if (Entries is not null || pending) return;
        pending = true;
        try
        {
            await GetVotingPairs();
            await Wait.RealSeconds(SecondsBetweenAttempts);
        }
        catch (Exception exception) { Log.LogException(exception); }
        finally { pending = false; }
    }

    public async Task<Response<GetVotingPairsResponse>> GetVotingPairs()
    {
        var delivery = await ResubmitVotes();
        if (!RetriedRequests.IsFinalResponse(delivery)) return delivery.Cast<GetVotingPairsResponse>();
        var response = await VoteServices.GetVotingPairs();
        if (!response.IsSuccess) return response;
        if (response.Data is not { } round || !ValidateVotingData(round))
        {
            response.IsSuccess = false;
            return response;
        }
        Profiles = round.Profiles!.ConvertAll(static dto => new ProfileData().Set(dto, raiseEvent: true));
        Entries = round.Entries!.ConvertAll(static dto => new EntryResultData().Set(dto));
        Votes = [];
        Rewards = round.Rewards is { } rewards ? StoreUtilities.ToLineItems(rewards) : null;
        UnpaidUntil = round.TemporalCapEndTime is { } end ? Time.ToLong(end) : 0;
        EventManager.Invoke(AnalyticsEvent.OnVotePresented, Entries);
        return response;
    }

    /// Whether the round contains a pair. An entry without a partner is removed.
    public static bool ValidateVotingData(GetVotingPairsResponse round)
    {
        if (round is not { Entries: { Count: > 0 } entries, Profiles: { Count: > 0 } profiles }) return false;
        if (entries.Count != profiles.Count)
        {
            Log.LogError("Entry/Profile Count Mismatch");
            return false;
        }
        int whole = entries.Count - entries.Count % ContestSize;
        entries.RemoveRange(whole, entries.Count - whole);
        profiles.RemoveRange(whole, profiles.Count - whole);
        if (whole > 0) Log.LogChannel("Valid Voting Pairs received", Log.Channel.Release);
        return whole > 0;
    }

    /// Records the vote on the next pair; null is a draw.
    public void Vote(EntryResultData? winner) => Votes?.Add(winner);

    /// Submits the votes and clears the round. Without a response, the submission is repeated in the background; if the server rejects the votes, they are
    /// dropped.
    public async Task<Response<SubmitVoteResponse>> SubmitVotes()
    {
        var (entries, votes) = (Entries ?? [], Votes ?? []);
        var description = GTITracker.DescribeVotes(entries);
        var response = await Send();
        if (!this.Exists() || !Engine.IsRunning) return response;
        submissionsSinceVoted = 0;
        if (response.IsSuccess)
        {
            Remember(entries);
            PendingReward = response.Data?.Transaction;
            GlobalData.UserData?.Inventory?.ApplyTransaction(PendingReward, raiseEvent: false, saveFlags: true);
            EventManager.Invoke(GameEvent.OnVotesSubmitted, entries);
            ClearEntries();
        }
        else
        {
            ClearEntries();
            if (!RetriedRequests.IsFinalResponse(response))
            {
                unconfirmedRound = (entries, Send);
                _ = this.Ask(ResubmitVotes, static _ => { });
            }
            // The player may have left the voting screen during the request.
            if (CanvasManager.Instance is { } canvas && canvas.IsTopScreen<VoteScreen>())
            {
                canvas.ClearScreenStack();
                canvas.Transition<VotePreScreen>();
            }
            ErrorUtils.HandleError(response.Error, showDefaultError: true);
            // The server may have counted and rewarded the votes, even if its response was lost.
            _ = Engine.Get<UserManager>()?.ReconcileWallet();
        }
        return response;

        Task<Response<SubmitVoteResponse>> Send() => VoteServices.SubmitVotes(entries, votes, description);
    }

    /// Repeats the submission that got no response, if any. Concurrent calls wait for each other, so that the votes are sent once.
    Task<Response<SubmitVoteResponse>> ResubmitVotes() => submissionQueue.Run(async () =>
    {
        if (unconfirmedRound is not var (entries, send)) return Response.Success<SubmitVoteResponse>(null);
        var response = await send();
        if (!this.Exists() || !Engine.IsRunning || !RetriedRequests.IsFinalResponse(response)) return response;
        unconfirmedRound = null;
        // RepeatedVote: the server has the votes already, and only its response was lost.
        if (response.IsSuccess || response.Error?.ErrorCode == VerrowErrors.Voting.RepeatedVote.ErrorCode)
        {
            Remember(entries);
            EventManager.Invoke(GameEvent.OnVotesSubmitted, entries);
        }
        _ = Engine.Get<UserManager>()?.ReconcileWallet();
        return response;
    });

    public void ClearEntries()
    {
        ClearOldImages();
        (Entries, Profiles, Votes) = (null, null, null);
    }

    /// Deletes the saved pictures of the round, which aren't needed again.
    void ClearOldImages() => LocalStorage.DeleteFiles((Entries ?? [])
        .SelectMany(static entry => (string?[])[entry.LargeImage, entry.Thumbnail, entry.LargeVideo]).OfType<string>()
        .Select(static url => Path.GetRelativePath(Folders.Data, PackageCreator.CreateExternalPackage(url, "renders").Local!)));

    /// Reminds those who design a lot and never vote.
    void ShowVotingBanner()
    {
        if (!GameConstants.Configs.VotingBannerEnabled || !IsVotingUnlocked || IsRewardCapHit || ChallengeUtils.EnteredCount < EntriesBeforeBanner
            || submissionsSinceVoted < GameConstants.Configs.ChallengeSubmissionsSinceLastVoted) return;
        submissionsSinceVoted = 0;
        if (banner.Exists() || CanvasManager.Instance is not { PopupCount: 0 } canvas || !canvas.IsTopScreen<ChallengeFeedScreen>()) return;
        banner = VoteBannerPopup.Show();
    }

    // ---- challenges with votes ----

    /// Challenges in voting that the player has entered, but hasn't voted in yet.
    IEnumerable<ChallengeData> Awaited => ChallengeUtils.GetVoting().DistinctBy(static challenge => challenge.Id)
        .Where(challenge => ChallengeUtils.IsSubmitted(challenge) && !VotedEntries.Contains(challenge.Id));

    public int GetEnteredChallengeCount() => Awaited.Count();

    void Remember(List<EntryResultData> judged)
    {
        if (judged is [var first, ..] && !VotedEntries.Contains(first.EventId)) VotedEntries.Add(first.EventId);
        SaveVotedEntries();
    }

    /// Saves the list without challenges that are closed.
    public void SaveVotedEntries()
    {
        VotedEntries.RemoveAll(static id => GlobalData.GameData?.Challenges.GetLocalized((int)id) is not { } challenge || ChallengeUtils.IsClosed(challenge));
        LocalStorage.TrySaveFile(VotedFile, JsonSerializer.Serialize(VotedEntries));
    }

    public void LoadVotedEntries()
    {
        if (!LocalStorage.GetFile(VotedFile, out string text) || text.Length == 0) return;
        try { VotedEntries = JsonSerializer.Deserialize<List<long>>(text) ?? []; }
        catch (JsonException exception) { Log.LogException(exception, "What was judged can't be read"); }
    }
}
