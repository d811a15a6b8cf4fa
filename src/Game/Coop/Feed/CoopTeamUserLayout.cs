namespace Hollyrest;

/// A team that has its partner.
public class CoopTeamUserLayout : Layout<CoopTeamData>
{
    readonly SceneObject buttonRoot = null!, claimRoot = null!, progressRoot = null!, completedLabelRoot = null!;
    readonly CoopTeamGroup coopTeamGroup = null!;
    readonly RepeatingLightSheenAnimation sheenAnimation = null!;

    protected override void Take(CoopTeamData team) => coopTeamGroup.SetData(team);

    public override void Refresh()
    {
        base.Refresh();
        if (Shown is not { MyPartnerProfile: not null } team) return;
        coopTeamGroup.Refresh();
        buttonRoot.ActiveSelf = !team.IsCompleted && !team.IsClaimable;
        buttonRoot.Below<Box>(inactive: true)!.Gradient = new([Color.Lerp(Color.White, team.LightColor, 0.3f), Color.Lerp(Color.White, team.LightColor, 0.45f)]);
        buttonRoot.Below<Label>(inactive: true)!.Color = team.MainColor;
        claimRoot.ActiveSelf = team.IsClaimable;
        progressRoot.ActiveSelf = !team.IsCompleted;
        completedLabelRoot.ActiveSelf = team.IsCompleted;
        sheenAnimation.SetActive(team.IsClaimable);
    }

    public override void Clear()
    {
        base.Clear();
        coopTeamGroup.Clear();
    }
}
