using System.Collections;

namespace Hollyrest;

/// Popup of one team: the player adds tokens, sees what the partner has added, and claims level rewards.
public class CoopTeamProgressPopup : Panel<CoopTeamData>
{
    const float DimmedAlpha = 0.3f;

    static readonly int[] multiplierValues = [1, 5, 10, 25];

    readonly CoopGroup coopHeaderGroup = null!;
    readonly CoopTeamGroup coopTeamGroup = null!;
    readonly List<CoopLevelUpImageLayout> levelImages = [];
    readonly CanvasGroup buttonsCanvasGroup = null!, tokenCount = null!;
    readonly Button addProgressButton = null!, claimButton = null!, multiplierButton = null!;
    readonly Label addProgressButtonLabel = null!, multiplierButtonLabel = null!, multiplierMaxLabel = null!;
    readonly SceneObject multiplierMaxBackground = null!;
    readonly ProceduralImageShadow multiplierButtonShadow = null!;
    readonly RewardTrackLayout rewardTrackLayout = null!;
    readonly FooterWarningLayout footerWarningLayout = null!;
    readonly NUFPulseEffect firstTimeAddPulse = null!;
    readonly TooltipPopup tooltipPopup = null!;
    readonly UITarget addTarget = null!;
    readonly SceneObject completedMark = null!, rewardTrack = null!;

    Coop2RewardTrackAnimation rewardTrackAnimation = null!;
    ToggleSizeAnim toggleSizeAnim = null!;
    int multiplierIndex;
    bool isFirstTimeHintShown, isRefreshPending, isPartnerAnimationPending;

    static CoopManager? Manager => Engine.Get<CoopManager>();

    int Multiplier => multiplierValues[multiplierIndex];

    /// Whether an animation is running or a request is pending. Refreshes wait for that, input doesn't.
    bool IsBusy => IsAnimating || rewardTrackAnimation.IsAnimating || Manager?.CurrentPendingTokens > 0;

    public override void OnCreate()
    {
        (rewardTrackAnimation, toggleSizeAnim) = (Get<Coop2RewardTrackAnimation>()!, Get<ToggleSizeAnim>()!);
        foreach (var change in new[] { GameEvent.OnCoopStateUpdated, GameEvent.OnInventoryChanged })
            this.Listen(change, () => { if (!isRefreshPending) Run(RefreshWhenIdle()); }, whileEnabled: true);
        this.Listen(GameEvent.OnCoopEventEnded, SetDirty, whileEnabled: true);
        this.Listen(UIEvent.OnCoopLevelUpPopupClosed, ShowCurrentState, whileEnabled: true);
    }

    protected override void Take(CoopTeamData team)
    {
        isRefreshPending = isPartnerAnimationPending = isFirstTimeHintShown = false;
        toggleSizeAnim.Set(team.IsCompleted);
        string icon = GlobalData.CoopData?.CurrencyIcon ?? "";
        var track = new RewardTrackLayout.Data(team.RewardTrack)
        {
            GetRequirementFormat = step => string.Format(StringConstants.Coop.Level, step.RewardIndex + 1) + "\n" + icon + " {0}",
            GetShowRewardCount = step => team.RewardTrack.GetRewards(step.RewardIndex)?.FirstOrDefault().IsCurrency() == true,
            FillColor = team.MainColor,
            RewardColors = (team.MainColor, team.MainColor),
            StandardColors = (team.MainColor.WithAlpha(0.5f), team.MainColor.WithAlpha(0.5f)),
        };
        coopHeaderGroup.SetData(GlobalData.CoopData);
        coopTeamGroup.SetData(team);
        rewardTrackLayout.SetData(track);
        rewardTrackAnimation.Set(team, track, rewardTrackLayout.ProgressSteps);
        footerWarningLayout.Clear();
    }

    public override void Refresh()
    {
        if (isRefreshPending) return;
        base.Refresh();
        if (Shown is not { } team || Manager is not { } manager) return;
        coopTeamGroup.Refresh();
        RefreshLevelImages(team);
        rewardTrackLayout.Refresh();
        if (!rewardTrackAnimation.IsAnimating) rewardTrackAnimation.UpdateCounterPosition();
        RefreshMultiplierButton(team.Progress);
        SetState(team, manager);
        bool canAdd = CoopManager.CurrentCoopTokens > 0 && !team.IsClaimable && addProgressButton.Interactable;
        ShowFirstTimeHint(canAdd && GlobalData.CoopData?.HasAnyMyProgress == false);
        if (!isPartnerAnimationPending) Run(PlayPartnerProgressWhenIdle());
    }

    /// Shows the goal at the previous, the current and the next level.
    void RefreshLevelImages(CoopTeamData team)
    {
        for (int i = 0; i < levelImages.Count; i++)
        {
            int offset = levelImages.Count == 1 ? 0 : (int)(2f * i / (levelImages.Count - 1) - 1);
            bool exists = team.Level + offset >= 0 && team.Level + offset < team.ImageIds.Count;
            levelImages[i].SetActive(exists);
            if (!exists) continue;
            levelImages[i].SetData(AssetManager.GetPath(team.ImageIds[team.Level + offset]));
            levelImages[i].SetBlurred(offset != 0);
        }
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        // The purse takes the place of the token count while it is raised for coins that fly in.
        tokenCount.Alpha = StoreManager.IsCurrencyButtonRaised ? 0 : 1;
    }

    // ---- buttons ----

