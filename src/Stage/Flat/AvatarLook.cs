using System.IO.Hashing;
using System.Text;

namespace Stage;

/// Appearance of a generated avatar. The same seed always gives the same one.
public sealed record AvatarLook(
    Color Skin, Color Hair, Color Shirt, Color Ground, AvatarLook.Cuts Cut, AvatarLook.Hats Hat, Color HatColor, bool HasGlasses, bool HasBeard)
{
    public enum Cuts { Short, Long, Bun, Curls, Bob }
    public enum Hats { None, Straw, Cap, Scarf }

    /// Hair must contrast with the skin: dark skins take only the first few hair colours, which are dark or grey.
    static readonly string[] skins = ["#F8D9C2", "#F2C3A0", "#E3A67E", "#C98A5E", "#94603F", "#6E4430"],
        hairs = ["#2B211E", "#33303A", "#BDB6AA", "#4A2E22", "#8A4B2C", "#C46A32", "#E5B25C"];
    const int LightSkins = 4, DarkHairs = 3;

    static readonly string[] clothes = ["#EE7F95", "#F5B83D", "#5FB3D3", "#5DA84C", "#8A6FD1", "#3F9C8F", "#E8804A"];
    static readonly string[] grounds = ["#F9D9A0", "#CFE6C0", "#F6C9CF", "#CBE4EE", "#D9D0F2", "#BFE0D6", "#FBE3B5"];

    public static AvatarLook For(string seed)
    {
        uint dice = XxHash32.HashToUInt32(Encoding.UTF8.GetBytes(seed));
        var cut = (Cuts)Roll(5);
        var hat = Roll(8) switch { < 2 => Hats.Straw, 2 => Hats.Cap, 3 => Hats.Scarf, _ => Hats.None };
        int shirt = Roll(clothes.Length), skin = Roll(skins.Length);
        Color hair = Pick(skin < LightSkins ? hairs : hairs[..DarkHairs]), ground = Pick(grounds);
        var hatColor = Color.Parse(clothes[(shirt + 2 + Roll(4)) % clothes.Length]);
        bool hasGlasses = Roll(5) == 0, hasBeard = cut == Cuts.Short && hat != Hats.Scarf && Roll(3) == 0;
        return new(Color.Parse(skins[skin]), hair, Color.Parse(clothes[shirt]), ground, cut, hat, hatColor, hasGlasses, hasBeard);

        int Roll(int sides)
        {
            // Each roll takes its share of the hash and mixes the rest again.
            int rolled = (int)(dice % (uint)sides);
            dice = (dice / (uint)sides) * 2654435761 + 0x9E3779B9;
            dice ^= dice >> 15;
            return rolled;
        }
        Color Pick(string[] colors) => Color.Parse(colors[Roll(colors.Length)]);
    }
}
