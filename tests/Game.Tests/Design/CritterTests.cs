using System.Numerics;
using Hollyrest;
using Stage;

public sealed class CritterTests : GardenTest
{
    const string Cat = """
        <With><CritterAnimationController animationOrder='PingPong' animationInterval='3 3'/></With>
        <Gesture name='looks' position='0 1 0' turn='0 40 0' seconds='2'/>
        <Gesture name='washes' turn='30 0 0' seconds='2'/><Gesture name='washes' turn='0 0 9' seconds='2'/>
        <Gesture name='listens' shift='0 0 1' seconds='2'/>
        """;

    [Fact]
    public void An_animal_does_one_thing_after_the_other_and_rests_between_them_and_while_its_garden_does()
    {
        var garden = Garden("<Spawner/>");
        Fill(garden.Spawners[0], Item("cat", inside: Cat));
        var gestures = garden.Object.AllBelow<Gesture>().ToList();
        var rest = gestures.ConvertAll(static one => (one.Object.LocalPosition, one.Object.LocalRotation));
        List<string> done = [];
        foreach (int _ in Enumerable.Range(0, 6))
        {
            Frames(2);
            Assert.All(gestures.Zip(rest), static one => Assert.InRange(Vector3.Distance(one.First.Object.LocalPosition, one.Second.LocalPosition), 0, 0.01));
            Frames(60);
            done.AddRange(gestures.Where(static one => one.IsPlaying).Select(static one => one.Object.Name).Distinct());
            Assert.NotEqual(rest, gestures.ConvertAll(static one => (one.Object.LocalPosition, one.Object.LocalRotation)));
            Frames(119);
        }
        Assert.Equal(["looks", "washes", "listens", "washes", "looks", "washes"], done);

        Frames(60);
        garden.SetFrozen(true);
        Frames(400);
        Assert.Equal(rest, gestures.ConvertAll(static one => (one.Object.LocalPosition, one.Object.LocalRotation)));
    }
}
