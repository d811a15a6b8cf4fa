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
        Assert.Equal((0, new Vector3(10000, 10000, 0), true), (pool.InstancesCount, a.LocalPosition, a.ActiveSelf));
        Assert.Same(b, pool.Spawn(template, layer));
        Assert.Equal(Vector3.Zero, b.LocalPosition);
        a.Destroy();
        Assert.NotSame(a, pool.Spawn(template, layer));
        pool.Remove(layer);
        Assert.Contains("Attempt to pool non-pool object", Assert.Single(TakeErrors()));
    }
}
