using System.Numerics;
using Hollyrest;
using Stage;

public sealed class GrowthTests : GardenTest
{
    static Spawner Growing(string item = "rose")
    {
        var slot = Garden("<Spawner/>").Spawners[0];
        slot.SpawnAnimation = SpawnerSpawnAnimation.GetDefaultSpawnAnimation();
        Fill(slot, Item(item));
        return slot;
    }

    [Fact]
    public void An_item_grows_to_its_full_size_and_says_so_once()
    {
        int ended = 0;
        EventManager.AddListener(DesignEvent.OnSpawnerAnimationComplete, _ => ended++);
        var slot = Growing();
        Frames(5);
        Assert.NotEqual(Vector3.One, slot.Instance!.LocalScale);
        // Replaying has no effect while the item is still growing.
        slot.SpawnerSubModule.ReplaySpawnAnimation();
        Frames(60);
        Assert.Equal((Vector3.One, Vector3.Zero, Quaternion.Identity), (slot.Instance.LocalScale, slot.Instance.LocalPosition, slot.Instance.LocalRotation));
        Assert.True(slot.Instance.Below<MeshRenderer>()!.Enabled);
        int before = ended;
        slot.SpawnerSubModule.ReplaySpawnAnimation();
        slot.SpawnerSubModule.ReplaySpawnAnimation();
        Frames(60);
        Assert.Equal(before + 1, ended);
    }

    [Fact]
    public void What_stands_on_an_item_has_its_place_while_that_grows_and_finds_it_again_afterwards()
    {
        var garden = Garden("<Spawner name='table'/><Spawner alignToOtherSpawner='#table' myPivot='Bottom' targetPivot='Top'/>");
        Spawner table = garden.Spawners[0], onTop = garden.Spawners[1];
        Fill(onTop, Item("vase"));
        table.SpawnAnimation = new() { ScaleCurve1 = new([new(0, 0), new(1, 1)]), EnableRotation = false };
        Fill(table, Item("table"));
        Frames(11);
        Assert.Equal(1, onTop.Object.Position.Y, 0.001f);
        // An update during the animation aligns the vase to the table's current size.
        onTop.UpdateSpawner();
        Assert.InRange(onTop.Object.Position.Y, 0.3f, 0.7f);
        Frames(20);
        Assert.Equal(1, onTop.Object.Position.Y, 0.001f);
    }

    [Fact]
    public void Nothing_stays_half_grown_when_the_garden_freezes()
    {
        var slot = Growing();
        Frames(5);
        slot.SetFrozen(true);
        Loop.Step();
        Assert.Equal(Vector3.One, slot.Instance!.LocalScale);
    }

    [Fact]
    public void Every_kind_of_item_ends_as_it_is()
    {
        foreach (long category in SpawnerSpawnAnimation.GetMasks())
        {
            var growth = Templates.Read<SpawnerSpawnAnimation>($"SpawnerSpawnAnimation_{category}")!;
            foreach (float lerp in (ReadOnlySpan<float>)[0, 1])
                Assert.Equal((Vector3.One, Vector3.Zero, Vector3.Zero), (growth.GetScale(1, lerp), growth.GetRotation(1, lerp), growth.GetPosition(1)));
            Assert.InRange(growth.Runtime, 0.2f, 1);
        }
    }
}
