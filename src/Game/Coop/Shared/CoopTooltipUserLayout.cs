namespace Hollyrest;

/// A partner, and what they have added while the player was away. It shows only when that is something.
public class CoopTooltipUserLayout : Layout
{
    readonly UserProfileGroup userProfileGroup = null!;
    readonly Label addedProgressLabel = null!;

    CoopTeamData? team;
    int addedProgress;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (CheckData(data, ref team)) userProfileGroup.SetData(team.MyPartnerProfile);
    }

    public override void Refresh()
    {
        base.Refresh();
        if (team?.PartnerUser is { } partner) addedProgress += partner.Progress - team.LastPartnerProgressFeed;
        addedProgressLabel.Text = $"{TextFormat.GetCurrencyIcon(LineItemUtils.CurrentCoop?.CurrencyId ?? 0)}+{addedProgress}";
        Object.ActiveSelf = addedProgress > 0;
        team?.SaveLastProgressFeed();
    }
}
