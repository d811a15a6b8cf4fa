using Verrow.Common.Vote;

namespace Hollyrest;

/// Two gardens and one tap, then whose they were, and the next two.
public class VoteScreen : Panel
{
    const float SecondsOfOwners = 2, SecondsUntilTap = 0.2f;
    const int EqualPlace = 2, Nowhere = -1;

    readonly Label title = null!;
    readonly Dots dots = null!;
    readonly Button equalButton = null!, skipButton = null!;
    readonly VoteLayout upper = null!, lower = null!;

    /// They load the next pair meanwhile.
    readonly ImageLoader nextUpper = null!, nextLower = null!;

    int lastPlace = Nowhere, votesOnSamePlace;
    Sequence? owners;
    Task<SubmitVoteResponse?>? submission;

    /// Between a vote and the next pair nobody leaves by accident.
    bool isBackDisabled;

    /// Both gardens are there.
    public bool CanVote => equalButton.Interactable;

    static VoteManager? Manager => Engine.Get<VoteManager>();

    public override void OnCreate()
    {
        (nextUpper.Format, nextLower.Format) = (ImageLoader.AssetFormat.Render, ImageLoader.AssetFormat.Render);
        upper.Chosen = entry => Vote(entry, 0);
        lower.Chosen = entry => Vote(entry, 1);
        skipButton.Pressed = () => owners?.Complete();
        this.Listen(GameEvent.OnVotesSubmitted, () =>
        {
            if (!Object.IsActive) EventManager.Invoke(GameEvent.SyncWithInventory);
        });
    }

    public override void Refresh()
    {
        base.Refresh();
        if (submission is not null) return;
        equalButton.Interactable = false;
        skipButton.Object.ActiveSelf = false;
        if (Manager is not { Entries: { } entries, Profiles: { } profiles, Votes.Count: var pair })
        {
            title.Text = StringConstants.Searching;
            Manager?.UpdatePairs();
            SetDirty();
            return;
        }
        int first = 2 * pair;
        if (first >= entries.Count) return;
        title.Text = GlobalData.GameData?.Challenges.GetLocalized(entries[first].EventId)?.Name ?? "";
        (dots.Count, dots.Current) = (entries.Count / 2, pair);
        upper.SetData(new VoteLayout.LayoutData(entries[first], profiles[first]));
        lower.SetData(new VoteLayout.LayoutData(entries[first + 1], profiles[first + 1]));
        nextUpper.SetData(entries.Get(first + 2)?.LargeImage);
        nextLower.SetData(entries.Get(first + 3)?.LargeImage);
        isBackDisabled = false;
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (isBackDisabled || CanVote || !upper.IsReady || !lower.IsReady) return;
        SetEnabled(true);
    }

    void SetEnabled(bool enabled)
    {
        upper.SetEnabled(enabled);
        lower.SetEnabled(enabled);
        equalButton.Interactable = enabled;
    }

    public void OnEqualButtonPressed() => Vote(null, EqualPlace);

    public void Vote(EntryResultData? winner, int place)
    {
        if (isBackDisabled || Manager is not { Entries: { } entries, Votes: { } votes } manager) return;
        isBackDisabled = true;
        SetEnabled(false);
        votesOnSamePlace = place == lastPlace ? votesOnSamePlace + 1 : 1;
        lastPlace = place;
        manager.Vote(winner);
        EventManager.Invoke(NUFEvent.VoteCasted);
        EventManager.Invoke(AudioEvent.OnConfirm);
        if (2 * votes.Count >= entries.Count)
        {
            EventManager.Invoke(NUFEvent.VotingRoundFinished);
            EventManager.Invoke(GameEvent.OnVotingRoundFinished);
            submission = Submit(manager);
        }
        upper.ShowOwner();
        lower.ShowOwner();
        owners = Tweens.After(SecondsOfOwners, GoOn).With(this);
        Tweens.After(SecondsUntilTap, () => skipButton.Object.ActiveSelf = true).With(this);
    }

    static async Task<SubmitVoteResponse?> Submit(VoteManager manager)
    {
        try { return (await manager.SubmitVotes()).Data; }
        catch (Exception exception)
        {
            Log.LogException(exception);
            return null;
        }
    }

    async void GoOn()
    {
        if (submission is null)
        {
            CheckForVotingMattersPopup();
            Refresh();
            return;
        }
        var response = await submission;
        submission = null;
        if (!this.Exists() || !Object.IsActive || response is null) return;
        Engine.Get<CanvasManager>()?.QueuePopup(response.CapVotingRounds < GameConstants.Configs.MaxRoundsPerPeriod ? "VotingPopup" : "VotingEndedPopup", response);
        EventManager.Invoke(UIEvent.OnVotingPopupShown);
    }

    /// Who always taps the same place isn't looking.
    void CheckForVotingMattersPopup()
    {
        if (votesOnSamePlace < GameConstants.Configs.MaxVotesOnSamePlace) return;
        lastPlace = Nowhere;
        Engine.Get<CanvasManager>()?.Message(StringConstants.Voting.VotingMattersPopupTitle, StringConstants.Voting.VotingMattersPopupBody, StringConstants.Continue);
    }

    public override void OnClosePressed()
    {
        if (isBackDisabled) return;
        Engine.Get<CanvasManager>()?.ClearScreenStack();
        Engine.Get<CanvasManager>()?.Transition("VotePreScreen");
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
        (submission, isBackDisabled) = (null, false);
    }
}
