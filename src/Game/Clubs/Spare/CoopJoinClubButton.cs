namespace Hollyrest;

/// A club for players who look for co-op partners. It can't be joined any more once the event has ended.
public class CoopJoinClubButton : JoinClubLayout
{
    const float FadedAlpha = 0.3f;

    CanvasGroup Group => field ??= Get<CanvasGroup>()!;

    public override void OnCreate() => this.Listen(GameEvent.OnCoopEventEnded, SetDirty, whileEnabled: true);

    public override void Refresh()
    {
        base.Refresh();
        bool isOver = GlobalData.CoopData?.IsEnded == true;
        (Group.Alpha, Group.Interactable) = (isOver ? FadedAlpha : 1, !isOver);
    }

    public void OnInfoPressed() => ClubsManager.OpenInfoPopup();
}
