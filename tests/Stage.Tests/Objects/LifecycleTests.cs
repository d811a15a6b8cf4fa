using Stage;

public class LifecycleTests : StageTest
{
    sealed class Diary : Component
    {
        public static readonly List<string> Pages = [];
        public override void OnCreate() => Pages.Add("create");
        public override void OnEnable() => Pages.Add("enable");
        public override void OnStart() => Pages.Add("start");
        public override void OnUpdate() => Pages.Add("update");
        public override void OnLateUpdate() => Pages.Add("late");
        public override void OnDisable() => Pages.Add("disable");
        public override void OnDestroy() => Pages.Add("destroy");
    }

    sealed class Clumsy : Component
    {
        public int Updates;
        public override void OnUpdate() { Updates++; throw new InvalidOperationException("oops"); }
    }

    sealed class Counter : Component
    {
        public int Updates;
        public override void OnUpdate() => Updates++;
    }

    public LifecycleTests() => Diary.Pages.Clear();

    [Fact]
    public void A_component_hears_its_life_in_order()
    {
        var item = new SceneObject("plant");
        item.Add<Diary>();
        Loop.Step();
        item.ActiveSelf = false;
        Loop.Step();
        item.ActiveSelf = true;
        item.Destroy();
        Loop.Step();
        Assert.Equal(["create", "enable", "start", "update", "late", "disable", "enable", "disable", "destroy"], Diary.Pages);
    }

    [Fact]
    public void A_component_below_an_inactive_object_is_created_but_sleeps()
    {
        var garden = new SceneObject("garden") { ActiveSelf = false };
        new SceneObject("plant", garden).Add<Diary>();
        Loop.Step();
        Assert.Equal(["create"], Diary.Pages);
        garden.ActiveSelf = true;
        Assert.Equal(["create", "enable"], Diary.Pages);
    }

    [Fact]
    public void A_failing_update_is_reported_and_stops_nobody_else()
    {
        var clumsy = new SceneObject("first").Add<Clumsy>();
        var counter = new SceneObject("second").Add<Counter>();
        Frames(2);
        Assert.Equal((2, 2), (clumsy.Updates, counter.Updates));
        Assert.Equal(2, TakeErrors().Count);
    }

    [Fact]
    public void A_destroyed_object_reads_as_absent_at_once()
    {
        var garden = new SceneObject("garden");
        var plant = new SceneObject("plant", garden).Add<Counter>();
        garden.Destroy();
        Assert.False(plant.Exists());
        Assert.Null(plant.OrNull());
        Assert.Empty(Scene.All<Counter>());
        Loop.Step();
        Assert.Equal(0, plant.Updates);
    }

    [Fact]
    public void Clearing_the_scene_leaves_persistent_roots()
    {
        new SceneObject("engine") { Persistent = true };
        new SceneObject("garden");
        Scene.Clear();
        Loop.Step();
        Assert.Equal(["engine"], Scene.Roots.Select(root => root.Name));
    }

    sealed class Planter : Component
    {
        public override void OnUpdate()
        {
            if (Object.Children.Count == 0) new SceneObject("plant", Object).Add<Diary>();
        }
    }

    [Fact]
    public void What_comes_in_the_middle_of_a_frame_is_started_before_it_is_drawn()
    {
        new SceneObject("garden").Add<Planter>();
        Loop.Step();
        Assert.Equal(["create", "enable", "start", "late"], Diary.Pages);
    }

    [Fact]
    public void What_is_put_under_a_destroyed_object_goes_with_it()
    {
        var garden = new SceneObject("garden");
        garden.Destroy();
        var plant = new SceneObject("plant", garden);
        var moved = new SceneObject("pot").Add<Diary>();
        moved.Object.SetParent(garden);
        Loop.Step();
        Assert.False(plant.Exists());
        Assert.False(moved.Object.Exists());
        Assert.Equal(["create", "enable", "disable", "destroy"], Diary.Pages);
    }
}