    void SetState(CoopTeamData team, CoopManager manager)
    {
        bool isOpen = team.IsClaimable || CoopManager.CurrentCoopTokens > 0 && !manager.IsCurrentEventEnded;
        claimButton.SetActive(team.IsClaimable);
        addProgressButton.SetActive(!team.IsClaimable);
        addProgressButton.Interactable = multiplierButton.Interactable = isOpen;
        buttonsCanvasGroup.Alpha = isOpen ? 1 : DimmedAlpha;
        buttonsCanvasGroup.SetActive(!team.IsCompleted);
        (completedMark.ActiveSelf, rewardTrack.ActiveSelf) = (team.IsCompleted, !team.IsCompleted);
        if (toggleSizeAnim.IsOpen != team.IsCompleted) toggleSizeAnim.Play(team.IsCompleted);
    }

    /// Index of the largest multiplier that the player's tokens and the team's missing progress allow.
    int GetMaxMultiplierIndex(int progress)
    {
        int most = Math.Min(Manager?.CurrentAvailableTokens ?? 0, (Shown?.RewardTrack.MaxRequiredValue ?? 0) - progress);
        return Math.Max(0, Array.FindLastIndex(multiplierValues, value => value <= most));
    }

    void RefreshMultiplierButton(int progress)
    {
        int most = GetMaxMultiplierIndex(progress);
        multiplierIndex = Math.Min(multiplierIndex, most);
        addProgressButtonLabel.Text = SafeSet.Format(StringConstants.Coop.AddProgressValue,
            "currency", GlobalData.CoopData?.CurrencyIcon ?? "", "value", $"{Multiplier}") ?? "";
        multiplierButtonLabel.Text = string.Format(StringConstants.Coop.Multiplier, Multiplier);
        bool isMost = multiplierIndex == most;
        multiplierMaxLabel.Text = StringConstants.Coop.Max;
        multiplierMaxLabel.SetActive(isMost);
        multiplierMaxBackground.ActiveSelf = isMost;
        multiplierButtonShadow.EffectColor = (isMost ? GameConstants.Colors.HardYellowShadow : GameConstants.Colors.HardBlueShadow).WithAlpha(0.3f);
    }

    public void OnMultiplierPressed()
    {
        if (Manager is not { IsCurrentEventEnded: false }) return;
        int shown = rewardTrackAnimation.CurrentMyProgress;
        multiplierIndex = multiplierIndex + 1 <= GetMaxMultiplierIndex(shown) ? multiplierIndex + 1 : 0;
        // Only the button is refreshed, as tokens of an earlier press may still be flying.
        RefreshMultiplierButton(shown);
    }

    public async void OnAddPressed()
    {
        if (Shown is not { } current || Manager is not { IsCurrentEventEnded: false } manager) return;
        int amount = Multiplier, shown = rewardTrackAnimation.CurrentMyProgress;
        if (!manager.HasTokensAvailable)
        {
            footerWarningLayout.SetData(string.Format(StringConstants.Coop.NotEnoughCurrencies, GlobalData.CoopData?.CMSData?.CurrencyNamePlural));
            return;
        }
        if (manager.CurrentAvailableTokens < amount || current.RewardTrack.MaxRequiredValue < shown + amount) return;
        ShowFirstTimeHint(false);
        _ = rewardTrackAnimation.PlayYourProgress(amount);
        EventManager.Invoke(AudioEvent.OnCollectCoopSingle);
        var adding = manager.AddProgressToTeam(current, amount);
        RefreshMultiplierButton(shown + amount);
        await adding;
    }

    public async void OnClaimPressed()
    {
        if (Shown is not { } current || Manager is not { } manager) return;
        await Busy.While(claimButton, manager.ClaimTeamReward(current));
        if (this.Exists() && Shown == current) ShowCurrentState();
    }

    public void OnTrackPressed()
    {
        if (Shown is { } team) CoopManager.OpenTeamProgressRewardPopup(team);
    }

    void ShowCurrentState()
    {
        rewardTrackAnimation.Stop();
        rewardTrackLayout.Refresh();
        rewardTrackAnimation.UpdateCounterPosition();
        SetDirty();
    }

    /// Explains the add button to a player who hasn't added a token at this event yet.
    void ShowFirstTimeHint(bool show)
    {
        firstTimeAddPulse.SetActive(show);
        if (show == isFirstTimeHintShown) return;
        isFirstTimeHintShown = show;
        if (!show)
        {
            tooltipPopup.ForceClose();
            return;
        }
        tooltipPopup.Object.ActiveSelf = true;
        tooltipPopup.SetData(new TooltipData
        {
            Text = string.Format(StringConstants.Coop.AddProgressTooltip, GlobalData.CoopData?.CurrencyIcon),
            UiTarget = addTarget,
            // Opens below the button, so that it doesn't cover the next reward above it.
            Flip = -1,
        });
    }

    // ---- after all animations have ended ----

    IEnumerator RefreshWhenIdle()
    {
        isRefreshPending = true;
        while (IsBusy) yield return null;
        isRefreshPending = false;
        SetDirty();
    }

    /// Animates the tokens that the partner has added since the player's last look.
    IEnumerator PlayPartnerProgressWhenIdle()
    {
        isPartnerAnimationPending = true;
        while (IsBusy) yield return null;
        isPartnerAnimationPending = false;
        if (Shown is not { HasPendingPartnerPopupTokens: true, PartnerUser: { } partner } team) yield break;
        _ = rewardTrackAnimation.PlayPartnerProgress(partner.Progress);
        team.SaveLastProgressFeed();
        team.SaveLastProgressPopup();
    }

    public override void Clear()
    {
        base.Clear();
        StopRoutines();
        isRefreshPending = isPartnerAnimationPending = false;
        ShowFirstTimeHint(false);
        rewardTrackAnimation.Stop();
        coopTeamGroup.Clear();
        rewardTrackLayout.Clear();
        coopHeaderGroup.Clear();
        foreach (var image in levelImages) image.Clear();
    }
}
