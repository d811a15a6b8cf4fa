using Stage;

public class StudioTests : SpaceTest
{
    sealed class Animal : Component
    {
        public override void OnStart() { }
        public override void OnUpdate() => Assert.False(Object.Name == "posing");
    }

    [Fact]
    public void What_is_put_up_for_a_picture_never_meets_the_frames_that_pass_meanwhile()
    {
        var animal = new SceneObject("animal").Add<Animal>().Object;
        Assert.Equal(0, Complete(Studio.DrawIsolated(() =>
        {
            for (int i = 0; i < 50_000; i++)
            {
                var copy = animal.Copy();
                copy.Name = "posing";
                copy.DestroyNow();
            }
            return Scene.Roots.Count;
        })));
        Assert.Equal([animal], Scene.Roots);
    }
}
