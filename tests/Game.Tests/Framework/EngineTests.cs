using Hollyrest;
using Stage;

public class EngineTests : StageTest
{
    sealed class Gardener : Component
    {
        public bool FoundItself;
        public override void OnCreate() => FoundItself = Engine.Get<Gardener>() == this;
    }

    readonly Engine engine;

    public EngineTests() => engine = new SceneObject("Engine").Add<Engine>();

    [Fact]
    public void Managers_are_found_by_their_type_from_their_first_moment()
    {
        Assert.Null(Engine.Get<Gardener>());
        var gardener = Engine.Add<Gardener>();
        Assert.True(gardener.FoundItself);
        Assert.Same(gardener, Engine.Get<Gardener>());
        Assert.Equal([gardener], engine.ComponentsList);
        Assert.True(engine.Object.Persistent);
    }

    [Fact]
    public void A_second_manager_of_a_type_is_refused()
    {
        var first = Engine.Add<Gardener>();
        Assert.Same(first, Engine.Add<Gardener>());
        Assert.Contains("attempt to add a singleton twice of type Gardener", TakeErrors().Single());
    }

    [Fact]
    public void A_template_that_is_missing_is_reported_with_its_path()
    {
        Assert.Null(Engine.Create("UI/Nowhere"));
        Assert.Contains(TakeErrors(), static error => error.Contains("invalid path UI/Nowhere"));
    }

    [Fact]
    public void A_clone_stands_behind_its_source()
    {
        var parent = new SceneObject("bed");
        foreach (string name in (string[])["a", "b", "c"]) new SceneObject(name, parent);
        CreateUtils.Clone(parent.Children[1]);
        Assert.Equal(["a", "b", "b", "c"], parent.Children.Select(static child => child.Name));
    }
}
