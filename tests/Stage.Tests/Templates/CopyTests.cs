using System.Numerics;
using Stage;

public class CopyTests : StageTest
{
    sealed class Witness : Component
    {
        public Witness? Other;
        public string Seen = "";
        public override void OnCreate() => Seen = $"{Object.Children.Count} {Other?.Object.Path}";
    }

    [Fact]
    public void A_copy_has_the_same_tree_places_and_widget_states()
    {
        var card = SceneObject.Flat("card");
        card.Layer = 3;
        (card.Rectangle!.AnchorMin, card.Rectangle.Size) = (new(0, 1), new(200, 80));
        var label = new SceneObject("title", card).Add<Label>();
        (label.Text, label.Color, label.Enabled) = ("Hello", Color.Black, false);
        var button = new SceneObject("go", card).Add<Button>();
        button.Pressed = () => { };
        button.Object.ActiveSelf = false;
        button.Object.LocalScale = new(2);

        var copy = card.Copy();
        Assert.Equal(("card", 3, 2), (copy.Name, copy.Layer, copy.Children.Count));
        Assert.Equal((card.Rectangle.AnchorMin, card.Rectangle.Size), (copy.Rectangle!.AnchorMin, copy.Rectangle.Size));
        var copied = copy.Find("title")!.Get<Label>()!;
        Assert.Equal(("Hello", Color.Black, false), (copied.Text, copied.Color, copied.Enabled));
        var go = copy.Find("go")!;
        Assert.Equal((false, new Vector3(2)), (go.ActiveSelf, go.LocalScale));
        Assert.Null(go.Get<Button>()!.Pressed);
    }

    sealed class Knot
    {
        public Knot? Next;
        public SceneObject? Item;
    }

    sealed class Rope : Component { public List<Knot> Knots = []; }

    [Fact]
    public void Records_that_name_each_other_are_copied_once()
    {
        var template = Templates.Parse("""<Rope><knots><Knot item="#end"/><Knot/></knots><Object name="end"/></Rope>""")!;
        var knots = template.Get<Rope>()!.Knots;
        (knots[0].Next, knots[1].Next) = (knots[1], knots[0]);
        var copy = template.Copy();
        var copied = copy.Get<Rope>()!.Knots;
        Assert.Same(copied[0], copied[0].Next!.Next);
        Assert.Same(copy.Find("end"), copied[0].Item);
        Assert.NotSame(knots[0], copied[0]);
    }

    [Fact]
    public void Run_time_state_stays_behind_and_nothing_wakes_before_the_tree_stands()
    {
        var root = new SceneObject("root");
        var witness = root.Add<Witness>();
        witness.Other = new SceneObject("child", root).Add<Witness>();
        Assert.Equal("1 ", root.Copy().Get<Witness>()!.Seen);
    }
}
