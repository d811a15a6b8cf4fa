using Tollmere.Transactions;

namespace Hollyrest;

/// Screen before a round of voting, with the challenge and the rewards.
public class VotePreScreen : Panel
{
    /// Id of the image that is shown once the day's rewards have been earned.
    const int RewardLimitImageId = GameConstants.Images.CoinsNoPaddingId;

    readonly ImageLoader image = null!, capImage = null!;
    readonly ImageLoadingAnimation loadingAnimation = null!;
    readonly ChallengeTypeTag typeTag = null!;
    readonly Label title = null!, climateLabel = null!, rewardLabel = null!, enteredLabel = null!;
    readonly IconElement climateIcon = null!;
    readonly SceneObject enteredTag = null!, capReward = null!, searching = null!;

    /// Background of the challenge's texts. Its colour shows whether the player has entered the challenge.
    readonly Box ground = null!;

    /// Fade in the challenge once a round has loaded, and the note that the day's rewards have been earned.
    readonly ToggleAlpha challengeToggle = null!, capToggle = null!;

    readonly Badge badge = null!;
    readonly Rectangle footerSpacer = null!;
    readonly Button card = null!;

    public override void OnCreate()
    {
        loadingAnimation.Follow(image);
        // The event is also raised when the player returns to this screen.
        this.Listen(EngineEvent.OnScreenChanged, shown =>
        {
            if (ReferenceEquals(shown, Object)) EventManager.Invoke(NUFEvent.VotingOpened);
        });
    }

    public override void Refresh()
    {
        base.Refresh();
        footerSpacer.Height = ScreenFrame.FooterHeight;
        var manager = Engine.Get<VoteManager>();
        var next = manager?.Next;
        card.Interactable = next is not null;
        searching.ActiveSelf = next is null;
        if (manager is null || next is null)
        {
            manager?.UpdatePairs();
            SetDirty();
            return;
        }
        var challenge = GlobalData.GameData?.Challenges.GetLocalized(next.EventId);
        typeTag.SetActive(challenge is not null);
        if (challenge is not null)
        {
            typeTag.SetData(challenge);
            title.Text = challenge.Name;
            image.SetData(challenge.Image);
            climateLabel.Text = ClimateUtils.ClimateInLocationString(challenge, colorCoded: true).Label;
            climateIcon.SetData(ClimateUtils.LoadClimateSprite(challenge));
        }
        SetEnteredTag(manager, next.EventId);
        SetReward(manager);
        if (!challengeToggle.IsOpen) challengeToggle.Play(true);
    }

    /// The time without rewards may end while the screen is open.
    public override void OnUpdate()
    {
        base.OnUpdate();
        if (capReward.ActiveSelf && Engine.Get<VoteManager>() is { IsRewardCapHit: false }) SetDirty();
    }

    void SetReward(VoteManager manager)
    {
        capReward.ActiveSelf = manager.IsRewardCapHit;
        if (capToggle.IsOpen != manager.IsRewardCapHit) capToggle.Play(manager.IsRewardCapHit);
        rewardLabel.SetActive(!manager.IsRewardCapHit);
        if (manager.IsRewardCapHit) capImage.SetData(AssetManager.GetPath(RewardLimitImageId));
        else rewardLabel.Text = $"{StringConstants.Voting.NextVotingRewards} {TextFormat.ToCurrencyLabelBold(GetVotingReward(manager))}";
    }

    /// Shows whether the player has entered this challenge, and in how many entered challenges votes are missing. The badge has no number for a single one.
    void SetEnteredTag(VoteManager manager, int challenge)
    {
        enteredTag.ActiveSelf = GameConstants.Configs.ShowSubmittedChallengesBadge && ChallengeUtils.IsSubmitted(challenge);
        ground.Color = Styles.Get<Color>(enteredTag.ActiveSelf ? "meadow" : "white");
        int count = manager.GetEnteredChallengeCount();
        enteredLabel.Text = StringConstants.Voting.YouEnteredThisChallenge + (count > 1 ? " " + string.Format(StringConstants.Voting.AndMore, count - 1) : ".");
        badge.Set(count > 1 ? $"{count}" : "", hideAtEmpty: false);
        badge.SetActive(GameConstants.Configs.ShowSubmittedChallengesBadge && count > 0);
    }

    static LineItem GetVotingReward(VoteManager manager) => manager.Rewards is [var reward, ..] ? reward : GetRewardFallbackFromConfig();

    static LineItem GetRewardFallbackFromConfig() =>
        LineItemUtils.ToLineItemList(JSONUtils.ProcessToDict<object>(GameConstants.Configs.VotingRewards)).FirstOrDefault();

    public void OnStartVotingPressed()
    {
        CanvasManager.Instance?.ClearScreenStack();
        CanvasManager.Instance?.Transition<VoteScreen>();
    }

    public override void Clear()
    {
        base.Clear();
        image.Clear();
        capImage.Clear();
        // Details of the last round must not show while the next one is being fetched.
        climateIcon.Clear();
        climateLabel.Text = rewardLabel.Text = "";
        foreach (var old in (SceneObject[])[typeTag.Object, enteredTag, badge.Object, capReward]) old.ActiveSelf = false;
        challengeToggle.Set(false);
        capToggle.Set(false);
    }
}
