using Aldervane.Torvane;
using Hollyrest;
using Stage;

public class TargetTests() : GameTest(("BedScreen", """
    <Panel>
      <Column padding="0 200">
        <Button name="sow" height="100"><Label text="Sow"/></Button>
        <Button name="sow" height="100"><Label text="Sow"/></Button>
        <Box name="leaf" height="100"><With><PredefinedNamedTargetTag predefinedName="first leaf"/></With></Box>
        <Box name="leaf" height="100" CanvasGroup.alpha="0"/>
        <Box name="leaf" height="100"/>
      </Column>
    </Panel>
    """))
{
    SceneObject Bed
    {
        get
        {
            if (canvas.TopScreen?.Name != "BedScreen") canvas.Transition("BedScreen");
            Frames(60);
            return canvas.TopScreen!.Below<Column>()!.Object;
        }
    }

    static SceneObject? Find(string line) => new TargetFinder().Find(TestScript.ToCommand($"tap {line}"));

    [Fact]
    public void Names_words_tags_paths_and_places_all_lead_to_what_they_mean()
    {
        var all = Bed.Children;
        Assert.Equal(all[0], Find("sow"));
        Assert.Equal(all[1], Find("Sow #2"));
        Assert.Null(Find("sow #3"));
        Assert.Equal(all[2], Find("first leaf"));
        Assert.Equal(all[4], Find($"{all[4].Path} #3"));
        Assert.Null(Find($"{Bed.Path}/weed"));
        all[4].Add(new AutomationTag { AutomationId = "a7" });
        Assert.Equal(all[4], new TargetFinder().Find(new() { TargetAutomationId = "a7", TargetText = "sow" }));
        Assert.Equal(all[4], new TargetFinder().Find(new() { TargetHierarchyPath = new(all[4]) }));
    }

    [Fact]
    public void A_path_finds_the_same_object_again_among_those_with_its_name()
    {
        var third = Bed.Children[4];
        var path = new HierarchyPath(third);
        Assert.EndsWith("/leaf:2", path.ToString());
        Assert.Equal(third, path.Find());
        Assert.True(path.IsSameTarget(new(third)));
        Assert.False(path.IsSameTarget(new(Bed.Children[3])));
        path.Nodes[0] = new("leaf", 3);
        Assert.Null(path.Find());
        path.SceneName = "elsewhere";
        Assert.Null(path.Find());
        Assert.Null(new HierarchyPath().Find());
    }

    [Fact]
    public void Items_of_a_list_are_counted_as_they_show()
    {
        var list = Bed.Add<TorvaneCollection>();
        foreach (var leaf in Bed.Children.Where(static one => one.Name == "leaf")) leaf.Add<CollectionItemIndexTag>();
        Assert.Equal(Bed.Children[3], CollectionTargeting.GetIndexedCollectionItem(Bed, 2));
        Bed.Children[2].ActiveSelf = false;
        Assert.Equal(Bed.Children[4], CollectionTargeting.GetIndexedCollectionItem(Bed, 2));
        Assert.Null(CollectionTargeting.GetIndexedCollectionItem(Bed, 0));
        Assert.Equal(list, TorvaneCollection.FindCollectionParent(Bed.Children[4]));
        Assert.Equal(1, new SceneObject("vein", Bed.Children[0]).Add<CollectionItemIndexTag>().ComputeIndex(list));
        Assert.Equal(-1, new SceneObject("stray").Add<CollectionItemIndexTag>().ComputeIndex(list));
    }

    [Fact]
    public void What_has_faded_out_isnt_visible_and_what_has_a_tag_gets_no_other()
    {
        var (shown, faded) = (Bed.Children[2], Bed.Children[3]);
        Assert.Equal((true, false), (shown.IsVisible(), faded.Get<Box>().IsVisible()));
        faded.Get<CanvasGroup>()!.Alpha = 0.01f;
        Assert.True(faded.IsVisible());
        TaggingToolsRuntime.AddAutomationTag(shown);
        Assert.False(TaggingToolsRuntime.HasAutomationTag(shown));
        TaggingToolsRuntime.AddNamedTargetTag(faded, "second leaf");
        Assert.Equal("second leaf", faded.Get<NamedTargetTag>()!.TargetName);
        Assert.Throws<ArgumentNullException>(static () => TaggingToolsRuntime.AddNamedTargetTag(null, "nobody"));
    }
}
