using System.Numerics;
using Hollyrest;
using Stage;

public sealed class SlotTests : GardenTest
{
    static Spawner Slot(string attributes = "") => Garden($"<Spawner {attributes}/>").Spawners[0];

    [Fact]
    public void Slots_count_in_the_order_of_the_garden_without_sleeping_ones_and_members_of_groups()
    {
        var garden = Garden("""
            <Spawner name='left'/>
            <Object><Spawner categoryFilterIds='1000'/><Spawner active='no'/></Object>
            <Spawner spawnerType='Group' categoryFilterIds='1002'><With><GroupSpawner linkedSpawners='#left, #right'/></With><Spawner name='right'/></Spawner>
            <Spawner categoryFilterIds='1005'/>
            """);
        Assert.Equal(["Spawner_Small Plant_SingleLocation", "Spawner_Large Plant_Group", "Spawner_Dining Table_SingleLocation"],
            garden.Spawners.Select(static slot => slot.Name));
        Assert.Equal([0, 1, 2], garden.Spawners.Select(static slot => slot.SpawnerIndex));
        Assert.Equal(["Spawner_Large Plant_Group", "Spawner_Small Plant_SingleLocation", "Spawner_Dining Table_SingleLocation"],
            garden.SortedSpawners.Select(static slot => slot.Name));
        Assert.Equal([1], garden.GetAllRequiredSpawnersIds());
        Assert.True(canvas.UITargetExists("spawner2"));
    }

    [Theory]
    [InlineData("categoryFilterIds='1001, 1005'", 2 | 1 | 32)]
    [InlineData("", long.MaxValue)]
    [InlineData("categoryFilterNames='Small Plant, All, Tree'", 1 | 4)]
    [InlineData("categoryFilterNames='Small plant'", 1, "MigrateFilterNamesToIds: No category exist with the name: Small plant")]
    [InlineData("categoryFilterIds='1000, 7'", 1, "a category that content doesn't have")]
    public void A_slot_takes_the_categories_that_it_names(string attributes, long mask, string? error = null)
    {
        Assert.Equal(mask, Slot(attributes).FilterMask);
        Assert.Equal(error is not null, TakeErrors().Exists(text => text.Contains(error!)));
    }

    [Fact]
    public void What_was_chosen_last_stands_there_however_late_the_others_come()
    {
        var slot = Slot();
        var (rose, tulip, daisy) = (new TaskCompletionSource(), new TaskCompletionSource(), new TaskCompletionSource());
        Package first = Item("rose", rose.Task), second = Item("tulip", tulip.Task);
        var told = new List<string>();
        _ = slot.LoadAsset([first], _ => told.Add("rose"));
        _ = slot.LoadAsset([second], _ => told.Add("tulip"));
        tulip.SetResult();
        rose.SetResult();
        Frames(60);
        Assert.Equal(["tulip"], told);
        Assert.Equal(("tulip", 0, 1), (slot.Instance!.Name, first.ReferenceCount, second.ReferenceCount));

        // The slot is cleared before its item has loaded.
        _ = slot.LoadAsset([Item("daisy", daisy.Task)], _ => told.Add("daisy"));
        slot.RemoveItem();
        daisy.SetResult();
        Frames(60);
        Assert.Equal(["tulip"], told);
        Assert.Equal((null, 0), (slot.Instance, second.ReferenceCount));
    }

    [Fact]
    public void An_item_that_cannot_be_loaded_leaves_the_slot_free_for_the_next()
    {
        var slot = Slot();
        var broken = Item("rose", Task.FromException(new IOException("the disk is gone")));
        Fill(slot, broken);
        Assert.Equal((true, null, null, 0), (slot.HasAssetLoadingError, slot.Instance, slot.PackageKey, broken.ReferenceCount));
        Assert.Contains("the disk is gone", TakeErrors()[0]);
        Fill(slot, Item("tulip"));
        Assert.Equal((false, "tulip"), (slot.HasAssetLoadingError, slot.Instance?.Name));
    }

