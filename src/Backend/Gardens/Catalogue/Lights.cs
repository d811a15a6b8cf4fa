namespace Hollyrest.Backend.Gardens;

static class Lights
{
    public static readonly Model[] All =
    [
        new("garden lantern", Spot.Ground, ("iron", new LampPost()), ("copper", new LampPost { Metal = MaterialColors.Copper, Post = 1.1f })),
        new("stone lantern", Spot.Ground, new StoneLantern()),
        new("paper lantern", Spot.Hanging, ("apricot", new PaperLantern()), ("white", new PaperLantern { Paper = "#F2E2BC #FFFFF2", Size = 0.25f }),
            ("red", new PaperLantern { Paper = "#C22C1E #FF8A5A" })),
        new("pierced lamp", Spot.Hanging, ("brass", new HangingLamp()), ("copper", new HangingLamp { Metal = MaterialColors.Copper })),
        new("wall lantern", Spot.Wall, ("iron", new Sconce()), ("brass", new Sconce { Metal = MaterialColors.Brass })),
        new("string of lamps", Spot.Ground, new LampString()),
        new("storm lantern", Spot.Table, ("iron", new LampPost { Post = 0 }), ("white", new LampPost { Post = 0, Metal = MaterialColors.White }),
            ("brass", new LampPost { Post = 0, Metal = MaterialColors.Brass })),
        new("fire bowl", Spot.Ground, new FirePlace(Hearth.Bowl)),
        new("ring of stones", Spot.Ground, new FirePlace(Hearth.Ring)),
        new("brazier", Spot.Ground, new FirePlace(Hearth.Brazier)),
        new("chiminea", Spot.Ground, new FirePlace(Hearth.Chiminea)),
        new("fire table", Spot.Ground, new FirePlace(Hearth.Table)),
    ];
}
