namespace Hollyrest;

/// Base of the speech bubbles on rows of the friends list that show a requested seed pack. A bubble grows into view the first time.
public abstract class FriendSeedBubble : Layout<FriendButtonData>
{
    const float GrowSeconds = 0.3f, TooltipSeconds = 3;

    readonly SeedPackImageLayout seedPackImageLayout = null!;

    int tooltipId = -1;

    protected FriendUserData? User => Shown?.UserData;
    protected static AskForGiftStatusData? OwnStatus => Engine.Get<NurtureGiftingManager>()?.AskForGiftStatus;

    public override void OnCreate() => this.Listen(GameEvent.OnNurtureGiftStatusUpdated, SetDirty, whileEnabled: true);

    public override void OnStart()
    {
        Object.LocalScale = default;
        Object.ScaleTo(1, GrowSeconds).Ease(Ease.OutBack);
    }

    protected override void Take(FriendButtonData row) => Refresh();

    protected void ShowSeedPack(int nurtureId)
    {
        seedPackImageLayout.SetActive(nurtureId > 0);
        if (nurtureId > 0) seedPackImageLayout.SetData(Engine.Get<NurtureManager>()?.GetNurtureData(nurtureId));
    }

    protected void Tell(string text, string template)
    {
        if (Engine.Get<TooltipManager>() is { } tooltips && !tooltips.HasTooltip(tooltipId))
            tooltipId = tooltips.ShowTooltip(new() { Text = text, UiTarget = Get<UITarget>() }, (int)TooltipSeconds, removeOnTouchAnywhere: true, template);
    }

    public abstract void OnPressed();

    public override void OnDisable() => Engine.Get<TooltipManager>()?.DestroyTooltip(tooltipId);

    public override void Clear()
    {
        base.Clear();
        seedPackImageLayout.Clear();
    }
}
