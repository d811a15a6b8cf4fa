using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Header button that opens the season passes. It shows how many rewards can be claimed, and the progress to the next step.
public class SeasonPassButton : Layout
{
    readonly LayoutPressHandler layoutPressHandler = null!;
    readonly SceneObject progressPill = null!, goldPill = null!, goldOutline = null!, content = null!;
    readonly Label progressPillLabel = null!, goldPillLabel = null!;
    readonly Badge badge = null!;
    readonly SeasonPassButtonClaimSheenAnimation claimSheenAnimation = null!;

    static SeasonPassManager? Passes => Engine.Get<SeasonPassManager>();

    public override void OnCreate()
    {
        layoutPressHandler.OnPressed = OnButtonPressed;
        GameEvent[] changes =
            [GameEvent.OnSeasonPassUpdated, GameEvent.OnSeasonPassPurchased, GameEvent.OnPlayerLevelUp, GameEvent.OnGameConfigChanged];
        foreach (var change in changes) this.Listen(change, Refresh);
    }

    public override void OnEnable() => Refresh();

    public override void Refresh()
    {
        base.Refresh();
        content.ActiveSelf = Passes is { IsVisible: true };
        if (!content.ActiveSelf) return;
        var passes = Passes!.AllSeasonPassDatas;
        badge.SetColor(Colors.NotificationRed);
        badge.Set(passes.Where(static pass => !pass.IsLocked).Sum(static pass => pass.GetClaimableCount()), hideAtZero: true);
        badge.SetActive(badge.Count > 0);
        goldOutline.ActiveSelf = passes.Any(static pass => pass.IsPaid);
        bool canClaim = badge.Count > 0;
        string? gold = Passes.IsLocked ? Icons.padlock
            : canClaim ? StringConstants.Claim
            : passes.All(static pass => pass.Progress == 0) ? StringConstants.New.ToUpper(TextFormat.GetCurrentCulture())
            : null;
        (goldPill.ActiveSelf, progressPill.ActiveSelf) = (gold is not null, gold is null);
        claimSheenAnimation.Enabled = canClaim && !Passes.IsLocked;
        goldPillLabel.Text = gold ?? "";
        var next = passes.Where(static pass => pass is { IsCompleted: false, IsLocked: false }).MinBy(static pass => pass.RemainingProgress);
        progressPillLabel.Text = next is null ? StringConstants.Done : $"{next.Progress}/{next.Goal}";
    }

    void OnButtonPressed()
    {
        if (Passes is not { } passes) return;
        if (passes.IsLocked)
        {
            EventManager.Invoke(UIEvent.FooterWarningMessage, StringConstants.SeasonPass.UnlockFooterMessage);
            return;
        }
        var open = passes.AllSeasonPassDatas.Where(static pass => !pass.IsLocked).ToList();
        var claimable = open.FindAll(static pass => pass.IsClaimable);
        if ((open.Count == 1 ? open : claimable) is [var only]) CanvasManager.Instance?.QueuePopup<SeasonPassPopup>(only);
        else CanvasManager.Instance?.QueuePopup<SeasonPassSelectionPopup>(open);
    }
}
