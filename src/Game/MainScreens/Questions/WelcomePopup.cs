namespace Hollyrest;

/// Greets a new player who has followed an invitation or an advertisement.
public class WelcomePopup : Panel<WelcomePopupData>
{
    readonly Label titleLabel = null!, buttonLabel = null!;
    readonly SceneObject content = null!;

    /// Templates for the paragraphs and pictures in the content.
    readonly Label bodyLabel = null!;
    readonly ImageLoader imageGroup = null!;

    readonly List<SceneObject> shown = [];

    protected override void Take(WelcomePopupData data)
    {
        (titleLabel.Text, buttonLabel.Text) = (data.Title, data.ButtonText);
        var images = new Queue<string>(data.Images);
        foreach (string paragraph in data.Paragraphs)
            if (paragraph != WelcomePopupData.Image) Place(bodyLabel).Text = SafeSet.Format(paragraph, data.StringFormat);
            else if (images.TryDequeue(out string? image) && image.Length > 0) Show(image);
    }

    void Show(string image)
    {
        var placed = Place(imageGroup);
        placed.Object.Below<ImageLoadingAnimation>(inactive: true)!.Follow(placed);
        placed.SetData(image);
    }

    T Place<T>(T pattern) where T : Component
    {
        var placed = CreateUtils.AddChild(content, pattern.Object).Get<T>()!;
        shown.Add(placed.Object);
        return placed;
    }

    public override void Close() => Shown?.OnClosed?.Invoke();

    public override void Clear()
    {
        base.Clear();
        foreach (var one in shown)
        {
            one.Get<ImageLoader>()?.Clear();
            one.DestroyNow();
        }
        shown.Clear();
    }
}
