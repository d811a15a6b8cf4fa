using Hollyrest.Backend.Gardens;
using Hollyrest.Backend.Sounds;
using Stage;

namespace Hollyrest.Backend.Content;

/// Everything that the game downloads besides the tables, by its address.
static class Assets
{
    const int FirstFreeNumber = 100_000;
    const int PictureSize = 512, IconSize = 96;
    const int FirstBlurredFacePicture = 15308, WelcomePicture = 19014, PassBoxPicture = 26032,
        PackPicture = 19021, SeriesPicture = 19738, PassPicture = 2480, EmptyBoxPicture = 28462;

    static readonly int[] smaller = [256, 128];

    public static IReadOnlyDictionary<string, Asset> All { get; } = new[]
    {
        OfItems, OfModels, OfGardens, OfPlants, OfSeeds, OfCategories, OfSounds, OfFaces,
        OfSeasons, OfFairs, OfGifts, OfOffers, OfTrees, OfSharedCan, OfChallenges, OfTextIcons, OfFriends, OfPlantGuides,
    }.SelectMany(static some => some())
        .Select(static (asset, i) => asset.Numbers is [] ? asset with { Numbers = [FirstFreeNumber + i] } : asset).ToDictionary(static asset => asset.Address);

    public static int Number(string address) => All[address].Numbers[0];

    /// Path by which tables refer to an asset.
    public static string Path(string address) => $"{Edition.Name}/{All[address].Address}";

    static IEnumerable<Asset> OfItems() => Items.All.Select(static item => Scene($"models/{item.Slug}", () => Models.MakeForGame(item.Model, item.Look)));

    /// Pictures of all models, including those that aren't garden items, such as coins.
    static IEnumerable<Asset> OfModels() =>
        from model in Models.All
        from look in model.Variants
        select Picture(
            $"things/{Slug($"{model.Name} {look}")}",
            () => ItemPictures.Take(Models.MakePosed(model.Name, look), PictureSize, model.Spot == Spot.Treasure),
            FixedPictureIds.ByModel.GetValueOrDefault(look.Length > 0 ? $"{model.Name}, {look}" : model.Name, []));

    static IEnumerable<Asset> OfGardens() => Setting.All.SelectMany(static setting => (Asset[])
    [
        Scene($"gardens/{setting.Slug}", () => setting.Make()),
        Picture(
            $"gardens/{setting.Slug}-picture",
            () => GardenPictures.Take(setting.Scene, filled: true, 1024, 768),
            setting == Setting.All[0] ? [SeriesPicture] : []),
        Picture($"gardens/{setting.Slug}-before", () => GardenPictures.Take(setting.Scene, filled: false, 1024, 1624)),
        Picture($"gardens/{setting.Slug}-after", () => GardenPictures.Take(setting.Scene, filled: true, 1024, 1624)),
    ]);

    /// Growth stages of a plant in its pot. Each has a picture, a scene, and an animated scene in which the plant reaches it.
    static IEnumerable<Asset> OfPlants() => Seed.All.SelectMany(static seed => seed.Stages.SelectMany(static stage => (Asset[])
    [
        Scene(stage.Address, () => Nursery.Make(stage.Seed.Item.Model, stage.Growth)),
        Scene($"{stage.Address}-growing", () => Nursery.MakeGrowing(stage.Seed.Item.Model, stage.Growth)),
        Picture($"{stage.Address}-picture", () => ItemPictures.Take(Nursery.Make(stage.Seed.Item.Model, stage.Growth), PictureSize)),
    ]).Append(Scene(seed.Card, () => Nursery.MakeIsland(seed.Item.Model, seed.Item.Look))));

