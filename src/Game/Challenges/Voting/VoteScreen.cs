using System.Diagnostics;
using System.Globalization;
using System.Numerics;
using Verrow.Common.Vote;

namespace Hollyrest;

/// Voting screen: the player chooses between two gardens, sees their owners and scores, and gets the next pair.
public partial class VoteScreen : Panel
{
    const int EqualPlace = 2, NoPlace = -1;
    const float Gap = 12;

    readonly Label title = null!;
    readonly Dots dots = null!;
    readonly Button equalButton = null!;
    readonly VoteScreenAnimation voteScreenAnimation = null!;
    readonly VoteLayout upper = null!, lower = null!;

    /// Placeholders for the gardens while they load.
    readonly Box upperGround = null!, lowerGround = null!;

    /// Invisible loaders that preload the pictures of the next pair.
    readonly ImageLoader nextUpper = null!, nextLower = null!;

    readonly Stopwatch loadTimer = new();

    int lastPlace = NoPlace, votesOnSamePlace;

    /// Number of rewarded rounds in the current period, according to the last response.
    int roundsInPeriod;

    Task<SubmitVoteResponse?>? submission;

    /// The submission whose result is being awaited. Prevents a second popup if the player leaves the screen and comes back.
    Task? awaited;

    /// True between a vote and the next pair. The player can't vote then, and the close button and the back key do nothing, so that nobody leaves by accident.
    bool isBackDisabled;

    /// Whether both gardens are visible, or are fading in.
    bool isPairShown;

    /// Whether the player has left the screen between a vote and the next pair, for example to visit a profile. That stops the animations which lead to the
    /// next pair.
    bool isInterrupted;

    /// Whether both gardens are fully visible, so that the player can vote.
    public bool CanVote => equalButton.Interactable;

    static VoteManager? Manager => Engine.Get<VoteManager>();

    public override void OnCreate()
    {
        (nextUpper.Format, nextLower.Format) = (ImageLoader.AssetFormat.Render, ImageLoader.AssetFormat.Render);
        lower.Index = 1;
        upper.OnChosen = entry => Vote(entry, 0);
        lower.OnChosen = entry => Vote(entry, 1);
        this.Listen(GameEvent.OnVotesSubmitted, () =>
        {
            if (!Object.IsActive || submission is null) EventManager.Invoke(GameEvent.SyncWithInventory);
        });
    }

    public override void Refresh()
    {
        base.Refresh();
        Arrange();
        if (isBackDisabled) return;
        // A finished round stays in the manager until its submission has got a response.
        if (Manager is not { Entries: { } entries, Profiles: { } profiles, Votes.Count: var pair } || 2 * pair >= entries.Count)
        {
            title.Text = StringConstants.Searching;
            Manager?.UpdatePairs();
            SetDirty();
            return;
        }
        int first = 2 * pair;
        if (upper.Data is VoteLayout.LayoutData shown && shown.Entry == entries[first]) return;
        title.Text = GlobalData.GameData?.Challenges.GetLocalized(entries[first].EventId)?.Name ?? "";
        (dots.Count, dots.Current) = (entries.Count / 2, pair);
        SetEnabled(false);
        loadTimer.Restart();
        upper.SetData(new VoteLayout.LayoutData(entries[first], profiles[first]));
        lower.SetData(new VoteLayout.LayoutData(entries[first + 1], profiles[first + 1]));
        nextUpper.SetData(entries.Get(first + 2)?.LargeImage);
        nextLower.SetData(entries.Get(first + 3)?.LargeImage);
        voteScreenAnimation.SignalLoading();
    }

    /// Above each other, or side by side where the window is wide.
    void Arrange()
    {
        bool isWide = Rectangle.Width > Rectangle.Height;
        var gap = isWide ? new Vector2(Gap, 0) : new Vector2(0, Gap);
        foreach (var half in (Rectangle[])[upperGround.Rectangle, upper.Rectangle])
            Place(half, isWide ? Vector2.Zero : new(0, 0.5f), isWide ? new(0.5f, 1) : Vector2.One, new(-0.5f, 0.5f));
        foreach (var half in (Rectangle[])[lowerGround.Rectangle, lower.Rectangle])
            Place(half, isWide ? new(0.5f, 0) : Vector2.Zero, isWide ? Vector2.One : new(1, 0.5f), new(0.5f, -0.5f));

        void Place(Rectangle half, Vector2 from, Vector2 to, Vector2 away) =>
            (half.AnchorMin, half.AnchorMax, half.SizeDelta, half.AnchoredPosition) = (from, to, -gap, gap * away);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (isInterrupted)
        {
            // The player is back, and the pair that was voted on last is still showing.
            Resume();
            return;
        }
        if (isBackDisabled || isPairShown || !upper.IsReady || !lower.IsReady) return;
        isPairShown = true;
        voteScreenAnimation.AnimateLayoutsIn(() => SetEnabled(true));
        // The loading time is measured once per pair, not again when the player comes back to it.
        if (!loadTimer.IsRunning || upper.Data is not VoteLayout.LayoutData { Entry: var entry }) return;
        loadTimer.Stop();
        EventManager.Invoke(AnalyticsEvent.OnVotingPairLoadingComplete, (loadTimer, entry));
    }

    public override void OnDisable()
    {
        base.OnDisable();
        isInterrupted = isBackDisabled;
        DebugMenu.Remove($"{Tools} >");
        // The gardens fade in again when the screen reopens.
        SetEnabled(false);
        upper.Animation.SetInitialState();
        lower.Animation.SetInitialState();
    }

