using Hollyrest;
using Hollyrest.Backend.Gardens;
using Stage;
using BackendGarden = Hollyrest.Backend.Gardens.Garden;

public sealed class GardenSlotTests : GardenTest
{
    public static TheoryData<string> Gardens => [.. BackendGarden.All.Select(static garden => garden.Name)];

    [Theory, MemberData(nameof(Gardens))]
    public void Every_place_of_a_garden_is_a_slot_that_takes_what_the_garden_shows_there(string name)
    {
        var garden = BackendGarden.All.Single(garden => garden.Name == name);
        var bundle = Complete(Bundle.Open(new MemoryStream(garden.MakeForGame(static _ => [1000]).ToBytes()), name));
        var scene = ((SceneObject)Complete(bundle.Load(bundle.Names[0]))!).Copy().Get<SceneData>()!;
        Assert.Equal(garden.Places.Count, scene.Spawners.Count);
        for (int i = 0; i < garden.Places.Count; i++)
        {
            var (place, slot) = (garden.Places[i], scene.Spawners[i]);
            Fill(slot, Loaded(Models.MakeForGame(place.Shows, place.Variant)));
            Assert.Equal(Math.Max(place.Copies.Count, 1), slot.AdditionalInstances.Count + 1);
            Assert.Equal(place.On is null, !slot.IsStacked);
            Assert.All(place.CoveredObjects,
                covered => Assert.Equal(place.Shows, scene.Object.Find(covered)!.Get<MeshRenderer>()!.SharedMaterial!.Name.Replace(" plaster", "")));
        }
        Assert.True(scene.AllSpawnersFilled());
    }

    static Package Loaded(Bundle bundle)
    {
        var package = new Package(bundle.Name) { ProcessMethod = async package => package.Data = await bundle.Load(bundle.Names[0]) };
        Complete(package.Load());
        return package;
    }
}
