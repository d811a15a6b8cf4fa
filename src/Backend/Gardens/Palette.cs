using Stage;

namespace Hollyrest.Backend.Gardens;

/// The colours that gardens are made of.
static class Palette
{
    public static readonly Color Lawn = Color.Parse("#6EA546"), LawnLight = Color.Parse("#88B756"), Blade = Color.Parse("#8CC05A"), BladeTip = Color.Parse("#BBDC80");
    public static readonly Color LeafDark = Color.Parse("#3F8A35"), Leaf = Color.Parse("#5DAF3F"), LeafLight = Color.Parse("#9BD256");
    public static readonly Color HedgeDark = Color.Parse("#24613A"), Hedge = Color.Parse("#3A8A48");
    public static readonly Color Blossom = Color.Parse("#F7B3BF"), BlossomDark = Color.Parse("#D97F93");
    public static readonly Color Bark = Color.Parse("#6B4A36"), BarkLight = Color.Parse("#8A6248");
    public static readonly Color Wood = Color.Parse("#D08B4A"), WoodDark = Color.Parse("#9A5E2E"), Soil = Color.Parse("#5A3524"), SoilLight = Color.Parse("#7F4E33");
    public static readonly Color Stone = Color.Parse("#D8CBB0"), StoneDark = Color.Parse("#A39478");
    public static readonly Color Clay = Color.Parse("#E07B4A"), ClayDark = Color.Parse("#B4562F"), Teal = Color.Parse("#55B3A6"), TealDark = Color.Parse("#2F7F7C");
    public static readonly Color Centre = Color.Parse("#F2B233"), Lavender = Color.Parse("#A58BE0"), LavenderDark = Color.Parse("#7456B8");
    public static readonly Color Cloud = Color.Parse("#FBFBF6"), CloudShade = Color.Parse("#C9DCE4");
    public static readonly Color[] Petals = [Color.Parse("#FFFFFF"), Color.Parse("#F78FA9"), Color.Parse("#FFD95C"), Color.Parse("#C39BF0"), Color.Parse("#FF9B6A")];
}
