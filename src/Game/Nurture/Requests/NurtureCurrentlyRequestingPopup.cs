using static Hollyrest.StringConstants;

namespace Hollyrest;

/// What the player has asked friends for, and how long they can still send it.
public class NurtureCurrentlyRequestingPopup : SeedPackMessagePopup
{
    AskForGiftStatusData? status;

    string Body => string.Format(Nurture.CurrentlyRequestingPopupBody, status?.TimeLeftString(includeClockIcon: false));

    /// Once somebody has helped, or the time is up, there is nothing more to wait for.
    public override void OnCreate() => this.Listen(GameEvent.OnNurtureGiftStatusUpdated, CloseOnceOver, whileEnabled: true);

    void CloseOnceOver()
    {
        if (status is { IsRequesting: false }) OnClosePressed();
    }

    public override void SetData(object? data)
    {
        base.SetData(data);
        CheckData(data, ref status);
    }

    public override void Refresh()
    {
        base.Refresh();
        if (status is not null) Show(Nurture.CurrentlyRequestingPopupTitle, Body, status.RequestedSeedPack.id);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (status is not null) Say(Body);
    }
}
