using Hollyrest;
using Stage;

public class ListScreenTests : GameTest
{
    public sealed class Neighbours : Panel
    {
        readonly Container container = null!;
        readonly Layout row = null!;

        public List<string> Heard { get; } = [];

        public override void Refresh()
        {
            base.Refresh();
            container.Clear();
            container.PushList(Enumerable.Range(0, 30), row);
            container.RefreshLayouts();
        }

        void OnBack() => Heard.Add("back");
        void OnInvite() => Heard.Add("invite");
    }

    public ListScreenTests() : base(
        ("Neighbours", "<Neighbours style='listScreen' text='Neighbours' back='OnBack' main='Invite' pressed='OnInvite' row='NeighbourRow'/>"),
        ("NeighbourRow", "<Layout style='row'/>"))
    { }

    [Fact]
    public void A_list_screen_leads_back_and_on_and_its_last_row_can_be_seen()
    {
        canvas.Transition("Neighbours");
        Frames(80);
        var screen = canvas.TopScreen!.Get<Neighbours>()!;
        foreach (var button in screen.Object.AllBelow<Button>().ToList()) Finger.Tap(button);
        Assert.Equal(["back", "invite"], screen.Heard.Order());

        screen.Object.Below<ScrollView>()!.NormalizedPosition = default;
        Frames(3);
        var last = screen.Object.Below<Container>()!.Object.Children.Min(static row => row.Rectangle!.WorldArea.YMin);
        Assert.True(last > screen.Object.AllBelow<Button>().Min(static button => button.Rectangle.WorldArea.YMax) - 1);
    }
}
