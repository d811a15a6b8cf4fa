using System.Numerics;
using Hollyrest;
using Stage;

public sealed class FlockTests : GardenTest
{
    [Fact]
    public void A_flock_flies_about_its_own_place_and_rests_where_nothing_moves()
    {
        var garden = Garden("<Spawner position='20 0 -30'/>");
        var slot = garden.Spawners[0];
        Fill(slot, Item("swallows", inside: """
            <With><ItemPosedObjectHolder objectsToDisable='#flying' objectsToEnable='#resting'/></With>
            <GlobalFlock name='flying' position='0 2 0' areaSize='1'><Flock><Object><MeshRenderer/></Object></Flock></GlobalFlock>
            <Object name='resting' active='false'/>
            """));
        Frames(60);
        var flock = garden.Object.Below<GlobalFlock>()!;
        Assert.Equal(3, flock.AllFlockingAgents.Count);
        Assert.All(flock.AllFlockingAgents, static one => Assert.True(one.Object.Below<MeshRenderer>()!.IsActiveAndEnabled));
        var places = flock.AllFlockingAgents.ConvertAll(static one => one.Object.Position);
        for (int i = 0; i < 600; i++)
        {
            Frames(1);
            Assert.All(flock.AllFlockingAgents, one => Assert.InRange(Vector3.Distance(one.Object.Position, flock.Object.Position), 0, 2.5));
        }
        Assert.All(flock.AllFlockingAgents.Zip(places), static one => Assert.NotEqual(one.Second, one.First.Object.Position));

        garden.SetFrozen(true);
        Assert.Equal((false, true), (flock.Object.ActiveSelf, flock.Object.Parent!.Children.Single(static one => one.Name == "resting").ActiveSelf));
    }
}
