using System.Numerics;
using Hollyrest;
using SkiaSharp;
using Stage;

/// Tests in all gardens and in windows of different shapes that slots, icons and prices can be seen and pressed.
public sealed class GardenInSightTests : PlayingTest
{
    readonly (int, int) before = (Machine.ScreenWidth, Machine.ScreenHeight);

    [Theory, InlineData(650, 1400), InlineData(900, 900), InlineData(1600, 900)]
    public void Every_place_is_in_sight_while_one_chooses_and_while_one_does_not(int width, int height)
    {
        (Machine.ScreenWidth, Machine.ScreenHeight) = (width, height);
        List<string> hidden = [];
        foreach (var (view, design) in Gardens())
        {
            // Icons appear one after the other. All are visible by then.
            Frames(200);
            Look("closed", view, design.SceneData);
            Select(design, design.SceneData.Spawners[0]);
            Look("open", view, design.SceneData);
        }
        Assert.Empty(hidden);

        void Look(string picker, DesignView view, SceneData garden)
        {
            foreach (var slot in garden.Spawners)
                foreach (var foot in slot.SpawnerSubModule is AreaScatterSpawner { AreaPoints: { Count: > 0 } copies } ? copies : [slot.Object])
                {
                    var at = garden.Camera.ToScreen(foot.Position + slot.IconOffset).AsVector2();
                    if (Pointers.At(at) is not { } hit || !view.Object.Holds(hit))
                        hidden.Add($"{garden.Name}, {picker}: {slot.Name} at {at} is behind {Pointers.At(at)}");
                }
            // Icons may be close together, but must not cover each other.
            List<SpawnerIcon> icons = view.Icons.FindAll(static icon => icon.IsVisible);
            foreach (var (i, icon) in icons.Index())
            {
                if (Pointers.At(icon.Rectangle.WorldArea.Center) is not { } hit || !icon.Object.Holds(hit))
                    hidden.Add($"{garden.Name}, {picker}: the icon of {icon.Name} is behind another");
                hidden.AddRange(icons.Skip(i + 1).Where(other => Covers(icon, other))
                    .Select(other => $"{garden.Name}, {picker}: the icons of {icon.Name} and {other.Name} cover each other"));
            }
        }

        // Compares the circles as they are drawn, with their white rims, and not the touch areas.
        static bool Covers(SpawnerIcon one, SpawnerIcon other)
        {
            Rect a = Drawn(one), b = Drawn(other);
            return Vector2.Distance(a.Center, b.Center) < (a.Width + b.Width) / 2;
        }

        static Rect Drawn(SpawnerIcon icon) => icon.Object.Find("mark")!.Children[0].Rectangle!.WorldArea;
    }

    /// Slots for floors, walls and water replace a material. Their icon and their light are on that surface.
    [Theory, InlineData(650, 1400), InlineData(1600, 900)]
    public void Places_that_change_something_lie_on_what_they_change(int width, int height)
    {
        (Machine.ScreenWidth, Machine.ScreenHeight) = (width, height);
        List<string> astray = [];
        int seen = 0;
        foreach (var (view, design) in Gardens())
        {
            foreach (var slot in design.SceneData.Spawners)
            {
                if (slot.SpawnerSubModule is not MaterialReplacementSpawner { RenderersForMaterialReplacement: var covered }) continue;
                seen++;
                foreach (var selected in (Spawner?[])[null, slot])
                {
                    Select(design, selected);
                    Look(selected is null ? "icon" : "chosen icon", view.Icons[slot.SpawnerIndex].Rectangle.WorldArea.Center);
                    if (selected is not null) Look("light", view.Object.Below<SlotHighlight>()!.Rectangle.WorldArea.Center);
                }

                // A position is on the surface if hiding the surface changes the colour there.
                void Look(string what, Vector2 at)
                {
                    var before = ColorAt(design.SceneData.Camera, at);
                    covered.ForEach(static part => part.Object.ActiveSelf = false);
                    if (ColorAt(design.SceneData.Camera, at) == before) astray.Add($"{design.SceneData.Name}: the {what} of {slot.Name} lies beside it, at {at}");
                    covered.ForEach(static part => part.Object.ActiveSelf = true);
                }
            }
        }
        Assert.True(seen >= 7);
        Assert.Empty(astray);
    }

