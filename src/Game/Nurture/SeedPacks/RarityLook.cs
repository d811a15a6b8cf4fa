namespace Hollyrest;

/// Appearance of a rarity: the paper of its seed packets, the sky behind them, an icon and a colour.
public sealed record RarityLook(string Name, string Icon)
{
    public const int Common = 1000;

    static readonly RarityLook[] looks =
        [new("common", "Leaf"), new("uncommon", "Clover"), new("rare", "StarFourPoints"), new("epic", "FlowerTulip"), new("legendary", "Crown")];

    /// Returns the rank of a rarity, from 0 (common) to 4 (legendary). Unknown rarities count as common.
    public static int Index(int rarityId) => rarityId - Common is >= 0 and var index && index < looks.Length ? index : 0;

    public static RarityLook Of(int rarityId) => looks[Index(rarityId)];
    public static RarityLook Of(NurtureData? plant) => Of(plant?.CMSData?.RarityId ?? 0);

    public Gradient Paper => Styles.Get<Gradient>(Name + "Paper");
    public Gradient Sky => Styles.Get<Gradient>(Name + "Sky");
    public Color Ink => Styles.Get<Color>(Name);
}
