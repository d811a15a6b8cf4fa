namespace Hollyrest;

/// Tooltip at the entrance to the co-op event that shows what partners have contributed since the player's last visit. It closes after some seconds, or with a
/// tap.
public class CoopPartnerProgressTooltipPopup : TooltipPopup
{
    readonly UITarget? target;
    readonly SceneObject container = null!;
    readonly CoopTooltipUserLayout userLayoutTemplate = null!;

    List<CoopTooltipUserLayout> layouts = [];

    /// Seconds until the tooltip closes by itself.
    public float TimeToHide { get; set; } = 5;

    float left;

    /// Takes the list of teams, again after each contribution. Contributions are added up while the tooltip is open.
    public override void SetData(object? data)
    {
        List<CoopTeamData>? teams = null;
        if (!CheckData(data, ref teams)) return;
        if (!Object.ActiveSelf || layouts.Count != teams.Count)
        {
            foreach (var told in layouts) told.Object.Destroy();
            layouts = [.. teams.Select(_ => CreateUtils.AddChild(container, userLayoutTemplate))];
        }
        foreach (var (layout, team) in layouts.Zip(teams))
        {
            layout.SetData(team);
            layout.Refresh();
        }
        if (!layouts.Exists(static one => one.Object.ActiveSelf)) return;
        Object.ActiveSelf = true;
        base.SetData(new TooltipData { Text = StringConstants.Coop.PartnerProgress, UiTarget = target, Follow = true });
        Get<CanvasGroup>()!.BlocksPointer = true;
        left = TimeToHide;
    }

    /// The countdown pauses while a popup is open or the player is on another screen.
    public override void OnUpdate()
    {
        base.OnUpdate();
        if (left <= 0 || CanvasManager.Instance is { HasOpenOrQueuedPopup: true }) return;
        left -= Loop.Delta;
        if (left <= 0) Hide();
    }

    public void Hide()
    {
        left = 0;
        ForceClose();
    }
}
