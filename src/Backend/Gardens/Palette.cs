using Stage;

namespace Hollyrest.Backend.Gardens;

/// The colours that gardens are made of.
static class Palette
{
    public static readonly Color Lawn = Color.Parse("#6AA83C"), LawnLight = Color.Parse("#7DBA48"), Blade = Color.Parse("#86C24E");
    public static readonly Color LeafDark = Color.Parse("#3F8A35"), Leaf = Color.Parse("#5DAF3F"), LeafLight = Color.Parse("#8CCB52"), Hedge = Color.Parse("#2F7F45");
    public static readonly Color Blossom = Color.Parse("#EFA0AE"), BlossomDark = Color.Parse("#D07C8E");
    public static readonly Color Bark = Color.Parse("#6B4A36"), BarkLight = Color.Parse("#8A6248");
    public static readonly Color Wood = Color.Parse("#C98343"), WoodDark = Color.Parse("#9A5E2E"), Soil = Color.Parse("#6A3F28"), SoilLight = Color.Parse("#7F4E33");
    public static readonly Color Stone = Color.Parse("#CFC1A4"), StoneDark = Color.Parse("#A39478");
    public static readonly Color Clay = Color.Parse("#E07B4A"), ClayDark = Color.Parse("#B4562F"), Teal = Color.Parse("#55B3A6"), TealDark = Color.Parse("#2F7F7C");
    public static readonly Color Centre = Color.Parse("#F2B233");
    public static readonly Color[] Petals = [Color.Parse("#FFFFFF"), Color.Parse("#F7A9BC"), Color.Parse("#FFE27A"), Color.Parse("#C9A4EE")];

    public static Color Mix(Color a, Color b, float t) => Color.Lerp(a, b, t);
}
