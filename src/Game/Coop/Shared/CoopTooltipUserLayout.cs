namespace Hollyrest;

/// A partner, and what they have added while the player was away. It shows only when that is something.
public class CoopTooltipUserLayout : Layout<CoopTeamData>
{
    readonly UserProfileGroup userProfileGroup = null!;
    readonly Label addedProgressLabel = null!;

    int addedProgress;

    protected override void Take(CoopTeamData team) => userProfileGroup.SetData(team.MyPartnerProfile);

    public override void Refresh()
    {
        base.Refresh();
        if (Shown?.PartnerUser is { } partner) addedProgress += partner.Progress - Shown.LastPartnerProgressFeed;
        addedProgressLabel.Text = $"{GlobalData.CoopData?.CurrencyIcon}+{addedProgress}";
        Object.ActiveSelf = addedProgress > 0;
        Shown?.SaveLastProgressFeed();
    }
}
