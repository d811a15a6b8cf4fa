namespace Hollyrest;

/// Card of a team with a partner: its members, progress and next reward.
public class CoopTeamUserLayout : Layout<CoopTeamData>
{
    readonly SceneObject buttonRoot = null!, progressRoot = null!, completedLabelRoot = null!;
    readonly CoopTeamGroup coopTeamGroup = null!;
    readonly RepeatingLightSheenAnimation sheenAnimation = null!;

    protected override void Take(CoopTeamData team) => coopTeamGroup.SetData(team);

    public override void Refresh()
    {
        base.Refresh();
        if (Shown is not { MyPartnerProfile: not null } team) return;
        coopTeamGroup.Refresh();
        buttonRoot.ActiveSelf = progressRoot.ActiveSelf = !team.IsCompleted;
        buttonRoot.Below<Box>(inactive: true)!.Gradient = new([team.LightColor, team.MainColor]);
        completedLabelRoot.ActiveSelf = team.IsCompleted;
        sheenAnimation.SetActive(team.IsClaimable);
    }

    public override void Clear()
    {
        base.Clear();
        coopTeamGroup.Clear();
    }
}