    /// Pictures of seed packs, boxes and regions. Those with a fixed number are requested by the game itself.
    static IEnumerable<Asset> OfSeeds() =>
    [
        .. Rarity.All.SelectMany(static rarity => (Asset[])
        [
            Picture($"nursery/paper-{Slug(rarity.Text)}", () => Task.Run(() => SeedPackPicture.DrawPaper(rarity))),
            Picture($"nursery/print-{Slug(rarity.Text)}", () => Task.Run(() => SeedPackPicture.DrawPrint(rarity))),
        ]),
        Picture("nursery/meadow", static () => ItemPictures.Take(Nursery.MakeMeadow(), PictureSize), 2499),
        Picture("nursery/land", static () => Task.Run(SeedPackPicture.DrawLand)),
        .. Region.All.Append(Region.Next)
            .Select(static region => Picture($"nursery/{region.Slug}", () => GardenPictures.Take(region.Habitat, filled: false, 768, 576))),
        .. Region.All.SelectMany(static region => (Asset[])
        [
            Picture(
                $"nursery/{region.Slug}-pack",
                async () => SeedPackPicture.Draw(region, await ItemPictures.Take(Models.Make(region.Seeds.First().Item.Model), PictureSize)),
                region == Region.Meadow ? [PackPicture] : []),
            Picture($"nursery/{region.Slug}-backdrop", () => Task.Run(() => SeedPackPicture.DrawBackdrop(region))),
        ]),
        .. SeedBox.All.SelectMany(static box => (Asset[])
        [
            Picture(
                box.Picture,
                () => ItemPictures.Take(Nursery.MakeBox(box.Paper), PictureSize),
                box == SeedBox.Mixed ? [WelcomePicture, PassBoxPicture] : []),
            Picture($"{box.Picture}-empty", () => Task.Run(() => SeedBoxPicture.Draw(box)), box == SeedBox.Mixed ? [EmptyBoxPicture] : []),
        ]),
        Picture("nursery/box-front", static () => Task.Run(SeedBoxPicture.DrawFront), 28474),
        Picture("nursery/box-packets", static () => Task.Run(SeedBoxPicture.DrawPackets), 28476),
    ];

    /// Pictures of each season, and those that all seasons share. The shared ones have fixed numbers.
    static IEnumerable<Asset> OfSeasons() => Season.All.SelectMany(static season => (Asset[])
    [
        Picture(season.Vine, () => SeasonArtwork.DrawVine(season.Place)),
        Picture(season.Beam, () => SeasonArtwork.DrawBeam(season.Place)),
        Picture(season.Flower, () => SeasonArtwork.DrawFlower(season.Place)),
        Picture(season.Picture, () => ItemPictures.Take(SeasonArtwork.MakeIsland(season.Shown), 800), season.IsOfNewcomers ? [PassPicture] : []),
        Picture(season.Walk, () => GardenPictures.Take(season.Place, filled: false, 750, 1000)),
    ]).Concat(
    [
        Picture("seasons/rope", SeasonArtwork.DrawRope, 2481),
        Picture("seasons/marker", SeasonArtwork.DrawMarker, 2482),
    ]);

    /// Pictures of fairs: the figures at each level, the scenery, and the tokens.
    static IEnumerable<Asset> OfFairs() =>
    [
        .. Fair.All.SelectMany(static fair => fair.Animals).SelectMany(static animal => Enumerable.Range(0, Fair.Levels + 1)
            .Select(level => Picture(Fair.Picture(animal, level),
                () => OrthographicPictures.Take(FairTopiaries.Make(animal, level / (float)Fair.Levels), new(0, 0.93f), new(2.1f), PictureSize)))),
        .. Fair.All.SelectMany(static fair => (Asset[])
        [
            Picture(fair.Ground, () => GardenPictures.Take(fair.Scene, filled: false, 750, 1200)),
            Picture(fair.Won, () => GardenPictures.Take(fair.Scene.Won, filled: false, 750, 1180)),
        ]),
        Picture("things/clipper", static () => Task.Run(static () => TokenPicture.Draw("ContentCut", "#9ADB72 #3F8E30", 256))),
        Picture("things/mushroom", static () => Task.Run(static () => TokenPicture.Draw("Mushroom", "#F7B26A #B8482A", 256))),
        Picture("things/anchor", static () => Task.Run(static () => TokenPicture.Draw("Anchor", "#7CC4EA #2F6FA8", 256))),
    ];

    /// Pictures of the tree with daily gifts and of the big present. All have fixed numbers.
    static IEnumerable<Asset> OfGifts() =>
    [
        Picture("gifts/tree", GiftTree.Draw, 2490),
        Picture("gifts/hanging-teal", static () => GiftTree.DrawHanging("teal"), 2491),
        Picture("gifts/hanging-violet", static () => GiftTree.DrawHanging("violet"), 2492),
        Picture("gifts/hanging-rose", static () => GiftTree.DrawHanging("rose"), 2493),
        Picture("gifts/big", static () => GiftTree.DrawBig(), 23785),
        Picture("gifts/big-full", static () => GiftTree.DrawBig(paper: "#2F8F58 #8ADC9C"), 24798),
        Picture("gifts/big-lid", static () => GiftTree.DrawBig(hasBox: false, paper: "#2F8F58 #8ADC9C"), 24834),
        Picture("gifts/big-box", static () => GiftTree.DrawBig(hasLid: false, paper: "#2F8F58 #8ADC9C"), 24835),
    ];

