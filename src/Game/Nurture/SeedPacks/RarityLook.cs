namespace Hollyrest;

/// How seldom a plant is shows in its packet's paper, in the sky behind it, and in a sign.
public sealed record RarityLook(string Name, string Icon)
{
    public const int Common = 1000;

    static readonly RarityLook[] looks =
        [new("common", "Leaf"), new("uncommon", "Clover"), new("rare", "StarFourPoints"), new("epic", "FlowerTulip"), new("legendary", "Crown")];

    /// From 0, common, to 4, legendary.
    public static int Index(int rarityId) => rarityId - Common is >= 0 and var index && index < looks.Length ? index : 0;

    public static RarityLook Of(int rarityId) => looks[Index(rarityId)];
    public static RarityLook Of(NurtureData? plant) => Of(plant?.CMSData?.RarityId ?? 0);

    public Gradient Paper => Styles.Get<Gradient>(Name + "Paper");
    public Gradient Sky => Styles.Get<Gradient>(Name + "Sky");
    public Color Ink => Styles.Get<Color>(Name);
}
