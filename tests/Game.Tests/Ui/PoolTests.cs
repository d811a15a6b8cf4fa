using System.Numerics;
using Hollyrest;
using Stage;

public class PoolTests : StageTest
{
    [Fact]
    public void What_is_given_back_comes_again_the_last_one_first()
    {
        SceneObject layer = Canvas.Create().Object, template = Templates.Parse("<Image name='leaf' size='40 40'/>")!;
        var pool = new Pool(SceneObject.Flat("parked", layer));
        SceneObject a = pool.Spawn(template, layer), b = pool.Spawn(template, layer);
        pool.Remove(a);
        pool.Remove(b);
        Assert.Equal((0, false, true), (pool.InstancesCount, a.IsActive, a.ActiveSelf));
        Assert.Same(b, pool.Spawn(template, layer));
        Assert.True(b.IsActive);
        a.Destroy();
        Assert.NotSame(a, pool.Spawn(template, layer));
        pool.Remove(layer);
        Assert.Contains("Attempt to pool non-pool object", Assert.Single(TakeErrors()));
    }

    [Fact]
    public void What_is_made_ahead_sleeps_until_it_is_needed()
    {
        SceneObject layer = Canvas.Create().Object, template = Templates.Parse("<Image name='leaf' size='40 40'/>")!;
        var pool = new Pool(SceneObject.Flat("parked", layer));
        var made = pool.Prepare(template)!;
        Assert.Same(made, Assert.Single(layer.AllBelow<Image>(inactive: true)).Object);
        Assert.Equal((0, false), (pool.InstancesCount, made.IsActive));
        Assert.Same(made, pool.Prepare(template));
        Assert.Same(made, pool.Spawn(template, layer));
        Assert.Null(pool.Prepare(template));
        Assert.Single(layer.AllBelow<Image>(inactive: true));
    }

    [Fact]
    public void What_nobody_needs_for_long_goes_when_something_else_is_given_back()
    {
        SceneObject layer = Canvas.Create().Object;
        SceneObject rare = Templates.Parse("<Image name='rare' size='40 40'/>")!, usual = Templates.Parse("<Image name='usual' size='40 40'/>")!;
        var pool = new Pool(SceneObject.Flat("parked", layer));
        SceneObject a = pool.Spawn(rare, layer), b = pool.Spawn(rare, layer);
        pool.Remove(a);
        pool.Remove(b);
        for (int minute = 0; minute < 20; minute++)
        {
            Assert.Equal((minute < 10, minute < 11), (a.Exists(), b.Exists()));
            Frames(1, seconds: 60);
            pool.Remove(pool.Spawn(usual, layer));
        }
        Assert.Single(layer.AllBelow<Image>(inactive: true));
        Assert.True(pool.Spawn(rare, layer).IsActive);
    }

    [Fact]
    public void A_copy_always_begins_where_the_template_stands()
    {
        SceneObject layer = Canvas.Create().Object;
        SceneObject template = Templates.Parse("<Image anchor='bottom' size='40 40' margin='0 0 0 24' rotation='10' scale='0.5'/>")!;
        var pool = new Pool(SceneObject.Flat("parked", layer));
        var first = pool.Spawn(template, layer);
        var area = first.Rectangle!.WorldArea;
        (first.LocalPosition, first.LocalScale, first.LocalAngles) = (Vector3.One, Vector3.One, Vector3.Zero);
        pool.Remove(first);
        Assert.Equal(area, pool.Spawn(template, layer).Rectangle!.WorldArea);
        Assert.True(area.Y > 0 && area.Y < 100);
    }

    [Fact]
    public void In_a_row_a_copy_stands_where_the_row_has_it()
    {
        SceneObject layer = Canvas.Create().Object, template = Templates.Parse("<Image anchor='center' size='40 40'/>")!;
        var row = Templates.Parse("<Row size='200 40' spacing='10'/>")!;
        row.SetParent(layer);
        var pool = new Pool(SceneObject.Flat("parked", layer));
        pool.Spawn(template, row);
        var last = pool.Spawn(template, row).Rectangle!;
        Assert.Equal(row.Rectangle!.WorldArea.Position + new Vector2(50, 0), last.WorldArea.Position);
    }

    public sealed class Purse : Layout
    {
        public int Heard, Shown;

        public override void OnCreate() => this.Listen(GameEvent.OnInventoryChanged, () =>
        {
            Heard++;
            SetDirty();
        });

        public override void Refresh()
        {
            base.Refresh();
            Shown++;
        }
    }

    [Fact]
    public void Idle_views_hear_what_happens_and_show_it_only_when_they_are_back()
    {
        SceneObject layer = Canvas.Create().Object, template = Templates.Parse("<Purse/>")!;
        var pool = new Pool(SceneObject.Flat("parked", layer));
        var purse = pool.Spawn(template, layer).Get<Purse>()!;
        pool.Remove(purse.Object);
        EventManager.Invoke(GameEvent.OnInventoryChanged);
        Frames(3);
        Assert.Equal((1, 0), (purse.Heard, purse.Shown));
        pool.Spawn(template, layer);
        Frames(3);
        Assert.Equal(1, purse.Shown);
    }
}
