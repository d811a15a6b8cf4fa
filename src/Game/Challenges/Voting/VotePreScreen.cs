using Tollmere.Transactions;

namespace Hollyrest;

/// Before a round: which challenge there is to judge, and what that pays.
public class VotePreScreen : Panel
{
    /// What a round pays once it pays nothing more: coins that the player has already.
    const int EarnedAll = GameConstants.Images.CoinsNoPaddingId;

    readonly ImageLoader image = null!, capImage = null!;
    readonly ImageLoadingAnimation loadingAnimation = null!;
    readonly ChallengeTypeTag typeTag = null!;
    readonly Label title = null!, climateLabel = null!, rewardLabel = null!, enteredLabel = null!;
    readonly IconElement climateIcon = null!;
    readonly SceneObject enteredTag = null!, capReward = null!, searching = null!;

    /// Under what is said of the challenge: another one where the player takes part himself.
    readonly Box ground = null!;

    /// The challenge comes into sight once there is one, and so do the words about a day that pays nothing more.
    readonly ToggleAlpha challengeToggle = null!, capToggle = null!;

    readonly Badge badge = null!;
    readonly Rectangle overFooter = null!;
    readonly Button card = null!;

    public override void OnCreate()
    {
        loadingAnimation.Follow(image);
        // Also for whoever comes back to it.
        this.Listen(EngineEvent.OnScreenChanged, shown =>
        {
            if (ReferenceEquals(shown, Object)) EventManager.Invoke(NUFEvent.VotingOpened);
        });
    }

    public override void Refresh()
    {
        base.Refresh();
        overFooter.Height = ScreenFrame.FooterHeight;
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

    /// A new day pays again, and whoever has earned all of one may still be here then.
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
        if (manager.IsRewardCapHit) capImage.SetData(AssetManager.GetPath(EarnedAll));
        else rewardLabel.Text = $"{StringConstants.Voting.NextVotingRewards} {TextFormat.ToCurrencyLabelBold(GetVotingReward(manager))}";
    }

    /// Of the player's challenges: whether this is one, and how many there are in which he hasn't judged anybody yet. One alone needs no number.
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
        // While the next round is looked for, nothing speaks of the last one.
        climateIcon.Clear();
        climateLabel.Text = rewardLabel.Text = "";
        foreach (var old in (SceneObject[])[typeTag.Object, enteredTag, badge.Object, capReward]) old.ActiveSelf = false;
        challengeToggle.Set(false);
        capToggle.Set(false);
    }
}
