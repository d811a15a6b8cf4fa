namespace Hollyrest;

/// A button whose text, colour and action come as data.
public class GenericButton : Layout<GenericButton.Data>
{
    const float ShadowAlpha = 0.3f, RoomAroundLabel = 20;

    /// Maps the plain colours in message data to the gradients that all other buttons use.
    static readonly Dictionary<Color, string> looks = new()
    {
        [GameConstants.Colors.EnabledGreen] = "loudLeaf",
        [GameConstants.Colors.SaleBundleRed] = "loudWarning",
        [GameConstants.Colors.TextDefaultDarkBlue] = "loudInk",
    };

    /// The text, colour and action of a button. Popups take a list of them.
    public new sealed class Data
    {
        public string Label { get; set; } = "";
        public Color Color { get; set; } = GameConstants.Colors.EnabledGreen;
        public Action Action { get; set; } = static () => { };

        /// Makes the button as wide as its text.
        public bool ReSize { get; set; }
    }

    public readonly Label Label = null!;
    public readonly Image Bg = null!;
    public readonly ProceduralImageShadow? Shadow;
    readonly Box gradientBox = null!;

    protected override void Take(Data data)
    {
        Label.Text = data.Label;
        if (data.ReSize)
        {
            Rectangle.Width = Label.PreferredWidth + RoomAroundLabel;
            TmpUtils.SetWidth(Label);
        }
        SetColor(data.Color);
    }

    public void SetColor(Color color)
    {
        Bg.Color = color;
        if (Shadow is not null) Shadow.EffectColor = GetShadowColor(color);
        string? look = looks.GetValueOrDefault(color);
        gradientBox.SetActive(look is not null);
        gradientBox.Gradient = look is null ? null : Styles.Get<Gradient>(look);
        // White can't be read on grey.
        Label.Color = Styles.Get<Color>(color == Styles.Get<Color>("grey") ? "off" : "white");
    }

    /// Average colour of the gradient that a plain colour maps to. Colour animations use it as their target.
    public static Color GetAverageColor(Color color) =>
        looks.GetValueOrDefault(color) is { } look && Styles.Get<Gradient>(look).Colors is [var first, .., var last] ? Color.Lerp(first, last, 0.5f) : color;

    public Color GetShadowColor(Color color) => color.WithAlpha(ShadowAlpha);

    public void OnPressed()
    {
        Shown?.Action();
        EventManager.Invoke(AudioEvent.OnConfirm);
    }
}
