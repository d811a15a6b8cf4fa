namespace Hollyrest;

/// A button whose text, colour and action come as data.
public class GenericButton : Layout<GenericButton.Data>
{
    const float ShadowAlpha = 0.3f, RoomAroundLabel = 20;

    /// How the colours that messages name look on all other buttons: what moves on, what can't be undone, and white for what leaves all as it is.
    static readonly Dictionary<Color, (string? Gradient, string Ink)> looks = new()
    {
        [GameConstants.Colors.EnabledGreen] = ("loudLeaf", "white"),
        [GameConstants.Colors.SaleBundleRed] = ("loudWarning", "white"),
        [GameConstants.Colors.TextDefaultDarkBlue] = (null, "leafDark"),
    };

    /// What a button says and does. Popups take a list of them.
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
    readonly Box coat = null!;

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
        bool isKnown = looks.TryGetValue(color, out var look);
        coat.SetActive(isKnown);
        coat.Gradient = look.Gradient is null ? null : Styles.Get<Gradient>(look.Gradient);
        Label.Color = Styles.Get<Color>(look.Ink ?? "white");
    }

    public Color GetShadowColor(Color color) => color.WithAlpha(ShadowAlpha);

    public void OnPressed()
    {
        Shown?.Action();
        EventManager.Invoke(AudioEvent.OnConfirm);
    }
}
