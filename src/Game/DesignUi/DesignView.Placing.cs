using System.Numerics;
using Tollmere.Scene.SpawnerAlignment;

namespace Hollyrest;

/// Placement of the slot icons, price tags and ground highlight over the garden, so that they cover little of it.
public partial class DesignView
{
    const float MinBubbleSize = 1, DefaultBubbleSize = 90;

    /// Separation weights of the icons: a heavier icon gives way more to the others.
    const float SurfaceIconWeight = 0.1f, ItemIconWeight = 2;

    /// Cost factors for what a price tag overlaps. First: another tag, whose price it hides. Second: an icon, whose taps it takes, or an overlay such as the
    /// progress indicator, which hides the tag.
    const float TagOverlapCost = 4, IconOverlapCost = 20;

    /// Cost of each unit between a tag and its preferred position, measured in covered area.
    const float DistanceCost = 12;

    /// Distance from its item beyond which a tag reads as the price of something else, and the extra cost of each unit beyond it.
    const float MaxTagDistance = 36, ExcessDistanceCost = 300;

    static readonly Vector2 tagSize = new(136, 46);

    /// Height below which an item would be hidden by its own price tag.
    const float Small = 90;

    /// From the middle of an icon, the best first.
    static readonly Vector2[] tagOffsets =
        [new(0, 38), new(25, 43), new(-25, 43), new(0, 0), new(0, -38), new(55, 0), new(-55, 0), new(45, 25), new(-45, 25), new(45, -25), new(-45, -25)];

    /// Candidate offsets further away, for when all of tagOffsets are taken.
    static readonly Vector2[] further =
    [
        .. from distance in (float[])[30, 60, 90, 120, 150, 180]
           from turn in Enumerable.Range(0, 16)
           select distance * new Vector2(1.5f * MathF.Sin(turn * MathF.Tau / 16), MathF.Cos(turn * MathF.Tau / 16)),
    ];

    readonly SlotHighlight light = null!;

    /// Areas in the upper right corner where a price tag would be hidden behind the currencies or the token counter.
    readonly Rectangle currencyArea = null!, tokenCounterArea = null!;

    /// Area of the token counter, which icons keep clear of.
    readonly Shape coopShape = null!;

    /// The counter of tokens, which hangs below the purse.
    public Rectangle Tokens => coopAnimator.Corner;

    /// Overlay areas that icons and tags keep clear of. A tutorial hint moves the icons below the currencies, which are no obstacle then.
    IEnumerable<Shape> Obstacles => coveredMargins.Z > 0 ? additionalShapes : additionalShapes.Concat(currencyShapes);

    void PlaceIcons(Camera camera)
    {
        separator.Shapes.Clear();
        foreach (var one in ActiveIcons)
        {
            var spawner = one.GetSpawner()!;
            one.SetSubSpawnerIndicator(spawner.IsStackable);
            SetSize(one, spawner);
            var above = spawner.Object.Position + Vector3.UnitY * spawner.Size.Y / 2 + spawner.IconOffset;
            // RectSeparator doesn't push icons apart that have the same centre, such as those of a table and its chairs. The index gives each a small offset.
            one.Object.Position = new(ToWindow(camera, above) + new Vector2(one.Index * 0.01f, 0), 0);
            // The icons of walls and floors stay on their surface, and all others make way.
            one.Shape.Weight = spawner.SpawnerSubModule is MaterialReplacementSpawner ? SurfaceIconWeight : ItemIconWeight;
            separator.Shapes.Add(one.Shape);
        }
        if (coopAnimator.IsCounterVisible && coveredMargins.Z == 0) separator.Shapes.Add(coopShape);
        separator.Shapes.AddRange(Obstacles);
        separator.Separate();
        SetHitAreas();
        light.Show(ViewState == IconViewState.ShowNone ? null : design!.SelectedSpawner ?? TutorialIcon?.GetSpawner(),
            design!.SceneData.Spawners, GetIconsLayerProjection(camera));
        PlaceTags(camera);
    }

    static Vector2 ToWindow(Camera camera, Vector3 point) => camera.ToScreen(point).AsVector2() / new Vector2(camera.Size.Width, camera.Size.Height) * Window;