    void Resume()
    {
        isInterrupted = false;
        if (submission is { } sent) ShowResult(sent);
        else
        {
            isBackDisabled = false;
            SetDirty();
        }
    }

    void SetEnabled(bool enabled)
    {
        upper.ToggleEntryButton(enabled);
        lower.ToggleEntryButton(enabled);
        equalButton.Interactable = enabled;
        isPairShown &= enabled;
    }

    public void OnEqualButtonPressed() => Vote(null, EqualPlace);

    public void Vote(EntryResultData? winner, int place)
    {
        if (isBackDisabled || Manager is not { Entries: { } entries, Votes: { } votes } manager) return;
        isBackDisabled = true;
        SetEnabled(false);
        votesOnSamePlace = place == lastPlace ? votesOnSamePlace + 1 : 1;
        lastPlace = place;
        TrackVote(winner, entries, votes.Count);
        manager.Vote(winner);
        EventManager.Invoke(NUFEvent.VoteCasted);
        EventManager.Invoke(AudioEvent.OnConfirm);
        if (2 * votes.Count >= entries.Count)
        {
            EventManager.Invoke(NUFEvent.VotingRoundFinished);
            EventManager.Invoke(GameEvent.OnVotingRoundFinished);
            submission = Submit(manager);
        }
        voteScreenAnimation.DisplayUsersAndScoresAndWait(ContinueAfterVote);
    }

    void TrackVote(EntryResultData? winner, List<EntryResultData> entries, int pair)
    {
        var (first, second) = (entries[2 * pair], entries[2 * pair + 1]);
        var loser = winner is null ? null : winner == first ? second : first;
        EventManager.Invoke(2 * pair + 2 < entries.Count ? AnalyticsEvent.OnCastVote : AnalyticsEvent.OnVotingEnded, new VoteAnalyticsData
        {
            ChallengeId = first.EventId.ToString(CultureInfo.InvariantCulture),
            TopUser = first.UserId, BottomUser = second.UserId, WinnerUserId = winner?.UserId ?? 0, LoserUserId = loser?.UserId ?? 0, VotingStep = pair,
            IsLimitVotesRewardReached = IsLimitReached, IsSpammer = IsSpamming, IsEquals = winner is null,
            WinnerNewScore = winner?.Score ?? 0, LoserNewScore = loser?.Score ?? 0,
        });
    }

    public void OnSkipPressed() => voteScreenAnimation.Skip();

    static async Task<SubmitVoteResponse?> Submit(VoteManager manager)
    {
        try { return (await manager.SubmitVotes()).Data; }
        catch (Exception exception)
        {
            Log.LogException(exception);
            return null;
        }
    }

    void ContinueAfterVote()
    {
        if (submission is { } sent) ShowResult(sent);
        else CheckForVotingMattersPopup();
        voteScreenAnimation.AnimateLayoutsOut(() => { if (submission is null) ShowNextPair(); });
    }

    /// Waits until popups are closed, such as the warning about careless votes.
    async void ShowNextPair()
    {
        await Wait.While(static () => CanvasManager.Instance is { PopupCount: > 0 });
        if (!this.Exists() || !Object.IsActive || !isBackDisabled) return;
        isBackDisabled = false;
        Refresh();
    }

    async void ShowResult(Task<SubmitVoteResponse?> sent)
    {
        voteScreenAnimation.SignalLoading();
        if (sent == awaited) return;
        awaited = sent;
        var response = await sent;
        awaited = null;
        if (!this.Exists() || !Object.IsActive) return;
        voteScreenAnimation.SignalLoaded();
        if (response is null)
        {
            (submission, isBackDisabled) = (null, false);
            // The last pair has already been voted on.
            upper.Clear();
            lower.Clear();
            SetDirty();
            return;
        }
        roundsInPeriod = response.CapVotingRounds;
        if (IsLimitReached) CanvasManager.Instance?.QueuePopup<VotingEndedPopup>(response);
        else CanvasManager.Instance?.QueuePopup<VotingPopup>(response);
        EventManager.Invoke(UIEvent.OnVotingPopupShown);
    }

    bool IsLimitReached => roundsInPeriod >= GameConstants.Configs.MaxRoundsPerPeriod;

    /// Whether the player keeps choosing the same place, probably without looking.
    bool IsSpamming => votesOnSamePlace >= GameConstants.Configs.MaxVotesOnSamePlace;

    void CheckForVotingMattersPopup()
    {
        if (!IsSpamming) return;
        lastPlace = NoPlace;
        CanvasManager.Instance?.Message(StringConstants.Voting.VotingMattersPopupTitle,
            StringConstants.Voting.VotingMattersPopupBody, StringConstants.Continue);
        if (AnalyticsUtils.GetUIAnalyticsData(Object) is not { } screen) return;
        var told = screen with { };
        told.SetScreen("spam_vote_opinion_matters");
        EventManager.Invoke(AnalyticsEvent.TrackUI, told);
    }

    public override void OnClosePressed()
    {
        if (isBackDisabled) return;
        CanvasManager.Instance?.ClearScreenStack();
        CanvasManager.Instance?.Transition<VotePreScreen>();
    }

    public override bool OnBackPressed()
    {
        OnClosePressed();
        return true;
    }

    public override void Clear()
    {
        base.Clear();
        foreach (var layout in (Layout[])[upper, lower, nextUpper, nextLower]) layout.Clear();
        (submission, isBackDisabled, isInterrupted) = (null, false, false);
    }
}
