namespace Hollyrest;

/// A club that teams are found in. Once the fair is over, nobody joins for it.
public class CoopJoinClubButton : JoinClubLayout
{
    const float Faded = 0.3f;

    CanvasGroup Group => field ??= Get<CanvasGroup>()!;

    public override void OnCreate() => this.Listen(GameEvent.OnCoopEventEnded, SetDirty, whileEnabled: true);

    public override void Refresh()
    {
        base.Refresh();
        bool isOver = GlobalData.CoopData?.IsEnded == true;
        (Group.Alpha, Group.Interactable) = (isOver ? Faded : 1, !isOver);
    }

    public void OnInfoPressed() => ClubsManager.OpenInfoPopup();
}