    Func<Vector3, Vector2> GetIconsLayerProjection(Camera camera) => point => iconsLayer.ToLocal(ToWindow(camera, point));

    /// Extends the hit area of each icon beyond what is drawn, up to the next icon.
    void SetHitAreas()
    {
        List<SpawnerIcon> shown = [.. ActiveIcons.Where(static icon => icon.GetVisibility())];
        foreach (var one in shown)
        {
            var distances = shown.Where(other => other != one)
                .Select(other => Vector2.Distance(other.Rectangle.LocalPosition, one.Rectangle.LocalPosition));
            one.SetHitArea(distances.Append(DefaultBubbleSize).Min());
        }
    }

    static void SetSize(SpawnerIcon icon, Spawner spawner)
    {
        if (spawner.CategoryList is not [var category, ..]) return;
        float bubble = category.BubbleSize > MinBubbleSize ? category.BubbleSize : DefaultBubbleSize;
        icon.Rectangle.Size = new(bubble);
        icon.SetSpriteSize(category.IconSize);
        icon.SetBorderWidth(bubble, category.BorderWidth);
    }

    /// Places the price tags. The tag of the selected item lies right above it unless an icon is in the way; the others go where they cover the least of icons,
    /// small items and other tags.
    void PlaceTags(Camera camera)
    {
        var shapes = ActiveIcons.Where(static icon => icon.GetVisibility()).Select(static icon => icon.Shape).Concat(Obstacles);
        var things = ActiveIcons.Where(static icon => icon.GetSpawner() is { Instance: not null })
            .ToDictionary(static icon => icon, icon => Seen(camera, BoxOf(icon.GetSpawner()!)));
        List<Rect> taken =
        [
            .. shapes.Select(static shape => Around(shape.RectTransform.LocalPosition, shape.RectTransform.Size)),
            .. things.Values.Where(static thing => thing.Height < Small && thing.Width < tagSize.X),
        ];
        List<Rect> open = [.. ActiveIcons.Where(static icon => icon.GetVisibility())
            .Select(static icon => Around(icon.Rectangle.LocalPosition, icon.Rectangle.Size))];
        List<Rect> over = [.. Obstacles.Select(static shape => Around(shape.RectTransform.LocalPosition, shape.RectTransform.Size))];
        List<Rect> inSight = [];
        foreach (var one in ActiveIcons.OrderByDescending(static icon => icon.IsSelected))
        {
            var (tag, size) = (one.PriceTag!.Rectangle, tagSize * one.PriceTag.Scale);
            bool isThere = things.TryGetValue(one, out var seen);
            if (isThere && one.IsSelected)
            {
                var above = Above(one.GetSpawner()!, size);
                bool isFree = GetCoveredArea(open, above, size) + GetCoveredArea(inSight, above, size) == 0;
                // The bounding box reaches higher than the visible part of the item.
                seen = seen with { Height = Math.Clamp(above.Y - size.Y / 2 - seen.Y, 0, seen.Height) };
                inSight.Add(seen);
                Put(tag, above, isFree ? [default] : [.. Beside(seen.Size + size).Select(way => seen.Center + way - above), .. further],
                    size, one.IsPreview, seen);
            }
            else if (isThere && one.IsPreview && seen.Height < Small) Put(tag, seen.Center, [.. Beside(seen.Size + size), .. further], size, about: seen);
            else Put(tag, one.Rectangle.LocalPosition, [.. tagOffsets, .. further], size, one.IsPreview, isThere ? seen : null);
        }
        foreach (var one in ActiveIcons.Where(static icon => icon.IsBorrowed))
        {
            if (one.GetSpawner() is not { Instance: not null } thing) continue;
            var (seen, face) = (Seen(camera, BoxOf(thing)), one.LenderIcon!.Rectangle);
            Put(face, new(seen.Center.X, seen.Y), GetFootOffsets(seen.Width, face.Width), face.Size);
        }

        Vector2 Above(Spawner thing, Vector2 size)
        {
            var at = iconsLayer.ToLocal(ToWindow(camera, TopOf(BoxOf(thing)))) + new Vector2(0, size.Y / 2);
            at.Y = MathF.Min(at.Y, (priceTagLayer.Height - size.Y) / 2);
            // A tutorial hint moves the tags down, clear of that corner.
            Rectangle[] corners = coveredMargins.Z > 0 ? [] : coopAnimator.IsCounterVisible ? [currencyArea, tokenCounterArea] : [currencyArea];
            foreach (var corner in corners)
            {
                var over = at + size / 2 - (corner.LocalPosition - corner.Size);
                if (over is { X: > 0, Y: > 0 }) at -= over.X < over.Y ? new(over.X, 0) : new(0, over.Y);
            }
            return at;
        }

        void Put(Rectangle tag, Vector2 near, IEnumerable<Vector2> ways, Vector2 size, bool isSeen = true, Rect? about = null)
        {
            var room = Vector2.Max(Vector2.Zero, (new Vector2(priceTagLayer.Width, priceTagLayer.Height) - size) / 2);
            tag.LocalPosition = ways.Select(way => Vector2.Clamp(near + way, -room, room))
                .MinBy(at => GetCoveredArea(taken, at, size) + TagOverlapCost * GetCoveredArea(inSight, at, size)
                    + IconOverlapCost * (GetCoveredArea(open, at, size) + GetCoveredArea(over, at, size))
                    + DistanceCost * Vector2.Distance(at, near)
                    + ExcessDistanceCost * (about is { } thing ? MathF.Max(0, Between(Around(at, size), thing) - MaxTagDistance) : 0));
            if (isSeen) inSight.Add(Around(tag.LocalPosition, size));
        }
    }

