using Hollyrest;
using Stage;

public class TooltipTests : GameTest
{
    [Fact]
    public void What_partners_add_is_told_once_and_added_up_while_it_shows()
    {
        var (busy, idle) = (SampleTeam.Make("busy", theirs: 10), SampleTeam.Make("idle", theirs: 10));
        busy.Help(15);
        var tooltip = Templates.Create("CoopPartnerProgressTooltipPopup", canvas.Object)!.Get<CoopPartnerProgressTooltipPopup>()!;
        Assert.Equal(["+15"], Told());
        busy.Help(5);
        Assert.Equal(["+20"], Told());
        Frames((int)(60 * (tooltip.TimeToHide + 1)));
        Assert.False(tooltip.Object.ActiveSelf);
        Assert.Empty(Told());
        Assert.False(tooltip.Object.ActiveSelf);

        string[] Told()
        {
            tooltip.SetData(new List<CoopTeamData> { busy, idle });
            var labels = tooltip.Object.AllBelow<CoopTooltipUserLayout>().SelectMany(static row => row.Object.AllBelow<Label>());
            return [.. labels.Select(static label => label.Text).Where(static text => text.Contains('+'))];
        }
    }
}
