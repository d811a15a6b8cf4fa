using Hollyrest.Backend.Content;
using Hollyrest.Backend.Gardens;
using Stage;

public class TopiaryTests : StageTest
{
    /// The game finds them by their names, and lets them come up one after the other.
    [Fact]
    public void What_grows_has_all_its_layers_and_flowers_in_the_end()
    {
        foreach (string animal in Fair.All.SelectMany(static fair => fair.Animals))
        {
            var bundle = FairPieces.MakeGrowing(animal);
            string[] names = [.. ((SceneObject)bundle.LoadNow(bundle.Names[0])!).AllBelow<MeshRenderer>().Select(static part => part.Object.Name)];
            Assert.Equal(Topiary.Layers, names.Count(static name => name == "layer"));
            Assert.Single(names, "flowers");
        }
    }
}
