namespace Hollyrest;

/// List row that shares an invite link. Somebody new who follows it asks to join the player's team.
public class CoopInviteNewUserLayout : Layout
{
    readonly Button button = null!;

    public override void OnCreate() => this.Listen(GameEvent.OnCoopEventEnded, SetDirty, whileEnabled: true);

    public override void Refresh()
    {
        base.Refresh();
        button.Interactable = GlobalData.CoopData?.IsEnded == false;
    }

    public void OnPressed()
    {
        Engine.Get<InviteManager>()?.Invite("coop",
            format: new Dictionary<string, string?> { ["coopGoal"] = GlobalData.CoopData?.CMSData?.GoalName ?? "bouquet" });
        Get<UIAnalytics>()?.Send();
    }
}
