using System.Text.Json;
using Kinloft.Common;
using Tollmere.Transactions;
using Verrow.Common.Infrastructure;
using Verrow.Common.Vote;

namespace Hollyrest;

/// The player as a judge: a round of pairs at a time, what was chosen in each, and what the round paid.
public class VoteManager : Component
{
    const int ContestSize = 2, LastLevelWithout = 3, EntriesBeforeBanner = 9;
    const double SecondsBetweenAttempts = 1.5;
    const string VotedFile = SaveKeys.Paths.VotedChalleneges, RewardsFile = "voting/Rewards";

    bool pending;
    int submissionsSinceVoted;
    VoteBannerPopup? banner;

    /// The round whose votes got no answer yet. Until the server has them, it would hand out the same gardens again.
    (List<EntryResultData> Entries, Func<Task<Response<SubmitVoteResponse>>> Send)? unheard;

    readonly Turns deliveries = new();

    /// Pair k is entries 2k and 2k + 1; null when there is no round.
    public List<EntryResultData>? Entries { get; private set; }

    /// The upper garden of the pair that waits for the player's vote; null when none does.
    public EntryResultData? Next => Entries?.Get(ContestSize * (Votes?.Count ?? 0));

    /// Whose each entry is.
    public List<ProfileData>? Profiles { get; private set; }

    /// The better one of each pair so far, null where both are equal.
    public List<EntryResultData?>? Votes { get; private set; }

    /// What the last round paid.
    public InventoryTransactionResponse? PendingReward { get; private set; }

    /// What this one will.
    public List<LineItem>? Rewards { get; private set; }
    public bool IsRewardCapHit => Time.Now < UnpaidUntil;

    /// The banner knows it before the first round after a new start.
    static long UnpaidUntil
    {
        get => LocalStorage.GetFlag(RewardsFile, nameof(UnpaidUntil), 0L);
        set => LocalStorage.SaveFlag(RewardsFile, nameof(UnpaidUntil), value);
    }

    /// The challenges that the player has judged.
    public List<long> VotedEntries { get; private set; } = [];

    public static bool IsVotingUnlocked => GlobalData.Level > LastLevelWithout;

    public override void OnCreate()
    {
        LoadVotedEntries();
        this.Listen(DesignEvent.OnChallengeCompleted, () => submissionsSinceVoted++);
        this.Listen(UIEvent.OnScreenTransitionComplete, ShowVotingBanner);
    }

    // ---- a round ----

    /// For screens that wait for a round: they may ask in every frame.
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
        var delivery = await DeliverVotes();
        if (!Questions.IsAnswer(delivery)) return delivery.Cast<GetVotingPairsResponse>();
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

    /// An entry without a partner is left out.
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

    /// On the next pair; null when both are equal.
    public void Vote(EntryResultData? winner) => Votes?.Add(winner);

    /// Sends the round in, and forgets it. Votes without an answer are sent again behind the player's back; after a refusal there is another round.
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
            if (!Questions.IsAnswer(response))
            {
                unheard = (entries, Send);
                _ = this.Ask(DeliverVotes, static _ => { });
            }
            // Whoever has gone on meanwhile isn't called back.
            if (CanvasManager.Instance is { } canvas && canvas.IsTopScreen<VoteScreen>())
            {
                canvas.ClearScreenStack();
                canvas.Transition<VotePreScreen>();
            }
            ErrorUtils.HandleError(response.Error, showDefaultError: true);
            // It may have been counted and paid all the same.
            _ = Engine.Get<UserManager>()?.CatchUp();
        }
        return response;

        Task<Response<SubmitVoteResponse>> Send() => VoteServices.SubmitVotes(entries, votes, description);
    }

    /// Once, whoever asks for it. What they have earned is found in the purse.
    Task<Response<SubmitVoteResponse>> DeliverVotes() => deliveries.Take(async () =>
    {
        if (unheard is not var (entries, send)) return Response.Success<SubmitVoteResponse>(null);
        var response = await send();
        if (!this.Exists() || !Engine.IsRunning || !Questions.IsAnswer(response)) return response;
        unheard = null;
        // Only the answer may have been lost.
        if (response.IsSuccess || response.Error?.ErrorCode == VerrowErrors.Voting.RepeatedVote.ErrorCode)
        {
            Remember(entries);
            EventManager.Invoke(GameEvent.OnVotesSubmitted, entries);
        }
        _ = Engine.Get<UserManager>()?.CatchUp();
        return response;
    });

    public void ClearEntries()
    {
        ClearOldImages();
        (Entries, Profiles, Votes) = (null, null, null);
    }

    /// Nobody looks at a judged garden again.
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

    // ---- what has been judged ----

    /// Challenges in which the player took part and has judged nobody yet.
    IEnumerable<ChallengeData> Awaited => ChallengeUtils.GetVoting().DistinctBy(static challenge => challenge.Id)
        .Where(challenge => ChallengeUtils.IsSubmitted(challenge) && !VotedEntries.Contains(challenge.Id));

    public int GetEnteredChallengeCount() => Awaited.Count();

    void Remember(List<EntryResultData> judged)
    {
        if (judged is [var first, ..] && !VotedEntries.Contains(first.EventId)) VotedEntries.Add(first.EventId);
        SaveVotedEntries();
    }

    /// Those that are over are dropped.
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
