namespace Hollyrest;

/// Tooltip that explains a player's title. It closes when a screen or popup opens.
public class TitleTooltip : TooltipPopup
{
    readonly UITarget? target;

    public override void OnCreate() => this.Listen(EngineEvent.OnPanelOpened, () => Object.ActiveSelf = false, whileEnabled: true);

    public void SetTitle(UserTitleData? title)
    {
        Object.ActiveSelf = title is not null;
        if (title is not null) SetData(new TooltipData { Title = title.Name, Text = title.Description, UiTarget = target, Follow = true });
    }
}