    /// Above, below, and to both sides.
    static Vector2[] Beside(Vector2 sizes) => [new(0, sizes.Y / 2), new(0, -sizes.Y / 2), new(sizes.X / 2, 0), new(-sizes.X / 2, 0)];

    /// Offsets for the lender's portrait at the foot of an item: below it, or else beside it, so that it covers little of the item.
    static Vector2[] GetFootOffsets(float width, float face) => [new(0, -face / 3), new((width + face) / 2, face / 3), new(-(width + face) / 2, face / 3)];

    /// Projects a bounding box onto the icon layer.
    Rect Seen(Camera camera, Bounds box)
    {
        List<Vector2> corners =
        [
            .. from x in (float[])[box.Min.X, box.Max.X]
               from y in (float[])[box.Min.Y, box.Max.Y]
               from z in (float[])[box.Min.Z, box.Max.Z]
               select iconsLayer.ToLocal(ToWindow(camera, new(x, y, z))),
        ];
        var from = corners.Aggregate(Vector2.Min);
        return new(from, corners.Aggregate(Vector2.Max) - from);
    }

    /// Bounding box of all models in the slot, in world space.
    static Bounds BoxOf(Spawner slot)
    {
        var parts = slot.AdditionalInstances.Prepend(slot.Instance!).SelectMany(static copy => copy.AllBelow<MeshRenderer>(inactive: true));
        var box = parts.Aggregate(Bounds.Empty, static (all, one) => all.Include(one.Bounds));
        return box.IsEmpty ? SpawnerAlignmentUtils.GetSpawnerBounds(slot) : box;
    }

    /// Top edge at the back of the box, which appears highest in the picture.
    static Vector3 TopOf(Bounds box) => new(box.Center.X, box.Max.Y, box.Min.Z);

    static Rect Around(Vector2 centre, Vector2 size) => new(centre.X - size.X / 2, centre.Y - size.Y / 2, size.X, size.Y);

    static float Between(Rect a, Rect b) => Vector2.Max(Vector2.Zero, Vector2.Max(a.Position - b.Position - b.Size, b.Position - a.Position - a.Size)).Length();

    static float GetCoveredArea(List<Rect> others, Vector2 at, Vector2 size) => others.Sum(other => Shared(Around(at, size), other));

    static float Shared(Rect a, Rect b) =>
        MathF.Max(0, MathF.Min(a.XMax, b.XMax) - MathF.Max(a.X, b.X)) * MathF.Max(0, MathF.Min(a.YMax, b.YMax) - MathF.Max(a.Y, b.Y));
}
