namespace Hollyrest;

/// What partners have added to an event since the player's last look, at the way into it. It goes after a while, or with a tap.
public class CoopPartnerProgressTooltipPopup : TooltipPopup
{
    readonly UITarget? target;
    readonly SceneObject container = null!;
    readonly CoopTooltipUserLayout userLayoutTemplate = null!;

    List<CoopTooltipUserLayout> layouts = [];

    /// Seconds in which it can be read.
    public float TimeToHide { get; set; } = 5;

    float left;

    /// Takes the teams, again whenever somebody has added something. What is being told is added up.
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

    /// Behind a popup it waits, and while the player is elsewhere.
    public override void OnUpdate()
    {
        base.OnUpdate();
        if (left <= 0 || CanvasManager.Instance is { IsAnyPopupToCome: true }) return;
        left -= Loop.Delta;
        if (left <= 0) Hide();
    }

    public void Hide()
    {
        left = 0;
        ForceClose();
    }
}
