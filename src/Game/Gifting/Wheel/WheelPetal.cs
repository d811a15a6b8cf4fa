namespace Hollyrest;

/// One of the ten petals of the wheel, and what can be won there.
public class WheelPetal : Layout
{
    /// Colours of body, tip and foot. The two sets alternate around the wheel.
    static readonly string[] colors = ["#F08BA2 #FFD3DB #B8335E", "#FFE0DA #FFFFFF #DE8C9C"];

    const string Hero = "#FBC94F #FFF3BF #C27A10";

    readonly Petal petal = null!;
    readonly WheelImageOverride picture = null!;
    readonly WheelPrize prize = null!;
    readonly SceneObject stars = null!;

    readonly Box pill = null!;

    /// Takes the petal and its number.
    public override void SetData(object? data)
    {
        base.SetData(data);
        if (data is not (WheelPetalData shown, int index)) return;
        string[] leaf = (shown.IsHero ? Hero : colors[(index + 1) % 2]).Split(' ');
        (petal.Color, petal.Tip, petal.Deep) = (Color.Parse(leaf[0]), Color.Parse(leaf[1]), Color.Parse(leaf[2]));
        stars.ActiveSelf = shown.IsHero;
        pill.Gradient = Gradient.Parse(shown.IsHero ? "#FFDF8C #F2AA46" : "#FFFFFF #FFFFFF");
        var art = WheelArt.Current;
        picture.Set(shown.IsHero ? art.WheelPetalHero : art.WheelPetals.ElementAtOrDefault(index % 2));
        prize.SetData(shown.LineItem);
    }

    public override void Clear()
    {
        base.Clear();
        prize.Clear();
    }
}