    static IEnumerable<Asset> OfOffers() =>
    [
        Picture("offers/noticeboard", Noticeboard.Draw, 2496),
        Picture("offers/pond", FrogPond.Draw),
        Picture("offers/banner", FrogPond.DrawBanner),
        .. Enumerable.Range(0, FrogPond.Stones).Select(static number => Picture($"offers/stone-{number + 1}", () => FrogPond.DrawStone(number))),
    ];

    static IEnumerable<Asset> OfTrees() => [Picture("trees/wood", NeighbourWood.Draw, 1040), Picture("trees/own", NeighbourWood.DrawOwnTree, 2494)];

    static IEnumerable<Asset> OfSharedCan() => [Scene($"gardens/{Garden.SharedCanName}", Garden.MakeSharedCan)];

    static IEnumerable<Asset> OfChallenges() =>
    [
        .. Series.Badges.Select(static badge => Picture(badge.Address, () => Task.Run(() => TokenPicture.Draw(badge.Sign, badge.Colors, 256)))),
        .. Sponsor.All.Select(static sponsor => Picture(sponsor.Picture, () => Task.Run(() => SponsorPicture.Draw(sponsor)))),
    ];

    /// Sprite sheet that replaces the icons inside texts while a setting says so.
    static IEnumerable<Asset> OfTextIcons() => [Picture("icons/texts", static () => Task.Run(SymbolSheet.Draw), 28504) with { Sizes = [] }];

    /// Pictures for friends: a banner, and the blurred faces that players without friends see.
    static IEnumerable<Asset> OfFriends() =>
    [
        Picture("friends/banner", static () => GardenPictures.Take(Setting.All[^1].Scene, filled: true, 1280, 560), 32468, 30059),
        .. Face.All.Select(static (face, i) => Picture(
            $"friends/far-{Slug(face.Flower)}", () => FacePicture.Draw(face, PictureSize, blur: 20), FirstBlurredFacePicture + i)),
    ];

    /// Pictures for the gardening facts about plants.
    static IEnumerable<Asset> OfPlantGuides() =>
        from bed in PlantGuide.All.DistinctBy(static guide => guide.Picture)
        select Picture(bed.Picture, () => PlantPictures.Take(bed.Shown.Model, bed.Shown.Look, 640, 440));

    static IEnumerable<Asset> OfCategories() =>
        from icon in CategoryIcons.All
        from state in new[] { (Name: "selected", Color: "#3F8E30"), (Name: "unselected", Color: "#FFFFFF"), (Name: "disabled", Color: "#ACB2C3") }
        select Picture($"icons/{Slug(icon)}-{state.Name}", () => Task.Run(() => IconPicture.Draw(icon, state.Color, IconSize))) with { Sizes = [] };

    static IEnumerable<Asset> OfSounds() =>
        Sound.All.Select(static sound => new Asset($"sounds/{Slug(sound.Name)}", "ogg", () => Task.Run(sound.Make), [.. sound.Numbers]));

    static IEnumerable<Asset> OfFaces() =>
        Face.All.Select(static face => Picture($"faces/{Slug(face.Flower)}", () => FacePicture.Draw(face, PictureSize), face.Number));

    static Asset Scene(string address, Func<Bundle> make) => new(address, "and", () => Task.Run(() => make().ToBytes()));

    static Asset Picture(string address, Func<Task<byte[]>> draw, params int[] numbers) =>
        new(address, "and", async () => new Bundle("picture").Add("picture.png", await draw()).ToBytes(), numbers) { Sizes = smaller };

    /// "A Path to the Bench" is a-path-to-the-bench in addresses.
    public static string Slug(string name) =>
        string.Concat(name.ToLowerInvariant().Select(static letter => char.IsAsciiLetterOrDigit(letter) ? letter : '-')).Replace("--", "-").Trim('-');
}
