namespace Hollyrest;

/// The number by which friends find the player. A tap copies it.
public class FriendsDesignerIdLayout : Layout<string>
{
    const int TooltipSeconds = 2;

    readonly Label idLabel = null!;
    readonly UITarget idButton = null!;

    int tooltipId = -1;

    protected override void Take(string id) => idLabel.Text = id;

    public void OnPressed()
    {
        Clipboard.Text = idLabel.Text;
        if (Engine.Get<TooltipManager>() is not { } tooltips) return;
        tooltips.DestroyTooltip(tooltipId);
        var copied = new TooltipData { Text = StringConstants.Friends.Copied, UiTarget = idButton, Follow = true };
        tooltipId = tooltips.ShowTooltip(copied, TooltipSeconds, removeOnTouchAnywhere: true, "SmallTooltipPopup");
    }

    public override void OnDisable() => Engine.Get<TooltipManager>()?.DestroyTooltip(tooltipId);
}
