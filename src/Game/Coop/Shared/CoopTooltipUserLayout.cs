namespace Hollyrest;

/// Tooltip row with a partner and the tokens that they have added since the player's last look. Hidden if there are none.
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
