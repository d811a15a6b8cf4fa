using System.Numerics;
using Hollyrest.Backend.Gardens;
using Stage;

public sealed class GardenTests : StageTest
{
    public static TheoryData<string> Gardens => [.. Garden.All.Select(static garden => garden.Name)];

    [Theory, MemberData(nameof(Gardens))]
    public void A_garden_survives_its_bundle_with_its_light_and_all_its_places(string name)
    {
        var garden = Garden.All.Single(garden => garden.Name == name);
        var bundle = Complete(Bundle.Open(new MemoryStream(garden.Make(filled: true).ToBytes()), name));
        var scene = ((SceneObject)Complete(bundle.Load(bundle.Names[0]))!).Copy();
        Assert.NotNull(scene.Below<Camera>());
        Assert.NotNull(scene.Below<Sun>());
        Assert.Equal(garden.Hour, scene.Below<Surroundings>()!.Hour);
        Assert.All(garden.Places, place => Assert.Equal(place.Copies.Count, scene.Find("places")!.Find(place.Name)!.Children.Count));
        Assert.All(garden.Places.SelectMany(static place => place.CoveredObjects), covered => Assert.NotNull(scene.Find(covered)!.Get<MeshRenderer>()));
        Assert.All(scene.AllBelow<MeshRenderer>(), static one =>
        {
            Assert.False(one.Bounds.IsEmpty);
            Assert.NotNull(one.SharedMaterial);
        });
    }

    [Theory, MemberData(nameof(Gardens))]
    public void What_a_garden_shows_belongs_there_and_has_room(string name)
    {
        var places = Garden.All.Single(garden => garden.Name == name).Places;
        Assert.InRange(places.Count, 9, 14);
        Assert.All(places, static place =>
        {
            var model = Models.All.Single(model => model.Name == place.Shows);
            Assert.Equal(place.Spot, model.Spot);
            var size = model.Measure(place.Variant).Size;
            Assert.True(
                place.Spot == Spot.Material || (size.X <= place.Room.X && size.Y <= place.Room.Y && size.Z <= place.Room.Z),
                $"{model} is {size}, {place.Name} has {place.Room}");
        });
    }

    [Fact]
    public void Small_animals_have_room_wherever_their_kind_goes()
    {
        string[] large = ["cat", "flamingo", "macaw"];
        foreach (var place in Garden.All.SelectMany(static garden => garden.Places)
            .Where(static place => place.Spot is Spot.Animal or Spot.Perched or Spot.Flying or Spot.Swimming))
            Assert.All(Models.All.Where(model => model.Spot == place.Spot && !large.Contains(model.Name)),
                model => Assert.True(Vector3.Min(model.Size, place.Room) == model.Size, $"{model} is {model.Size}, {place.Name} has {place.Room}"));
    }

    [Fact]
    public void For_every_kind_of_place_there_are_five_things_to_choose_from() =>
        Assert.All(Garden.All.SelectMany(static garden => garden.Places).Select(static place => place.Spot)
            .Distinct(), static spot => Assert.True(Models.All.Count(model => model.Spot == spot) >= 5, $"{spot}"));
}