    static SKColor ColorAt(Camera camera, Vector2 at)
    {
        using var picture = Studio.Draw(() => Studio.Photograph(camera, Machine.ScreenWidth, Machine.ScreenHeight)).Result;
        camera.Target = null;
        using var pixels = SKBitmap.Decode(picture.ToPng());
        return pixels.GetPixel((int)at.X, Machine.ScreenHeight - 1 - (int)at.Y);
    }

    /// Fills every garden with previewed items, so that it is full of prices in the end.
    [Theory, InlineData(650, 1400), InlineData(480, 640), InlineData(1600, 900)]
    public void Prices_leave_each_open_place_to_the_finger_and_stay_with_their_things(int width, int height)
    {
        (Machine.ScreenWidth, Machine.ScreenHeight) = (width, height);
        List<string> hidden = [], far = [];
        foreach (var (view, design) in Gardens())
        {
            foreach (var slot in design.SceneData.Spawners.Where(static slot => slot.ShowIcon))
            {
                if (DesignManager.GetFittingItems(slot).Find(static item => item.CanPurchase() && !item.IsOwned()) is not { } item) continue;
                DesignManager.SelectSpawner(slot, doubleTap: false, logUndo: true);
                DesignManager.SelectItem(slot, item, logUndo: true);
                Until(() => slot is { IsLoading: false, Instance: not null });
                Frames(60);
                List<Rect> tags = [.. view.Icons.Where(static icon => icon.PriceTag!.IsPreview)
                    .Select(static icon => icon.PriceTag!.Object.Below<Button>()!.Rectangle.WorldArea)];
                Assert.NotEmpty(tags);
                if (slot.AdditionalInstances.Count == 0 && Distance(view.Icons[slot.SpawnerIndex], slot) > 70)
                    far.Add($"{design.SceneData.Name}: {slot.Name} has its price too far away");
                foreach (var open in view.Icons.Where(static icon => icon.IsVisible))
                {
                    var area = open.Rectangle.WorldArea;
                    var finger = new Rect(area.Center - area.Size * 0.3f, area.Size * 0.6f);
                    if (tags.Exists(finger.Overlaps)) hidden.Add($"{design.SceneData.Name}: {open.Name} once {slot.Name} is chosen");
                }
            }
        }
        Assert.Empty(hidden);
        Assert.Empty(far);
    }

    /// Distance in pixels between the price and the item on the screen.
    static float Distance(SpawnerIcon icon, Spawner slot)
    {
        var tag = icon.PriceTag!.Object.Below<Button>()!.Rectangle.WorldArea;
        var boxes = slot.AdditionalInstances.Prepend(slot.Instance!).SelectMany(static copy => copy.AllBelow<MeshRenderer>()).Select(static part => part.Bounds);
        return boxes.Select(Away).DefaultIfEmpty().Min();

        float Away(Bounds box)
        {
            var corners = Enumerable.Range(0, 8).Select(i => new Vector3(
                (i & 1) == 0 ? box.Min.X : box.Max.X, (i & 2) == 0 ? box.Min.Y : box.Max.Y, (i & 4) == 0 ? box.Min.Z : box.Max.Z))
                .Select(corner => DesignManager.DesignData!.SceneData.Camera.ToScreen(corner).AsVector2()).ToList();
            Vector2 from = corners.Aggregate(Vector2.Min), to = corners.Aggregate(Vector2.Max);
            return Vector2.Max(Vector2.Zero, Vector2.Max(tag.Position - to, from - tag.Position - tag.Size)).Length();
        }
    }

    static DesignManager DesignManager => Engine.Get<DesignManager>()!;

    /// Opens every garden, one after the other.
    static IEnumerable<(DesignView View, DesignData Design)> Gardens()
    {
        foreach (var challenge in GlobalData.GameData!.Challenges.GetAll().DistinctBy(static challenge => challenge.SceneId))
        {
            Complete(DesignManager.LoadScene(challenge.Scene, new(challenge) { IsDebug = true }));
            Until(static () => Canvas.TopScreen?.Get<DesignScreen>() is { IsAnimating: false });
            yield return (Canvas.TopScreen!.Below<DesignView>()!, DesignManager.DesignData!);
        }
    }

    static void Select(DesignData design, Spawner? place)
    {
        design.SelectedSpawner = place;
        Canvas.TopScreen!.Get<DesignScreen>()!.SetDirty();
        Frames(60);
    }

    public override void Dispose()
    {
        base.Dispose();
        (Machine.ScreenWidth, Machine.ScreenHeight) = before;
    }
}