    [Fact]
    public void An_area_has_a_copy_on_each_point_and_neighbours_differ()
    {
        var slot = Garden("""
            <Spawner spawnerType='Area'><With><AreaScatterSpawner areaPoints='#a, #b, #c' secondaryAreaPoints='#d'/></With>
              <Object name='a' position='1 0 0'/><Object name='b' position='2 0 0'/><Object name='c' position='3 0 0'/><Object name='d' position='4 0 0'/>
            </Spawner>
            """).Spawners[0];
        slot.Object.Find("b")!.DestroyNow();
        Fill(slot, Item("rose", inside: """
            <Object name='red'/><Object name='white'/><Object name='pink'/>
            <With><ItemAdditionalSpawnerData primaryInstances='#red, #white' secondaryInstances='#pink'/></With>
            """));
        var copies = slot.AdditionalInstances.Prepend(slot.Instance!).ToList();
        Assert.Equal([1, 3, 4], copies.Select(static copy => copy.Position.X));
        Assert.Equal(["red", "white", "pink"],
            copies.Select(static copy => copy.Children.Single(static look => look.Name is "red" or "white" or "pink" && look.ActiveSelf).Name));

        Fill(slot, Item("tulip"));
        Assert.Equal(3, slot.Object.AllBelow<MeshRenderer>().Count());
        slot.RemoveItem();
        Assert.Empty(slot.Object.AllBelow<MeshRenderer>());
    }

    [Fact]
    public void A_group_fills_and_empties_all_its_slots_and_takes_only_what_fits_the_smallest()
    {
        var garden = Garden("""
            <Spawner spawnerType='Group' size='9'><With><GroupSpawner linkedSpawners='#left, #right'/></With></Spawner>
            <Spawner name='left' size='2 1 1' sizeLimitX='yes'/><Spawner name='right' size='3 1 1' sizeLimitX='yes'/>
            """);
        var slot = Assert.Single(garden.Spawners);
        Assert.Equal((new(2, 9, 9), true, false), (slot.Size, slot.SizeLimitX, slot.SizeLimitY));
        Assert.All(((GroupSpawner)slot.SpawnerSubModule).Members, static member => Assert.Equal(-1, member.SpawnerIndex));
        Assert.False(garden.AllSpawnersFilled());
        Fill(slot, Item("rose"));
        Assert.Equal(2, garden.Object.AllBelow<MeshRenderer>().Count());
        Assert.True(garden.AllSpawnersFilled());
        slot.RemoveItem();
        Assert.Empty(garden.Object.AllBelow<MeshRenderer>());
    }

    [Fact]
    public void A_floor_gets_back_what_it_was_made_of()
    {
        Material grass = new("grass"), gravel = new("gravel"), tiles = new("tiles");
        object? Find(Type type, string name) => type == typeof(Material) ? new[] { grass, gravel, tiles }.FirstOrDefault(one => one.Name == name) : null;
        var garden = Templates.Parse("""
            <SceneData flat='no'>
              <MeshRenderer name='lawn' sharedMaterials='grass'/><MeshRenderer name='path' sharedMaterials='gravel'/>
              <Spawner spawnerType='MaterialReplacement'><With><MaterialReplacementSpawner renderersForMaterialReplacement='#lawn, #path'/></With></Spawner>
            </SceneData>
            """, "garden", Find)!.Copy().Get<SceneData>()!;
        IEnumerable<string> Covered() =>
            garden.Object.Children.SelectMany(static one => one.Components.OfType<MeshRenderer>()).Select(static renderer => renderer.SharedMaterial!.Name);

        var holder = Templates.Parse("<MaterialReplacementHolder flat='no' replacementMaterials='tiles'/>", "tiles", Find);
        var item = new Package("tiles") { ProcessMethod = package => Task.FromResult(package.Data = holder) };
        Complete(item.Load());
        Fill(garden.Spawners[0], item);
        Assert.Equal(["tiles", "tiles"], Covered());
        garden.Spawners[0].RemoveItem();
        Assert.Equal(["grass", "gravel"], Covered());
    }

    [Fact]
    public void A_garden_gets_what_it_shares_with_others()
    {
        var tiles = new Material("tiles");
        Engine.Add<CommonResourcesManager>().LoadedCommonResources = new()
        {
            ["fountain"] = Templates.Parse("<Object name='fountain' flat='no' active='false'/>")!,
            ["tiles"] = Templates.Parse("<CommonResourceMaterialHolder name='tiles' flat='no' material='tiles'/>", "tiles", (_, _) => tiles)!,
        };
        var garden = Garden("""
            <MeshRenderer name='path'/>
            <ExternalResourceHolder name='middle' position='1 0 2' commonResourceName='fountain'/>
            <ExternalResourceHolder externalResourceType='Material' commonResourceName='tiles' targetMaterialMeshRenderer='#path'/>
            <ExternalResourceHolder commonResourceName='nothing'/>
            """);
        Frames(2);
        var fountain = Assert.Single(garden.Object.Children.Single(static one => one.Name == "middle").Children);
        Assert.Equal(("fountain", true, new Vector3(1, 0, 2)), (fountain.Name, fountain.IsActive, fountain.Position));
        Assert.Same(tiles, garden.Object.Below<MeshRenderer>()!.SharedMaterial);
        Assert.Contains("common resource nothing", Assert.Single(TakeErrors()));
    }
}
