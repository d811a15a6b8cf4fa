using Stage;

namespace Hollyrest.Backend.Gardens;

/// Catalogue of materials for floors, walls, riverbeds and ponds.
static class Coverings
{
    public static readonly Pattern
        Sandstone = new Flags("sandstone flags", "#C2A47C #EBD6B2", "#8E7858"),
        Slate = new Flags("slate flags", "#4E5A62 #8C9AA2", "#363E44") { Count = 5 },
        Brick = new Bricks("brick paving", "#96452E #D98160", "#B8A48C") { Count = 5 },
        Terracotta = new Bricks("terracotta tiles", "#B5623A #E59A6A", "#D9C4A4", Bond.Square) { Gloss = 0.12f },
        Decking = new Bricks("larch decking", "#8E6440 #CFA26C", "#3E2C1E", Bond.Boards) { Count = 1, Long = 9 },
        Stars = new Zellige("star tiles", "#1B3FA0 #4A7EE8", "#EFE6D0 #FFFFFF", "#C9BC9C") { Gloss = 0.35f, Metres = 1.2f },
        Marble = new Bricks("chequered marble", "#DAD6CC #FBFAF6", "#8A8A84", Bond.Square) { Count = 4, Other = "#22282C #4A5258", Gloss = 0.3f },
        Gravel = new Pebbles("pale gravel", "#CFC4B0 #F6F0E4", "#C2B69E #CFC4B0") { Metres = 1, Count = 2000, Size = 0.018f },
        River = new Pebbles("river pebbles", "#6E7A80 #C6CCC8", "#4A5254") { Size = 0.045f, Count = 420, Long = 1.5f },
        Red = new Pebbles("red gravel", "#A8523A #E8A07E", "#7E3A28") { Size = 0.022f },
        Lava = new Pebbles("lava gravel", "#3A2E30 #7A5E5A", "#241C1E") { Size = 0.028f, Count = 700 },
        Bark = new Pebbles("bark mulch", "#5E3A22 #A5703F", "#3A2416") { Size = 0.018f, Long = 3 };

    public static readonly Model[] All =
    [
        .. from pattern in new[] { Sandstone, Slate, Brick, Terracotta, Decking, Stars, Marble, Gravel, River, Red, Lava, Bark }
            select new Model(pattern.Name, Spot.Material, new Sample(Kind.Floor, () => pattern.Material)),
        Paint("chalk white", "#DAD6C8 #FDFBF2"), Paint("cobalt blue", "#16389C #3E6EE0"),
        Paint("terracotta", "#A84E2C #E08A5E"), Paint("ochre", "#B57A1E #EDB84E"),
            Paint("sage green", "#6A8464 #A9C0A0"), Paint("blush pink", "#C28478 #F2C2B4"),
        Water("clear water", "#5FB0C8"), Water("jade water", "#3F9A82"), Water("night blue water", "#24508A"),
        Water("turquoise water", "#3CB8BE"), Water("silver water", "#9DB2BC"),
    ];

    static Model Paint(string name, ColorRamp tone)
    {
        var plaster = new Plaster(name + " plaster", tone);
        return new(name, Spot.Material, new Sample(Kind.Wall, () => plaster.Material, tone));
    }

    static Model Water(string name, string color)
    {
        var water = StandardMaterials.Water.Copy();
        (water.Name, water.Color) = (name, Color.Parse(color));
        return new(name, Spot.Material, new Sample(Kind.Water, () => water));
    }
}
